/*
 * Carries the streak through a level. DialogIconState waits for a dialog before or after a level,
 * puts the tile beside it and, when it goes, picks the next state. GamePlayState gives the level
 * its boosters, counts the result and returns to DialogIconState. Both share the model, whose
 * previousStreak tells whether a level has brought a new step, and whose flags tell
 * MainDialogState how to open.
 */
#include "events/winstreak/WinStreakLevelStates.h"

#include <algorithm>
#include <utility>

#include "app/App.h"
#include "app/AppControllers.h"
#include "backend/ServerTime.h"
#include "board/config/LocationData.h"
#include "board/model/LocModel.h"
#include "data/AppData.h"
#include "data/LivesData.h"
#include "data/UserData.h"
#include "engine/base/Log.h"
#include "engine/ui/Button.h"
#include "events/EventDatesHelper.h"
#include "events/GameEventsManager.h"
#include "events/GameEventsPanelDialog.h"
#include "events/winstreak/WinStreakDialogIcon.h"
#include "events/winstreak/WinStreakMapStates.h"
#include "rules/level/CompleteLevelData.h"
#include "rules/level/Location.h"
#include "screens/prefail/PredefeatReAskDialog.h"
#include "screens/prefail/PrefailDialog.h"
#include "screens/prelevel/PreLevelDialog.h"
#include "views/UIManager.h"
#include "views/dialogs/ConfirmDialogController.h"

namespace WinStreak::States {

namespace {

// A panel that is already open is returned as it is; only a new one is initialised with the
// parent. One that is closing is forced shut, so that the tile isn't put into a panel about to
// vanish.
GameEventsPanelDialog& PanelBeside(BaseDialog& parent) {
    for (BaseDialog* dialog : UIManager::DialogManager().Dialogs())
        if (auto* panel = dynamic_cast<GameEventsPanelDialog*>(dialog)) {
            if (!panel->IsClosing()) return *panel;
            panel->ForceClose();
        }
    auto* panel = UIManager::OpenDialog<GameEventsPanelDialog>();
    panel->Initialize(parent);
    return *panel;
}

// Having no lives left doesn't settle it: one may already be in use for a location, or lives may
// be unlimited.
bool CanPlay() {
    const LivesData& lives = *App::Models().user->lives;
    return lives.Lives() > 0 || lives.UsedLivesForLocation() > 0 || lives.State() == LivesState::UNLIMITED;
}

}  // namespace

Routine DialogIconState::Execute() {
    BaseDialog* parent = FindParent();
    for (; !parent; parent = FindParent()) {
        // Once the event has closed there is no tile to show, so the routine ends without choosing
        // a next state.
        if (!settings_.IsOpen()) co_return;
        if (IsOnMap()) {  // the player has left the level
            BeginExit<MapIconState>();
            co_return;
        }
        co_yield NextFrame{};
    }
    iconClicked_ = false;
    // Has to be asked before the reset below, which sets previousStreak to kNoStreak and would
    // make the answer false.
    bool hasNewBoosters = HasNewBoosters();
    model_.ResetPreviousStreak();  // they appear once
    ShowIcon(*parent, hasNewBoosters);
    if (auto* preLevel = dynamic_cast<PreLevelDialog*>(parent))
        co_yield BeforeLevel(*preLevel);
    else
        co_yield AfterLevel(*parent, hasNewBoosters);
}

// While the event is open the tile stays visible in its panel; only a closed event hides it.
void DialogIconState::EndExit() {
    if (icon_ && !settings_.IsOpen()) icon_->SetActive(false);
    icon_ = nullptr;
}

// Levels of other events have dialogs of their own kinds.
BaseDialog* DialogIconState::FindParent() {
    // The exact type name is compared because a dynamic_cast would accept derived dialogs as well.
    for (BaseDialog* dialog : UIManager::DialogManager().Dialogs())
        if (std::string name = TypeName(*dialog); name == "PreLevelDialog" || name == "CompleteLevelDialog")
            return dialog;
    return nullptr;
}

void DialogIconState::ShowIcon(BaseDialog& parent, bool hasNewBoosters) {
    GameEventsPanelDialog& panel = PanelBeside(parent);
    icon_ = panel.GetEventButton<WinStreakDialogIcon>();
    if (!icon_) return;
    if (const DateInfo* active = settings_.Active())
        icon_->start = EventDatesHelper::GetOpenWindow(*active, RepeatType::Weekly, ServerTime::Now()).begin;
    icon_->Initialize(Boosters(), hasNewBoosters);
    icon_->SetActive(true);
    icon_->UpdateTimer(settings_.TimeLeft());
    panel.UpdateLayout();
    whileHere_ += icon_->button->OnClick.Add([this] {
        // With both flags off, MainDialogState can open at once over the level's dialog, and its
        // button doesn't lead to the next level. iconClicked_ ends Accompany and keeps BeforeLevel
        // and AfterLevel from choosing another exit.
        model_.shouldShowMainDialog = model_.shouldShowPreLevelDialog = false;
        iconClicked_ = true;
        BeginExit<MainDialogState>();
    });
}

// The last level has brought the streak to another step.
bool DialogIconState::HasNewBoosters() const {
    // The lists are compared by address, which works because both point into the same
    // configuration. With steps at 1 and 3, going from 1 to 2 wins stays on one list and gives
    // false, while 2 to 3 gives true, as does 0 to 1, where the former is null.
    const auto* boosters = settings_.GetStreakBoosters(model_.streakValue.Value());
    return boosters && model_.previousStreak != WinStreakModel::kNoStreak &&
           boosters != settings_.GetStreakBoosters(model_.previousStreak);
}

// Ends when the dialog is gone, the tile is tapped or the event closes. It doesn't tell which, so
// callers check iconClicked_ afterwards.
Routine DialogIconState::Accompany(Ref<BaseDialog> dialog) const {
    while (dialog && !iconClicked_ && settings_.IsOpen()) {
        if (icon_) icon_->UpdateTimer(settings_.TimeLeft());
        co_yield NextFrame{};
    }
}

Routine DialogIconState::BeforeLevel(PreLevelDialog& dialog) {
    // Shared with the dialog's action, which may still be held there after this routine has ended.
    // The action that was set before is kept and runs after the mark.
    auto isDeclined = std::make_shared<bool>(false);
    dialog.onCloseAction = [isDeclined, before = std::move(dialog.onCloseAction)] {
        *isDeclined = true;
        if (before) before();
    };
    co_yield Accompany(dialog);
    if (iconClicked_) co_return;
    // A dialog that has gone without its close action counts as the start of the level, provided
    // that the player can play.
    if (!*isDeclined && CanPlay())
        BeginExit<GamePlayState>();
    else
        BeginExit<MapIconState>();
}

Routine DialogIconState::AfterLevel(BaseDialog& dialog, bool hasNewBoosters) {
    co_yield Accompany(dialog);
    if (iconClicked_) co_return;
    if (!hasNewBoosters) {
        BeginExit<MapIconState>();
        co_return;
    }
    // Makes MainDialogState wait for its turn in the map's queue, with a button that leads to the
    // next level.
    model_.shouldShowMainDialog = model_.shouldShowPreLevelDialog = true;
    BeginExit<MainDialogState>();
}

Routine GamePlayState::Execute() {
    // Reset on entry, since a value left from an earlier level would end the wait below at once.
    hasEnded_ = false;
    whileHere_ += App::GameEventsManager()->LevelEndedEvent.Add(
        [this](const CompleteLevelData& result) { OnLevelEnded(result); });
    whileHere_ += UIManager::ScreenManager().ScreenChanged.Add([this](const std::string&) {
        if (IsOnMap()) BeginExit<MapIconState>();
    });
    whileHere_ += UIManager::DialogManager().DialogChanged.Add([this](const std::string& name) {
        if (name == "PrefailDialog") WarnOfLoss();
    });
    while (!App::Location() && settings_.IsOpen()) co_yield NextFrame{};
    if (App::Location()) HandOver(App::Location()->model->locationData);
    while (!hasEnded_ && settings_.IsOpen()) co_yield NextFrame{};
}

// level_ is set only when the streak has reached a step. Without one, WarnOfLoss and EndExit have
// nothing to show or take back.
void GamePlayState::HandOver(const std::shared_ptr<LocationData>& level) {
    int streak = model_.streakValue.Value();
    Log::Info("[GamePlayState] Streak level: {}", streak);
    if (settings_.GetStreakBoostersIndex(streak) < 0) return;
    level_ = level;
    level_->winStreakBoostersIndex = settings_.GetStreakBoostersIndex(streak);
    level_->winStreakBoosters = Boosters();
    App::Controllers().confirmDialogController->AddWinStreak(level_->winStreakBoosters, "exit_lvl_dial_event");
    Log::Info("[GamePlayState] Added boosters: {}", level_->winStreakBoosters.size());
}

void GamePlayState::OnLevelEnded(const CompleteLevelData& result) {
    // This also stores the former streak, which HasNewBoosters compares in the state entered next.
    model_.UpdateStreak(result.win);
    Log::Info("[GamePlayState] OnLevelEndedEvent Streak level: {}", model_.streakValue.Value());
    hasEnded_ = true;
    BeginExit<DialogIconState>();
}

// Who gives up sees first what goes with the level.
void GamePlayState::WarnOfLoss() const {
    auto* offer = dynamic_cast<PrefailDialog*>(UIManager::DialogManager().TopDialog());
    if (!offer) return;
    offer->SetCustomLogLocation(StatisticLogLocations::PRE_DEFEAT_SQUIRELL_DIALOG);
    if (!level_ || level_->winStreakBoosters.empty()) return;
    // The list is captured by copy, because EndExit empties the one in the level.
    offer->SetCustomPrefail([boosters = level_->winStreakBoosters] {
        auto* question = UIManager::OpenDialog<PredefeatReAskDialog>();
        if (question) question->SetWinStreak(boosters);
        return question;
    });
}

// Takes back all that HandOver gave. The level data is shared and may outlive this state, so
// boosters left in it would stay there. An index of -1 means no step, as in
// GetStreakBoostersIndex.
void GamePlayState::EndExit() {
    if (!level_) return;
    App::Controllers().confirmDialogController->ClearWinStreak();
    level_->winStreakBoostersIndex = -1;
    level_->winStreakBoosters.clear();
    level_ = nullptr;
}

}  // namespace WinStreak::States
