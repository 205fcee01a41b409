/*
 * Leads the player through the kitchen screen. ScreenInitState opens it and plays what the last
 * level has changed, then hands over to TutorialState or straight to ScreenIdleState. The latter
 * keeps the hats up to date in each frame, opens the dialogs, and ends with awards or a farewell
 * and the way to the map. The states leave each other word in the shared model: its flags are
 * taken with std::exchange, so each counts once. Screen() is null when another screen is current,
 * which may happen during any wait.
 */
#include "events/kitchen/KitchenScreenStates.h"

#include <utility>

#include "analytics/LoggingDialogsController.h"
#include "app/App.h"
#include "app/AppControllers.h"
#include "backend/ServerTime.h"
#include "board/config/LocationData.h"
#include "data/AppData.h"
#include "data/MapData.h"
#include "engine/base/Log.h"
#include "engine/ui/Label.h"
#include "events/kitchen/KitchenDialogs.h"
#include "events/kitchen/KitchenGameplayState.h"
#include "events/kitchen/KitchenLifeCounter.h"
#include "events/kitchen/KitchenLifeDialogs.h"
#include "events/kitchen/KitchenLoaderScreens.h"
#include "events/kitchen/KitchenMapStates.h"
#include "events/kitchen/KitchenPreLevelDialog.h"
#include "events/kitchen/KitchenScreen.h"
#include "screens/loader/LoaderScreens.h"
#include "screens/panels/CoinsPanelView.h"
#include "screens/tips/TipsConfigLoaderController.h"
#include "views/UIManager.h"
#include "views/text/TimeLeftText.h"

namespace Kitchen::States {

namespace {

constexpr float kAfterDowngrade = 0.5f;
constexpr float kBeforeTutorial = 0.3f;
constexpr float kBeforeAwards = 1.5f;
// The tutorial step at which the counter of hats appears.
constexpr int kLessonOfHats = 2;

KitchenScreen* Screen() { return UIManager::CurrentScreen<KitchenScreen>(); }
// Dereferenced unchecked: InitState has created this view before the event gets as far as the
// kitchen.
KitchenLifeCounter& Hats() { return *UIManager::GetPermanentView<KitchenLifeCounter>(); }
CoinsPanelView& Diamonds() { return *UIManager::GetPermanentView<CoinsPanelView>(); }

void HidePanels() {
    Hats().Hide();
    Diamonds().Hide();
}

}  // namespace

void ScreenState::ListenToBack() {
    whileHere_ += Screen()->OnMapLoad.Add([this] {
        // The state is left only if the change of screen was accepted; otherwise the player stays
        // here and can try again.
        if (UIManager::ChangeScreen<LevelsMapLoaderScreen>()) BeginExit<MapIdleState>();
    });
}

// The loader covers the kitchen until everything in it has its place.
Routine ScreenInitState::Execute() {
    if (!Screen()) co_yield ChangeScreen([] { return UIManager::ChangeScreen<KitchenLoaderScreen>() != nullptr; });
    if (!Screen()) co_return;
    // Taken and cleared in one go, so that the next visit doesn't play the same change again.
    auto change = std::exchange(model_.screenStateAfterGamePlay, KitchenModel::ScreenState::Null);
    Prepare(change);
    while (UIManager::IsLoadingScreen()) co_yield NextFrame{};
    if (change != KitchenModel::ScreenState::Null && Screen()) co_yield ShowChange(change);
    if (!Screen()) co_return;
    if (IsTutorialDue())
        BeginExit<TutorialState>();
    else
        BeginExit<ScreenIdleState>();
}

bool ScreenInitState::IsTutorialDue() const {
    // The step is saved and names the next lesson: 1 to 3 are due, 4 means done or skipped.
    return settings_.tutorialEnabled && model_.tutorialStep.Value() <= KitchenModel::maxTutorialSteps;
}

void ScreenInitState::Prepare(KitchenModel::ScreenState change) const {
    Log::Info("[ScreenInitState] Life: {}, level: {}", model_.lifeCounter.Value(), model_.currentLevel.Value());
    KitchenScreen& screen = *Screen();
    screen.SetLevel(model_.currentLevel.Value(), !model_.AreAllLevelsWon());
    Hats().ShowTries(model_.lifeCounter.Value());
    // Hides the buttons and the cook already behind the loader, so they don't flash up before the
    // first lesson.
    if (IsTutorialDue()) screen.SetScreenTutorial(0);
    // Without a change the present stage is shown at once, and the timer and panels stay as they
    // are.
    if (change == KitchenModel::ScreenState::Null) return screen.SetStage(model_.Stage());
    screen.HideTimer();
    HidePanels();
    if (change == KitchenModel::ScreenState::Upgrade)
        screen.PrepareToUpdate(model_.Stage());
    else
        screen.PrepareForDowngrade(model_.Stage());
}

// Whoever wants to play needn't wait for its end.
Routine ScreenInitState::ShowChange(KitchenModel::ScreenState change) {
    // Held as a Ref, since the screen may go while the animation runs.
    Ref<KitchenScreen> screen = Screen();
    bool isUpgrade = change == KitchenModel::ScreenState::Upgrade;
    int stage = model_.Stage();
    Log::Info("[ScreenInitState] {} to {}", isUpgrade ? "UpdateStage" : "Downgrade", model_.currentLevel.Value());
    ListenToBack();
    // Opens nothing yet: the flag ends the wait below, and ScreenIdleState then shows the level's
    // dialog.
    whileHere_ += screen->OnPlayClick.Add([this] { model_.autoShowPrelevel = true; });
    RoutineHandle animation =
        screen->Start(isUpgrade ? screen->PlayUpdateAnimation(stage) : screen->PlayDowngradeAnimation(stage));
    while (animation.Running() && !model_.autoShowPrelevel) co_yield NextFrame{};
    // After a click the animation may still be running, and would go on changing what SetStage
    // puts in place.
    animation.Stop();
    if (!isUpgrade) co_yield RealSeconds{kAfterDowngrade};
    if (!screen) co_return;
    screen->SetStage(stage);
    // The timer and panels stay hidden then, because ScreenIdleState goes on to the awards or the
    // farewell.
    if (model_.AreAllLevelsWon() || !GoesOn()) co_return;
    screen->ShowTimer();
    Hats().ShowIfNeeded();
    Diamonds().Show();
}

Routine TutorialState::Execute() {
    if (!Screen()) co_return;
    co_yield Explain();
    if (!Screen()) co_return;
    // Reached after a skip or for want of tips as well, so this log entry doesn't prove that all
    // lessons were seen.
    Note(model_.tutorialEndLogged, "Kitchen_tut_end");
    // The step is 4 by now, which brings everything into sight.
    Screen()->SetScreenTutorial(model_.tutorialStep.Value());
    Screen()->ShowTimer();
    // Makes ScreenIdleState open the first level's dialog by itself.
    model_.autoShowPrelevel = true;
    BeginExit<ScreenIdleState>();
}

Routine TutorialState::Explain() {
    Screen()->HideTimer();
    // A player who left during lesson 2 comes back to it, and sees what that step allows.
    Screen()->SetScreenTutorial(model_.tutorialStep.Value());
    HidePanels();
    if (model_.tutorialStep.Value() == 1) Note(model_.tutorialStartLogged, "Kitchen_tut_start");
    co_yield RealSeconds{kBeforeTutorial};
    while (model_.tutorialStep.Value() <= KitchenModel::maxTutorialSteps) {
        int step = model_.tutorialStep.Value();
        auto tips = App::Controllers().tips->GetUITipsByType("KitchenEventTutorial" + std::to_string(step));
        if (!Screen()) co_return;
        auto skip = [this] { model_.tutorialStep.SetValue(KitchenModel::maxTutorialSteps + 1); };
        // Lacking tips count as a skip: the player gets on to the levels instead of being held
        // here.
        if (!tips) {
            skip();
            break;
        }
        Screen()->SetScreenTutorial(step);
        Ref<KitchenUITipsDialog> dialog = UIManager::OpenDialog<KitchenUITipsDialog>();
        // Skipping sets the step to 4, beyond the last lesson, and so ends the loop once the
        // dialog has gone.
        dialog->OnSkip = skip;
        dialog->Initialize(tips);
        if (step == kLessonOfHats) Hats().ShowIfNeeded();
        while (dialog) co_yield NextFrame{};
        // Only if the step is untouched: after a skip in lesson 1 it is 4, and setting it to 2
        // would bring the lessons back.
        if (model_.tutorialStep.Value() == step) model_.tutorialStep.SetValue(step + 1);
    }
}

void TutorialState::Note(LocalSaveBool& isLogged, const char* name) {
    // The flag is saved, and ClearProgress leaves it alone, so a tutorial played again is not
    // logged again.
    if (isLogged.Value()) return;
    App::Controllers().loggingDialogsController->AddDialogLog(DialogTypeToLog::Kitchen_event, name);
    isLogged.SetValue(true);
}

Routine ScreenIdleState::Execute() {
    if (!Screen()) co_return;
    whileHere_ += Screen()->OnPlayClick.Add([this] { ShowPreLevel(); });
    ListenToBack();
    whileHere_ += Hats().PanelClickEvent.Add([this] { OnPanelClickEvent(); });
    // Comes before the flags are looked at: hats that have come back in the meantime make the
    // offer below needless.
    UpdateLives();
    // The exchange stands first, so that the flag is cleared even when the other conditions fail.
    if (std::exchange(model_.forceShowLifeBuyDialog, false) && !model_.CanPlay() && GoesOn()) OpenLifeBuyDialog();
    // Without hats this leads to the buying dialog, too; if that was opened just now,
    // OpenLifeBuyDialog doesn't open a second one.
    if (std::exchange(model_.autoShowPrelevel, false)) ShowPreLevel();
    while (!model_.AreAllLevelsWon() && GoesOn()) {
        UpdateLives();
        co_yield NextFrame{};
        if (!Screen()) co_return;
    }
    Screen()->HideTimer();
    // Winning comes first: a player with all levels won gets the awards even if the occurrence has
    // ended.
    co_yield model_.AreAllLevelsWon() ? ShowAwards() : SayGoodbye();
    co_yield GoToMap();
}

// It would lead to a level that nobody waits for.
void ScreenIdleState::EndExit() {
    if (preLevelDialog_) preLevelDialog_->Close();
}

void ScreenIdleState::UpdateLives() {
    // What was bought and what time has brought back is added first, so that everything below
    // shows the final count of this frame.
    model_.TakeBoughtLives();
    if (model_.TakeLivesBack(settings_.refillTriesDuration)) Hats().RefreshTries();
    // Closes the offer whichever way hats have come: by diamonds, a video, time or an unlimited
    // pack.
    if (kitchenLifeBuyDialog_ && model_.CanPlay()) kitchenLifeBuyDialog_->Close();
    bool isUnlimited = model_.unlimitedLife.Runs();
    int lives = model_.lifeCounter.Value();
    Screen()->SetSad(!model_.CanPlay());
    Hats().ShowTries(lives);
    Hats().SetActiveUnlimited(isUnlimited);
    Hats().SetActiveTimer(isUnlimited || lives == 0);
    // With hats in hand and no unlimited time, there is nothing to count down.
    if (!isUnlimited && lives > 0) return;
    // Unlimited time goes before the refill, as both may run at once. The same text serves the
    // counter and whichever dialog is open.
    std::string left =
        TimeLeftText(isUnlimited ? model_.unlimitedLife.Left()
                                 : model_.GetEnergyRefreshEndDate(settings_.refillTriesDuration) - ServerTime::Now());
    Hats().lifeTimer->text = left;
    if (kitchenUnlimitedLifeDialog_) kitchenUnlimitedLifeDialog_->UpdateTimer(left);
    if (kitchenLifeBuyDialog_) kitchenLifeBuyDialog_->UpdateTimer(left);
}

// The occurrences go through the levels of the kitchen's world, so many at a time, and begin again behind the last.
void ScreenIdleState::ShowPreLevel() {
    if (!model_.CanPlay()) return OpenLifeBuyDialog();
    int iterations = KitchenModel::MaxIterationCount();
    // With 4 iterations, a count of 7 gives index 3, and level 2 there is 2 + 5 * 3 = 17 in the
    // world. InitState::CanBegin has made sure that there is a start date and that the divisor
    // isn't 0.
    int index = EventDatesHelper::GetIterations(*settings_.startDate, settings_.dates, settings_.repeat) % iterations;
    int number = model_.currentLevel.Value() + KitchenModel::maxLevelsCountInIteration * index;
    Log::Info("[ScreenIdleState] Iteration: {}, levelNumber: {}", index + 1, number);
    auto level = App::Models().map->GetLocationByNum(WorldType::cookie, number);
    if (!level) return;
    preLevelDialog_ = UIManager::OpenDialog<KitchenPreLevelDialog>();
    preLevelDialog_->onPlayClickAction = [this, level] {
        // Stored in the model before leaving, since the model outlasts this state.
        model_.locationData = level;
        BeginExit<GameplayState>();
    };
    preLevelDialog_->Initialize(level);
}

void ScreenIdleState::OnPanelClickEvent() {
    // Asked before the counter, which may well be 0 while hats are unlimited.
    if (model_.unlimitedLife.Runs())
        kitchenUnlimitedLifeDialog_ = UIManager::OpenDialog<KitchenUnlimitedLifeDialog>();
    else if (model_.lifeCounter.Value() == 0)
        OpenLifeBuyDialog();
    else
        UIManager::OpenDialog<KitchenLifeInfoDialog>()->Initialize(model_.lifeCounter.Value());
}

// What was paid or watched counts, whatever has become of the dialog and of this state.
void ScreenIdleState::OpenLifeBuyDialog() {
    // One that is closing already doesn't count, so a new offer can open over it.
    if (kitchenLifeBuyDialog_ && !kitchenLifeBuyDialog_->IsClosing()) return;
    auto* dialog = UIManager::OpenDialog<KitchenLifeBuyDialog>();
    kitchenLifeBuyDialog_ = dialog;
    // Holds the model and not this: a payment may come through after the state has ended. The
    // model must therefore outlive the purchase.
    dialog->BuyLifeAction = [&model = model_] {
        model.AddLives(KitchenModel::maxLifeCount);
        Hats().RefreshTries();
    };
    // The count comes from the video, and AddLives cuts it at the maximum.
    dialog->OnVideoRewarded = [&model = model_](int count) { model.AddLives(count); };
    dialog->Initialize(KitchenModel::maxLifeCount);
}

Routine ScreenIdleState::ShowAwards() {
    HidePanels();
    co_yield RealSeconds{kBeforeAwards};
    // The awards come out of the gift on this screen, so the way to the map waits until the dialog
    // has gone.
    Ref<KitchenRewardDialog> dialog = GiveAwards(Screen()->giftRect);
    while (dialog) co_yield NextFrame{};
}

Routine ScreenIdleState::SayGoodbye() {
    Ref<KitchenEndDialog> dialog = UIManager::OpenDialog<KitchenEndDialog>();
    // Tells the dialog how many levels were won before time ran out.
    dialog->Initialize(model_.Stage());
    while (dialog) co_yield NextFrame{};
}

}  // namespace Kitchen::States
