/*
 * Runs the event on the map, from waiting for its start to the goodbye, as coroutine states.
 * InitState waits for its turn at the shared state machine, then leads to the welcome, to idle if
 * all is restored, or to the end if a goodbye is due. The welcome and idle states bind the icon
 * again after each screen change and lead to the location. EndEventState gives the last chests,
 * shows the finish dialog and sets the progress aside. Dialogs on the map wait in a common queue,
 * and each state removes its own on leaving.
 */
#include "events/decoration/MapStates.h"

#include "app/App.h"
#include "app/AppControllers.h"
#include "backend/ServerTime.h"
#include "data/LocalSaveData.h"
#include "events/decoration/DecorationEventIcon.h"
#include "events/decoration/DecorationEventModel.h"
#include "events/decoration/DecorationEventStateMachine.h"
#include "events/decoration/EnergyPanel.h"
#include "events/decoration/HummersPanel.h"
#include "events/decoration/LocationStates.h"
#include "events/decoration/dialogs/DecorationEventChestGiftDialog.h"
#include "events/decoration/dialogs/DecorationEventFinishDialog.h"
#include "events/decoration/dialogs/DecorationEventWelcomeDialog.h"
#include "events/decoration/location/DecorationEventLocationScreen.h"
#include "screens/map/EventsContainer.h"
#include "screens/map/MainMenuScreen.h"
#include "views/DialogsQueue.h"

namespace Decoration::States {

namespace {

constexpr float kUntilNextLook = 1;

DecorationEventIcon* IconOnMap() {
    // Null on other screens, and callers have to expect that, since most of them run on timers or
    // screen changes.
    auto* map = UIManager::CurrentScreen<MainMenuScreen>();
    return map ? map->eventsContainer->GetEventButton<DecorationEventIcon>() : nullptr;
}

DecorationEventIcon* ShowIconOf(const DecorationEventSettings& settings) {
    DecorationEventIcon* icon = IconOnMap();
    if (!icon) return nullptr;
    // The name marks whose icon this is; HideIconOf compares it before hiding anything.
    icon->SetEventName(settings.EventName());
    icon->SetIsActive(true);
    return icon;
}

// It may be the other edition's by now.
void HideIconOf(const DecorationEventSettings& settings) {
    DecorationEventIcon* icon = IconOnMap();
    if (icon && icon->EventName() == settings.EventName()) icon->SetIsActive(false);
}

}  // namespace

Routine LastChestsState::GiveChests() {
    // Spares loading the dialog when no chest is full.
    if (model_->HummersThatFillChest() == 0) co_return;
    auto prefab = Prefab<DecorationEventChestGiftDialog>();
    co_yield prefab.Coming();
    while (model_->HummersThatFillChest() > 0) {
        App::Controllers().mainMenuDialogsQueue->Add<DecorationEventChestGiftDialog>(
            [this, prefab = *prefab] { return OpenChest(prefab); });
        // The next chest is queued only when this number has changed, which is expected from
        // TakeChest in OpenChest. Chests thus come one at a time, however long the queue holds
        // them back.
        int waiting = model_->HummersToAdd();
        while (model_->HummersToAdd() == waiting) co_yield NextFrame{};
    }
}

DecorationEventChestGiftDialog* LastChestsState::OpenChest(const UIManager::TemplatePtr& prefab) const {
    // The index and rewards are read before TakeChest, after which the current chest may be the
    // next one. The chest is taken even if no dialog opens, so the wait in GiveChests doesn't
    // depend on the dialog.
    int chest = model_->GetCurrentChestIndex();
    std::vector<Award> rewards = model_->GetCurrentChestRewards();
    TakeChest();
    auto* dialog = UIManager::OpenDialog<DecorationEventChestGiftDialog>(prefab);
    if (!dialog) return nullptr;
    dialog->SetChest(chest);
    // No chest stands on the map to fly from, so the start transform is empty and the dialog has
    // nothing to show again when it hides.
    dialog->Initialize({.awards = std::move(rewards), .giftStartTransform = {}});
    return dialog;
}

// The queued function captures this state, so it must not stay in the queue after the state has
// gone.
void LastChestsState::EndExit() { App::Controllers().mainMenuDialogsQueue->Remove<DecorationEventChestGiftDialog>(); }

Routine InitState::Execute() {
    // While another edition holds the machine, the decoration world is left as it is.
    if (machine_.IsFree()) co_yield LeaveWorld(WorldType::decoration);
    if (!settings_.HasProgress()) {
        // The chests are counted from the old progress, so they are given before it is set aside.
        co_yield GiveChests();
        model_->SetAside();
    }
    // A new edition lets the other one go first, which may have to say goodbye.
    if (!settings_.LastEventWasPlayed()) co_yield RealSeconds{kUntilNextLook};
    // Each opening of the map brings a new icon, which would otherwise stay unset until the next
    // look.
    whileHere_ += UIManager::ScreenManager().ScreenChanged.Add([this](const std::string&) { ShowIcon(); });
    // Decided once, so that the loop's condition and the branch after it agree.
    bool isFinishDue = IsFinishDue();
    while (!machine_.IsFree() || !(isFinishDue || settings_.CanTakePart())) {
        ShowIcon();
        co_yield RealSeconds{kUntilNextLook};
    }
    // Follows the check for a free machine without a yield between them, so no other state can
    // take it first.
    machine_.Begin();
    if (isFinishDue) {
        BeginExit<EndEventState>();
        co_return;
    }
    bool isRestored = model_->AllObjectsUpdated();
    if (isRestored) settings_.SetEndDateAfterAllUpdates(ServerTime::Now());
    settings_.SetEventStartedDate(ServerTime::Now());
    // Later states fetch both panels with GetPermanentView, so they are made before any of those
    // states begins.
    co_yield MakePanel<EnergyPanel>();
    co_yield MakePanel<HummersPanel>();
    model_->RecalculateEnergy(settings_.RefreshMinutes());
    if (isRestored)
        BeginExit<MapIdleState>();  // the welcome shows a ruin
    else
        BeginExit<WelcomeState>();
}

// A goodbye is owed once, to somebody who has played, after the end date. If it has been seen,
// InitState goes on waiting until the player can take part.
bool InitState::IsFinishDue() const {
    return !settings_.CanTakePart() && ServerTime::Now() > settings_.EndDate() && settings_.LastEventWasPlayed() &&
           !settings_.HasSeenFinishEventDialog();
}

void InitState::ShowIcon() const {
    // Whoever holds the machine looks after the icon.
    if (!machine_.IsFree()) return;
    if (!settings_.IsOpen()) return HideIconOf(settings_);
    // With LevelBegin at 19, a maxDoneLevel of 18 is locked and 19 is open; the locked icon is
    // given 20.
    bool isLocked = App::SaveData().maxDoneLevel.Value() < settings_.LevelBegin();
    if (DecorationEventIcon* icon = ShowIconOf(settings_); icon && isLocked)
        icon->SetLocked(settings_.LevelBegin() + 1);
}

template <class Panel>
Routine InitState::MakePanel() const {
    // A panel made earlier is used again, so there is one of each kind however often InitState
    // runs.
    if (UIManager::GetPermanentView<Panel>()) co_return;
    auto prefab = Prefab<Panel>();
    co_yield prefab.Coming();
    UIManager::CreatePermanentView<Panel>(*prefab);
}

void MapState::FollowIcon() {
    isLeaving_ = false;
    whileHere_ += UIManager::ScreenManager().ScreenChanged.Add([this](const std::string&) { BindIcon(); });
    // The map may already be open, in which case no screen change would bind the icon.
    BindIcon();
}

void MapState::BindIcon() {
    // Null away from the map; UpdateIcon then does nothing until a screen change finds an icon
    // again.
    icon_ = ShowIconOf(settings_);
    if (!icon_) return;
    whileHere_ += icon_->PlayClickEvent.Add([this] {
        // A tap is ignored while a dialog is shown, so the player doesn't leave from beneath it.
        if (UIManager::DialogManager().DialogsShown()) return;
        // Ends the wait in MapIdleState at once instead of after up to a second.
        isLeaving_ = true;
        BeginExit<ScreenInitState>();
    });
    UpdateIcon();
}

void MapState::UpdateIcon() const {
    if (!icon_) return;
    TimeSpan rest = settings_.EndDate() - ServerTime::Now();
    // If the limit were 2 days, 2.5 days left would show the reward and 1.5 days the timer.
    if (rest.TotalDays() <= DecorationEventSettings::daysForSwitchingTimer)
        icon_->UpdateTimer(rest);
    else
        icon_->SetReward(model_->GetRewardsProgress());
}

void MapState::EndExit() { icon_ = nullptr; }

Routine WelcomeState::Execute() {
    while (!UIManager::CurrentScreen<MainMenuScreen>()) co_yield NextFrame{};
    // The map may have opened long after this state began, so the event can be over already.
    if (ServerTime::Now() > settings_.EndDate()) {
        BeginExit<EndEventState>();
        co_return;
    }
    FollowIcon();
    auto prefab = Prefab<DecorationEventWelcomeDialog>();
    co_yield prefab.Coming();
    App::Controllers().mainMenuDialogsQueue->Add<DecorationEventWelcomeDialog>(
        [this, prefab = *prefab] { return OpenWelcomeDialog(prefab); });
    // Others may come first, for several visits to the map, and the event may end before its turn.
    while (!dialog_ && ServerTime::Now() < settings_.EndDate()) {
        UpdateIcon();
        co_yield NextFrame{};
    }
    // The loop ended by date while the dialog was still queued, so the welcome is skipped.
    if (!dialog_) BeginExit<EndEventState>();
    Date end = settings_.EndDate();
    // The dialog's own events choose the next state; this loop only runs its timer and closes it
    // when the end date comes.
    while (dialog_) {
        dialog_->UpdateTimer(end - ServerTime::Now());
        if (ServerTime::Now() >= end) dialog_->Close();
        co_yield NextFrame{};
    }
}

DecorationEventWelcomeDialog* WelcomeState::OpenWelcomeDialog(const UIManager::TemplatePtr& prefab) {
    auto* dialog = UIManager::OpenDialog<DecorationEventWelcomeDialog>(prefab);
    if (!dialog) return nullptr;
    whileHere_ += dialog->PlayClickEvent.Add([this] {
        // Playing leaves the map, so the dialogs queued behind this one must not open now.
        App::Controllers().mainMenuDialogsQueue->BreakQueue();
        BeginExit<ScreenInitState>();
    });
    whileHere_ += dialog->CloseClickEvent.Add([this] { BeginExit<MapIdleState>(); });
    // Tells the loop in Execute that the welcome's turn has come. If no dialog opened, this stays
    // null and the loop goes on until the end date.
    dialog_ = dialog;
    return dialog;
}

void WelcomeState::EndExit() {
    MapState::EndExit();
    dialog_ = nullptr;
    // Needed when the state ends before the welcome's turn, as the queued function captures this.
    App::Controllers().mainMenuDialogsQueue->Remove<DecorationEventWelcomeDialog>();
}

Routine MapIdleState::Execute() {
    FollowIcon();
    while (settings_.EndDate() > ServerTime::Now()) {
        model_->RecalculateEnergy(settings_.RefreshMinutes());
        UpdateIcon();
        // Wakes for a tap or after a second, which is often enough for the energy and the icon's
        // timer.
        co_yield Until{[this] { return isLeaving_; }, kUntilNextLook};
    }
    while (!UIManager::CurrentScreen<MainMenuScreen>()) co_yield NextFrame{};
    // An end that comes while the player is elsewhere is kept until the map is back.
    BeginExit<EndEventState>();
}

Routine EndEventState::Execute() {
    while (!UIManager::CurrentScreen<MainMenuScreen>() && !UIManager::CurrentScreen<DecorationEventLocationScreen>())
        co_yield NextFrame{};
    HideIconOf(settings_);
    // Chests open through the map's queue, so none are given at the location.
    if (UIManager::CurrentScreen<MainMenuScreen>()) co_yield GiveChests();
    // Set before the dialog is queued or opened, since OpenEndDialog may clear it.
    isWaiting_ = true;
    auto prefab = Prefab<DecorationEventFinishDialog>();
    co_yield prefab.Coming();
    // Asked again because giving chests and loading take frames, in which the screen may have
    // changed.
    if (UIManager::CurrentScreen<MainMenuScreen>())
        App::Controllers().mainMenuDialogsQueue->Add<DecorationEventFinishDialog>(
            [this, prefab = *prefab] { return OpenEndDialog(prefab); });
    else
        OpenEndDialog(*prefab);
    while (isWaiting_) co_yield NextFrame{};
    settings_.SetFinishEvent();
    model_->SetAside();
    if (UIManager::CurrentScreen<DecorationEventLocationScreen>()) co_yield GoToMap();
}

DecorationEventFinishDialog* EndEventState::OpenEndDialog(const UIManager::TemplatePtr& prefab) {
    auto* dialog = UIManager::OpenDialog<DecorationEventFinishDialog>(prefab);
    // If no dialog opens, the wait ends at once and the event finishes without a goodbye.
    isWaiting_ = dialog != nullptr;
    if (dialog) whileHere_ += dialog->OnHideEndEvent.Add([this](BaseView&) { isWaiting_ = false; });
    return dialog;
}

void EndEventState::EndExit() {
    // The override hides the base's version, which has to be called to take a waiting chest out of
    // the queue.
    LastChestsState::EndExit();
    App::Controllers().mainMenuDialogsQueue->Remove<DecorationEventFinishDialog>();
}

}  // namespace Decoration::States
