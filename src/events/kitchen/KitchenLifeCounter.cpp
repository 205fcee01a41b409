/*
 * Draws the lives of the kitchen as hats and animates them when one goes or all come back. While
 * busy_ is set, view changes and ShowTries are ignored so that they don't disturb the animation,
 * and BecomeFree then hides the panel if it no longer belongs on screen. A refill asked for while
 * the panel is hidden waits in refreshTries_ until it shows. The counts come from the callers; the
 * panel doesn't read the model.
 */
#include "events/kitchen/KitchenLifeCounter.h"

#include <utility>

#include "data/AppSoundsConfig.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "events/kitchen/KitchenScreen.h"
#include "foundation/animation/AnimationUtils.h"
#include "foundation/sound/TableSounds.h"
#include "views/UIManager.h"
#include "views/animated/AnimationCallback.h"

COMPONENT(KitchenLifeCounter, PanelOfView)
    .Needs("lifeImages", &KitchenLifeCounter::lifeImages)
    .Needs("lifeTimer", &KitchenLifeCounter::lifeTimer)
    .Needs("timerObject", &KitchenLifeCounter::timerObject)
    .Needs("unlimitedIcon", &KitchenLifeCounter::unlimitedIcon)
    .Needs("lifeButton", &KitchenLifeCounter::lifeButton);

namespace {

constexpr float kBeforeLoss = 0.4f;
constexpr float kBeforeRefill = 0.2f;

bool IsInKitchen() {
    // An open dialog also counts as being elsewhere.
    return UIManager::ScreenManager().IsCurrentScreen<KitchenScreen>() && !UIManager::DialogManager().DialogsShown();
}

Routine Play(Ref<AnimationCallback> hat, std::string AnimationCallback::* clip) {
    return AnimationUtils::PlayByFrames(hat->Get<ClipPlayer>(), (*hat).*clip);
}

}  // namespace

void KitchenLifeCounter::OnViewCreated() {
    PanelOfView::OnViewCreated();
    AddController(*lifeButton, [this] { PanelClickEvent(); });
}

void KitchenLifeCounter::OnViewChanged(const std::string& view) {
    if (busy_) return;
    // A visible panel hides whatever view comes; only a hidden one lets the base class decide
    // whether to show.
    if (Active())
        Hide();
    else
        PanelOfView::OnViewChanged(view);
}

void KitchenLifeCounter::ShowIfNeeded() {
    if (!Active()) Show();
}

void KitchenLifeCounter::SetActiveUnlimited(bool value) const { unlimitedIcon->SetActive(value); }
void KitchenLifeCounter::SetActiveTimer(bool value) const { timerObject->SetActive(value); }

void KitchenLifeCounter::ShowTries(int count) {
    // A waiting refill blocks this too: hats switched on here would be skipped by Refill and
    // appear without their animation.
    if (busy_ || refreshTries_) return;
    for (size_t i = 0; i < lifeImages.size(); ++i) {
        AnimationCallback& hat = *lifeImages[i];
        bool isThere = static_cast<int>(i) < count;
        if (hat.Object().ActiveSelf() == isThere) continue;
        hat.Object().SetActive(isThere);
        // Puts the hat into the last pose of its coming, since the clip of its going may have left
        // it in another.
        AnimationUtils::SampleClipOnNormalizedTime(*hat.Get<ClipPlayer>(), hat.animationInName, 1);
    }
}

void KitchenLifeCounter::LoseTry(int tryCount) {
    ShowIfNeeded();
    PlaySound(&UISounds::liveUse);
    busy_ = true;
    // The number of hats left is the index of the one that goes, so it must be at least 0 and less
    // than the number of images.
    Start(Lose(static_cast<size_t>(tryCount)));
}

Routine KitchenLifeCounter::Lose(size_t hat) {
    // The hat may already be hidden, and its going has to be seen.
    lifeImages[hat]->Object().SetActive(true);
    co_yield RealSeconds{kBeforeLoss};
    co_yield Play(lifeImages[hat], &AnimationCallback::animationOutName);
    lifeImages[hat]->Object().SetActive(false);
    BecomeFree();
}

void KitchenLifeCounter::RefreshTries() {
    refreshTries_ = true;
    if (Active()) Start(Refill());
}

void KitchenLifeCounter::OnShowBegin() {
    PanelOfView::OnShowBegin();
    if (refreshTries_) Start(Refill());
}

Routine KitchenLifeCounter::Refill() {
    // Cleared at the start, so that showing the panel again doesn't repeat the refill; from here
    // on busy_ holds off ShowTries.
    refreshTries_ = false;
    busy_ = true;
    co_yield RealSeconds{kBeforeRefill};
    PlaySound(&UISounds::livesRefilled);
    for (const auto& hat : lifeImages) {
        if (hat->Object().ActiveSelf()) continue;
        hat->Object().SetActive(true);
        // Waits for each clip, so the hats come one by one: with one of three left, the second and
        // then the third.
        co_yield Play(hat, &AnimationCallback::animationInName);
    }
    BecomeFree();
}

// Another view may have come meanwhile.
void KitchenLifeCounter::BecomeFree() {
    busy_ = false;
    if (!IsInKitchen()) Hide();
}
