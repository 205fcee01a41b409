/*
 * Shows the pot on the map and opens its dialog on a click. The manager's start and end events
 * lead to Follow, which subscribes to the current pot, and that pot's progress events lead to
 * RefreshState. The countdown is renewed in each frame as well. A separate routine plays the
 * highlight once loading is over.
 */
#include "events/pot/PotEventButton.h"

#include "app/App.h"
#include "backend/ServerTime.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "events/pot/GoldenPotDialogAnimations.h"
#include "events/pot/GoldenPotManager.h"
#include "foundation/localisation/Language.h"
#include "foundation/utils/TextUtils.h"
#include "views/UIManager.h"

COMPONENT(PotEventButton, Component)
    .Needs("button", &PotEventButton::button)
    .Needs("pot", &PotEventButton::pot)
    .Needs("currentValueText", &PotEventButton::currentValueText)
    .Needs("activeState", &PotEventButton::activeState)
    .Needs("timerGo", &PotEventButton::timerGo)
    .Needs("timerText", &PotEventButton::timerText)
    .Needs("potVfx", &PotEventButton::potVfx);

namespace {

constexpr float kHighlightSeconds = 1;
constexpr int kDaysToShow = 100;  // it counts in hours

}  // namespace

GoldenPotGameEvent* PotEventButton::GameEvent() { return App::GoldenPotManager()->GameEvent(); }

void PotEventButton::OnWake() {
    button->OnClick.Add(this, [] {
        // The pot is looked up at the click, as it may have been replaced since waking, and a
        // click while dialogs are shown does nothing.
        if (GoldenPotGameEvent* event = GameEvent(); event && !UIManager::DialogManager().DialogsShown())
            event->ShowPotDialog();
    });
    potVfx->SetActive(false);
    App::GoldenPotManager()->GameEventStartedEvent.Add(this, [this] { Follow(); });
    App::GoldenPotManager()->GameEventEndedEvent.Add(this, [this] { Follow(); });
    // The pot may have started before this button woke, and then no start event would come.
    Follow();
}

void PotEventButton::OnStart() {
    if (GameEvent() && GameEvent()->animateAddMainScreen) Start(AnimateAfterLoadingComplete());
}

void PotEventButton::Follow() {
    // Drops the subscription to the former pot before another is made.
    pot_.End();
    if (GoldenPotGameEvent* event = GameEvent())
        pot_ += event->ProgressOfGameEventHasUpdatedEvent.Add(this, [this](const auto&) { RefreshState(); });
    // Needed without a pot too, since this is what hides the button.
    RefreshState();
}

void PotEventButton::RefreshState() {
    const GoldenPotGameEvent* event = GameEvent();
    bool isShown = event && event->IsActive();
    Object().SetActive(isShown);
    if (!isShown) return;
    const GoldenPotGameEventProgress& progress = event->Progress();
    bool isFull = progress.currentState == PotState::Full;
    bool canBuy = isFull || progress.currentState == PotState::MinValueCollected;
    pot->InitIdle(progress.currentState);
    // A full pot shows a word in place of its amount.
    currentValueText->text = isFull ? Language::Translate("full_word") : TextUtils::Format(progress.currentValue);
    activeState->SetActive(canBuy);
    // Sets the countdown at once instead of leaving it to the next frame.
    CheckTimer();
}

void PotEventButton::CheckTimer() const {
    const GoldenPotGameEvent* event = GameEvent();
    auto end = event ? event->Progress().FullUntil() : std::nullopt;
    timerGo->SetActive(end.has_value());
    if (end)
        timerText->text = TextUtils::ToTime(*end - ServerTime::UtcNow(), Language::Translate("icon_date"), kDaysToShow);
}

Routine PotEventButton::AnimateAfterLoadingComplete() {
    while (UIManager::IsLoadingScreen()) co_yield NextFrame{};
    co_yield NextFrame{};
    // Cleared only after loading, so a highlight that never got this far is still pending. The pot
    // is fetched again because it may have gone during the wait.
    if (GoldenPotGameEvent* event = GameEvent()) event->animateAddMainScreen = false;
    potVfx->SetActive(true);
    co_yield RealSeconds{kHighlightSeconds};
    potVfx->SetActive(false);
}
