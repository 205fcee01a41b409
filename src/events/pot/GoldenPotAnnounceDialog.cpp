/*
 * Plays what a won level adds to the pot. OnInitialize shows the amounts as they were before, then
 * the diamonds fly if there are any, and Count runs the numbers over while the pot jumps. The jump
 * and not the numbers leads to the end: when it has landed, the look is renewed and the dialog
 * closes after showDelay.
 */
#include "events/pot/GoldenPotAnnounceDialog.h"

#include "app/App.h"
#include "app/rewards/DiamondsAddAnimation.h"
#include "data/AppSoundsConfig.h"
#include "engine/scene/ComponentType.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "events/pot/GoldenPotDialogAnimations.h"
#include "events/pot/GoldenPotManager.h"
#include "foundation/localisation/Language.h"
#include "foundation/sound/TableSounds.h"
#include "foundation/utils/TextUtils.h"
#include "views/UIManager.h"

COMPONENT(GoldenPotAnnounceDialog, BaseDialog)
    .Needs("diamondImage", &GoldenPotAnnounceDialog::diamondImage)
    .Needs("fromCanvasGroup", &GoldenPotAnnounceDialog::fromCanvasGroup)
    .Needs("reserve", &GoldenPotAnnounceDialog::reserve)
    .Needs("toRect", &GoldenPotAnnounceDialog::toRect)
    .Needs("textNewDiamonds", &GoldenPotAnnounceDialog::textNewDiamonds)
    .Needs("textReserveDiamonds", &GoldenPotAnnounceDialog::textReserveDiamonds)
    .Needs("animations", &GoldenPotAnnounceDialog::animations)
    .Field("showDelay", &GoldenPotAnnounceDialog::showDelay);

namespace {

constexpr float kCountSeconds = 1;
constexpr float kFadeSeconds = 0.5f;
constexpr float kAbovePot = 150;
constexpr float kArc = 350;

}  // namespace

void GoldenPotAnnounceDialog::OnInitialize() {
    bool wasFull = contextData.stateBefore == PotState::Full;
    animations->InitIdle(contextData.stateBefore);
    ShowAdded(contextData.addedAmount);
    // With nothing added the other side stays empty, so the pot moves to its anchor.
    if (contextData.addedAmount <= 0) reserve->transform.SetAnchoredPosition({});  // alone
    if (wasFull)
        textReserveDiamonds->text = Language::Translate("full_word");
    else
        ShowReserve(contextData.nowAmount - contextData.addedAmount);
}

void GoldenPotAnnounceDialog::ShowAdded(int amount) const {
    textNewDiamonds->text = amount > 0 ? "+" + TextUtils::Format(amount) : "";
    // Reached at once if nothing was added, or at the end of the count down to 0.
    if (amount <= 0) Tween::Fade(*fromCanvasGroup, 0, kFadeSeconds).InRealTime();
}

void GoldenPotAnnounceDialog::ShowReserve(int amount) const {
    // A pot that was full before keeps its word instead of a number, also during the count.
    if (contextData.stateBefore != PotState::Full) textReserveDiamonds->text = TextUtils::Format(amount);
}

void GoldenPotAnnounceDialog::OnShowBegin() { PlaySound(&UISounds::goalAnnounceAppear); }

void GoldenPotAnnounceDialog::OnShowEnd() {
    DataContextDialog::OnShowEnd();
    if (contextData.addedAmount > 0)
        SendDiamonds();
    else
        Count();
}

void GoldenPotAnnounceDialog::SendDiamonds() {
    Vec2 from = diamondImage->Place().Position().XY();
    Vec2 to = toRect->transform.Position().XY() + Vec2{0, kAbovePot};
    // Both control points lie 350 above their ends, so the diamonds rise in an arc and come down
    // on the pot from above.
    Vec2 up{0, kArc};
    DiamondsAddAnimation::Create(
        Object(), contextData.addedAmount, {.p1 = from, .p2 = to, .c1 = from + up, .c2 = to + up}, 1, true, true, {},
        [](bool, bool) { PlaySound(&UISounds::diamondsAdded); }, [this](int) { Count(); });
}

void GoldenPotAnnounceDialog::Count() {
    diamondImage->SetEnabled(false);
    // Bound by position, so the order of the members in PotChange matters: the first two swapped
    // would still compile and show wrong numbers.
    const auto& [added, now, before] = contextData;
    // One after the other: the added 20 run down to 0 in a second, then the pot runs from 100 to
    // 120 in the next.
    if (added > 0)
        Tween::Number<int>(*this, added, 0, kCountSeconds, [this](int amount) { ShowAdded(amount); })
            .InRealTime()
            .OnComplete([this, now, old = now - added] {
                Tween::Number<int>(*this, old, now, kCountSeconds, [this](int amount) {
                    ShowReserve(amount);
                }).InRealTime();
            });
    // Starts together with the first count and lands after a second. The default showDelay of 1
    // then leaves just the second that the pot's number needs, and a shorter one would cut it off.
    animations->PlayJump(before, [this] {
        // The context has only the state before, so the new one is asked from the event. If there
        // is none by now, the old look stays.
        if (const auto* event = App::GoldenPotManager()->GameEvent())
            animations->InitIdle(event->Progress().currentState);
        Tween::Run(*this, showDelay, [](float) {}).InRealTime().OnComplete([this] { Close(); });
    });
}
