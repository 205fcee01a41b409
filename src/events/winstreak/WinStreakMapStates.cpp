/*
 * Leads the streak around the map. InitState waits until the player can take part, then goes to
 * the dialog as a welcome or straight to the button. MainDialogState shows the way of the streak,
 * and MapIconState keeps the map button up to date; both give way to DialogIconState when the
 * dialog before a level opens. The model's two flags carry from state to state whether the dialog
 * waits for the map and whether its button leads on to a level.
 */
#include "events/winstreak/WinStreakMapStates.h"

#include "analytics/LoggingDialogsController.h"
#include "app/App.h"
#include "app/AppControllers.h"
#include "board/config/LocationData.h"
#include "board/model/LocModel.h"
#include "events/GameEventsManager.h"
#include "events/LiveEvents.h"
#include "events/kitchen/KitchenEventRunner.h"
#include "events/winstreak/WinStreakDialog.h"
#include "events/winstreak/WinStreakIcon.h"
#include "events/winstreak/WinStreakLevelStates.h"
#include "events/winstreak/WinStreakRunner.h"
#include "rules/level/Location.h"
#include "screens/map/EventsContainer.h"
#include "screens/map/MainMenuScreen.h"
#include "screens/road/LevelModeController.h"
#include "social/competition/CompetitionManager.h"
#include "views/DialogsQueue.h"

namespace WinStreak::States {

namespace {

constexpr float kUntilNextLook = 1;

// Null on every screen but the main menu, so callers have to check it.
WinStreakIcon* MapIcon() {
    auto* map = UIManager::CurrentScreen<MainMenuScreen>();
    return map ? map->eventsContainer->GetEventButton<WinStreakIcon>() : nullptr;
}

}  // namespace

// Neither streak nor button outlast their event.
Routine InitState::Execute() {
    if (!settings_.CanTakePart()) {
        if (auto* icon = MapIcon()) icon->SetIsActive(false);
        if (model_.streakValue.Value() > 0) model_.ResetModel();
    }
    while (!settings_.CanTakePart()) co_yield RealSeconds{kUntilNextLook};
    // WinStreakRunner::MakeMachine has switched this off; it comes on only now that the player can
    // take part.
    App::Controllers().levelModeController->SetAdditionalEvent(WinStreakRunner::kLevelMode, true);
    bool isWelcome = !model_.welcomeShowed.Value();
    // A player who has yet to answer the welcome gets it through the queue, with a button to the
    // next level. For others both flags are cleared.
    model_.shouldShowMainDialog = model_.shouldShowPreLevelDialog = isWelcome;
    if (isWelcome)
        BeginExit<MainDialogState>();
    else
        BeginExit<MapIconState>();
}

Routine MainDialogState::Execute() {
    whileHere_ +=
        UIManager::DialogManager().DialogChanged.Add([this](const std::string& name) { OnDialogChanged(name); });
    if (IsForMap()) {
        model_.shouldShowPreLevelDialog = true;
        // The queue calls Open later, with this state captured. EndExit removes the entry, so it
        // can't be called once the state is left.
        App::Controllers().mainMenuDialogsQueue->Add<WinStreakDialog>([this] { return Open(); });
    } else {
        Open();
    }
    while (!dialog_ && settings_.IsOpen()) co_yield NextFrame{};
    while (dialog_ && settings_.IsOpen()) {
        dialog_->UpdateTimer(settings_.TimeLeft());
        co_yield NextFrame{};
    }
}

// What the player hasn't asked for comes there, in its turn. What was tapped opens at once.
bool MainDialogState::IsForMap() const {
    bool canOpenHere = IsOnMap() || UIManager::ScreenManager().CurrentScreenName() == "LocationScreen";
    return model_.shouldShowMainDialog || !canOpenHere;
}

WinStreakDialog* MainDialogState::Open() {
    // Must be read before OpenDialog, after which a dialog is shown in any case.
    openFromMap_ = IsOnMap() && !UIManager::DialogManager().DialogsShown();
    auto* dialog = UIManager::OpenDialog<WinStreakDialog>();
    if (!dialog) return nullptr;
    dialog->Initialize(settings_.RewardBoosters(), model_.streakValue.Value(), model_.shouldShowPreLevelDialog);
    whileHere_ += dialog->PlayClickEvent.Add([this] { OnPlay(); });
    whileHere_ += dialog->CloseClickEvent.Add([this] { OnClose(); });
    if (!model_.welcomeShowed.Value())
        App::Controllers().loggingDialogsController->AddDialogLog(DialogTypeToLog::Squirrel_event, "Squirrel_welcome");
    dialog_ = dialog;
    return dialog;
}

// The exit is chosen from the flags as they were when the dialog opened, so they are changed only
// at the end. A welcome on the map leads to DialogIconState, which waits for the level dialog
// queued here. A dialog the player tapped open on the bare map leads back to MapIconState.
void MainDialogState::OnPlay() {
    if (IsOnMap() && model_.shouldShowPreLevelDialog) MainMenuScreen::AddNextLevelDialogToQueue(true);
    bool isBesideLevel = !openFromMap_ || !model_.welcomeShowed.Value() || model_.shouldShowMainDialog;
    if (isBesideLevel)
        BeginExit<DialogIconState>();
    else
        BeginExit<MapIconState>();
    model_.welcomeShowed.SetValue(true);
    model_.shouldShowMainDialog = false;
}

// Closing counts as an answer to the welcome, too, but queues no level. The player returns to
// where the dialog was opened.
void MainDialogState::OnClose() {
    model_.welcomeShowed.SetValue(true);
    if (openFromMap_)
        BeginExit<MapIconState>();
    else
        BeginExit<DialogIconState>();
}

void MainDialogState::OnDialogChanged(const std::string& name) {
    const Location* level = App::Location();
    // On the map any such dialog will do; elsewhere the current level has to be one of the map's.
    if (name == "PreLevelDialog" && (IsOnMap() || (level && level->model->locationData->IsOfMap())))
        BeginExit<DialogIconState>();
}

void MainDialogState::EndExit() {
    dialog_ = nullptr;
    App::Controllers().mainMenuDialogsQueue->Remove<WinStreakDialog>();
}

Routine MapIconState::Execute() {
    // The icon belongs to the map screen, so it is looked up afresh whenever the screen changes,
    // and is null away from the map.
    whileHere_ += UIManager::ScreenManager().ScreenChanged.Add([this](const std::string&) { FindIcon(); });
    whileHere_ += model_.streakValue.OnUpdate.Add([this] {
        if (icon_) icon_->Initialize(Boosters());
    });
    whileHere_ += UIManager::DialogManager().DialogChanged.Add([this](const std::string& name) {
        if (name == "PreLevelDialog" && IsOnMap()) BeginExit<DialogIconState>();
    });
    if (IsOnMap() && DialogIconState::FindParent()) BeginExit<DialogIconState>();  // one has followed another at once
    FindIcon();
    while (settings_.IsOpen()) {
        if (icon_) {
            // Asked anew each frame, since other events can begin or end while the map is open.
            icon_->SetIsActive(HasRoom());
            icon_->UpdateTimer(settings_.TimeLeft());
        }
        co_yield NextFrame{};
    }
}

void MapIconState::FindIcon() {
    icon_ = MapIcon();
    if (!icon_) return;
    icon_->Initialize(Boosters());
    whileHere_ += icon_->PlayClickEvent.Add([this] {
        // A tap wants the dialog now: with the flags off it skips the queue, and its button reads
        // as OK instead of play.
        model_.shouldShowMainDialog = model_.shouldShowPreLevelDialog = false;
        BeginExit<MainDialogState>();
    });
}

// Beside one other event at most: the panel beside the next level has it, too.
bool MapIconState::HasRoom() {
    // The competition and the kitchen are added to the manager's active events. One active event
    // and a running kitchen make 2, which hides the button.
    const CompetitionManager& competition = *App::CompetitionManager();
    size_t others = App::GameEventsManager()->ActiveEvents().size();
    if (competition.IsAvailable() && competition.ActiveData() && competition.IsWellcomeShowed()) ++others;
    if (LiveEvents::Get<KitchenEventRunner>().IsEventActive()) ++others;
    return others <= 1;
}

void MapIconState::EndExit() { icon_ = nullptr; }

}  // namespace WinStreak::States
