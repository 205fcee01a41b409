/*
 * Runs the event at its location as coroutine states that name their successor through BeginExit.
 * ScreenInitState loads the screen, then picks a tutorial, the adding of hammers or the idle state
 * from what the model says. A tap that needs a dialog to load is only stored in request_, and
 * Serve runs it from the state's own loop, while upgrades are handled at once. The idle state also
 * recalculates energy on each round and passes it to the panel and to the energy dialogs that are
 * open.
 */
#include "events/decoration/LocationStates.h"

#include <algorithm>
#include <utility>

#include "analytics/LoggingDialogsController.h"
#include "app/App.h"
#include "app/AppControllers.h"
#include "backend/ServerTime.h"
#include "board/config/LocationData.h"
#include "engine/base/Log.h"
#include "events/decoration/AddHummersState.h"
#include "events/decoration/DecorationEventModel.h"
#include "events/decoration/EnergyPanel.h"
#include "events/decoration/GameplayState.h"
#include "events/decoration/HummersPanel.h"
#include "events/decoration/MapStates.h"
#include "events/decoration/dialogs/DecorationEventMoreEnergyDialog.h"
#include "events/decoration/dialogs/DecorationEventMoreEnergyUnlimitedDialog.h"
#include "events/decoration/dialogs/DecorationEventTipsDialog.h"
#include "events/decoration/loaders/DecorationEventScreenLoader.h"
#include "events/decoration/location/DecorationEventLocationScreen.h"
#include "foundation/utils/LoggerExtensions.h"
#include "screens/loader/LoaderScreens.h"
#include "screens/prelevel/PreLevelDialog.h"
#include "screens/tips/TipsConfigLoaderController.h"
#include "views/dialogs/InfoDialog.h"
#include "views/text/TimeLeftText.h"

namespace Decoration::States {

namespace {

DecorationEventLocationScreen* Location() { return UIManager::CurrentScreen<DecorationEventLocationScreen>(); }

void Tell(const char* text) {
    if (auto* dialog = UIManager::OpenDialog<InfoDialog>()) dialog->Initialize(text);
}

// As much as there is room for.
void GiveEnergy(DecorationEventModel& model, int count) {
    // With 3 of 5 and a count of 5, min(5, 2) adds 2. Buying can therefore pass MaxEnergy to mean
    // a full refill.
    model.AddEnergy(std::min(count, model.MaxEnergy() - model.EnergyCounter()));
}

}  // namespace

Routine ScreenInitState::Execute() {
    auto prefab = Prefab<DecorationEventScreenLoader>();
    co_yield prefab.Coming();
    while (UIManager::IsChangingScreen()) co_yield NextFrame{};
    // Held as a Ref because it is tested again after frames in which the loader may have gone.
    Ref<DecorationEventScreenLoader> loader = UIManager::ChangeScreen<DecorationEventScreenLoader>(*prefab);
    if (loader) loader->SetLabel(settings_.EventName());
    while (loader && loader->IsLoading()) co_yield NextFrame{};
    auto* screen = Location();
    // Loading has ended, but the location need not be the current screen; then the player is told
    // why, and the event goes back to waiting on the map.
    if (!screen) {
        Tell("decor_event_missing");
        BeginExit<MapIdleState>();
        co_return;
    }
    // Has to come before Show and the panels, which read the model and would otherwise display the
    // old progress.
    if (!settings_.HasProgress()) {
        model_->ClearProgress();
        settings_.BeginProgress();
    }
    screen->Show(*model_);
    if (auto* panel = UIManager::GetPermanentView<HummersPanel>()) panel->UpdateCounter(model_->HummersBank());
    if (auto* panel = UIManager::GetPermanentView<EnergyPanel>())
        panel->UpdateCounter(model_->EnergyCounter(), model_->EnergyOnRefilling(), model_->UnlimitedEnergy().Runs());
    if (loader) loader->AnimateHide();
    GoOn();
}

void ScreenInitState::GoOn() {
    // The order is a priority: the first visit beats waiting hammers, and these beat a tutorial,
    // which stays due until they have been added.
    if (!model_->WasFirstLocationEnter())
        BeginExit<Tutorial1State>();
    else if (model_->HummersToAdd() > 0)
        BeginExit<ScreenAddHummersState>();
    else if (DueTutorial() > 0)
        BeginExit<Tutorial2Or3State>();
    else
        BeginExit<ScreenIdleState>();
}

// To be called before anything touches screen_. On false the exit has already begun, so the caller
// only has to return.
bool LocationState::Enter() {
    screen_ = Location();
    if (!screen_) BeginExit<MapIdleState>();
    return static_cast<bool>(screen_);
}

// What it has opened would go on without it.
void LocationState::EndExit() {
    // A request that hasn't been served is dropped, and the pre-level dialog has to close because
    // its play action captures this state.
    request_ = nullptr;
    if (preLevelDialog_) preLevelDialog_->Close();
}

void LocationState::ListenToPlay() {
    // An event handler can't wait for a dialog to load, so it only stores the routine. A second
    // tap before Serve replaces the first, so one request waits at most.
    whileHere_ += screen_->LevelLoadEvent.Add([this] { request_ = [this] { return OnLevelLoadEvent(); }; });
}

void LocationState::ListenToUpgrades() {
    // Needs no request, since an upgrade waits for nothing; it therefore also works while the
    // state is busy with a dialog.
    whileHere_ += screen_->UpdateEvent.Add([this](const std::string& name) { OnObjectUpdate(name); });
}

Routine LocationState::Serve() {
    // The exchange empties request_ before the routine runs, so a tap that comes meanwhile is kept
    // for the next round rather than wiped out afterwards.
    if (request_) co_yield std::exchange(request_, nullptr)();
    // Gives up a frame even when nothing was asked for, which keeps the callers' loops from
    // spinning.
    co_yield NextFrame{};
}

Routine LocationState::OnLevelLoadEvent() {
    // Without energy the tap leads to the offer of more and ends there; the player has to tap play
    // again afterwards.
    if (!model_->HasEnergy()) {
        co_yield OpenMoreEnergyDialog();
        co_return;
    }
    auto level = GameplayState::LevelOf(*model_);
    if (!level) co_return Tell("decor_levels_done");
    auto* dialog = UIManager::OpenDialog<PreLevelDialog>();
    if (!dialog) co_return;
    // Kept for EndExit, which closes it, and for the first tutorial, which waits until it is
    // closing.
    preLevelDialog_ = dialog;
    dialog->Initialize(level);
    dialog->SetDecoration(settings_.EventName());
    dialog->onPlayClickAction = [this] { BeginExit<GameplayState>(); };
}

void LocationState::OnObjectUpdate(const std::string& objectName) const {
    // Nothing is logged or redrawn unless the model accepted the update. Afterwards both the
    // screen and the hammer counter are read from it again.
    if (!model_->UpdateObject(objectName)) return;
    Log::Info("{}", LoggerExtensions::LogFormat("OnObjectUpdate " + objectName, *this));
    screen_->Show(*model_);
    if (auto* panel = UIManager::GetPermanentView<HummersPanel>()) panel->UpdateCounter(model_->HummersBank());
}

Routine LocationState::OpenMoreEnergyDialog() {
    auto prefab = Prefab<DecorationEventMoreEnergyDialog>();
    co_yield prefab.Coming();
    auto* dialog = UIManager::OpenDialog<DecorationEventMoreEnergyDialog>(*prefab);
    if (!dialog) co_return;
    // Kept so that ShowEnergy can run its timer and close it when there is nothing left to refill.
    moreEnergyDialog_ = dialog;
    // Both actions hold their own copy of the model pointer instead of this state, since EndExit
    // doesn't close this dialog and it may outlast the state.
    dialog->BuyEnergyAction = [model = model_] { GiveEnergy(*model, model->MaxEnergy()); };
    dialog->OnVideoRewarded = [model = model_](int count) { GiveEnergy(*model, count); };
    dialog->Initialize(model_->EnergyCounter());
}

Routine ScreenIdleState::Execute() {
    if (!Enter()) co_return;
    ListenToPlay();
    ListenToUpgrades();
    whileHere_ += screen_->MapLoadEvent.Add([this] {
        // If the screen change is refused, the state stays and goes on serving the location.
        if (UIManager::ChangeScreen<LevelsMapLoaderScreen>()) BeginExit<MapIdleState>();
    });
    // InitState must have made this permanent panel by now, as it is used at once.
    panel_ = UIManager::GetPermanentView<EnergyPanel>();
    whileHere_ += panel_->PanelClickEvent.Add([this] { request_ = [this] { return OnPanelClickEvent(); }; });
    // The end date is looked at on arrival, not in the loop below.
    if (ServerTime::Now() > settings_.EndDate()) BeginExit<EndEventState>();
    while (screen_) {
        if (model_->HummersToAdd() > 0) BeginExit<ScreenAddHummersState>();
        ShowEnergy();
        // The routines served here return once their dialog is open instead of waiting for it to
        // close, so ShowEnergy can keep the dialog's timer running.
        co_yield Serve();
    }
    BeginExit<MapIdleState>();  // somebody else has changed the screen
}

void ScreenIdleState::ShowEnergy() const {
    // Comes first because all that follows shows what the model holds after it.
    model_->RecalculateEnergy(settings_.RefreshMinutes());
    bool unlimited = model_->UnlimitedEnergy().Runs();
    panel_->UpdateCounter(model_->EnergyCounter(), model_->EnergyOnRefilling(), unlimited);
    if (moreEnergyDialog_ && !model_->EnergyOnRefilling()) moreEnergyDialog_->Close();
    // Limited energy that isn't refilling has no moment to count down to, so the timers are left
    // alone.
    if (!unlimited && !model_->EnergyOnRefilling()) return;
    std::string time = EnergyTime();
    panel_->UpdateTimer(time);
    if (moreEnergyDialog_) {
        moreEnergyDialog_->UpdateEnergy(model_->EnergyCounter());
        moreEnergyDialog_->UpdateTimer(time);
    }
    if (energyUnlimitedDialog_ && unlimited) energyUnlimitedDialog_->UpdateTimer(time);
}

// Until it is no longer unlimited, or until the next one comes.
std::string ScreenIdleState::EnergyTime() const {
    if (model_->UnlimitedEnergy().Runs()) return TimeLeftText(model_->UnlimitedEnergy().Left());
    // With a refresh begun at 12:00, 30 minutes for each and 12:10 now, 20 minutes are left.
    Date next = model_->StartEnergyRefreshDate() + TimeSpan::FromMinutes(settings_.RefreshMinutes());
    return TimeLeftText(next - ServerTime::Now());
}

Routine ScreenIdleState::OnPanelClickEvent() {
    // Where energy is both unlimited and refilling, unlimited wins, as it does in EnergyTime, so
    // the dialog and the timer agree.
    if (model_->UnlimitedEnergy().Runs()) {
        auto prefab = Prefab<DecorationEventMoreEnergyUnlimitedDialog>();
        co_yield prefab.Coming();
        energyUnlimitedDialog_ = UIManager::OpenDialog<DecorationEventMoreEnergyUnlimitedDialog>(*prefab);
    } else if (model_->EnergyOnRefilling()) {
        co_yield OpenMoreEnergyDialog();
    } else {
        auto prefab = Prefab<DecorationEventMoreEnergyFullDialog>();
        co_yield prefab.Coming();
        auto* dialog = UIManager::OpenDialog<DecorationEventMoreEnergyFullDialog>(*prefab);
        if (dialog) dialog->Initialize(model_->MaxEnergy());
    }
}

// The type is taken by value because a coroutine may still need it after the caller's string has
// gone. Without tips of that type it returns at once, and the tutorial simply goes on.
Routine TutorialState::ShowTips(std::string type) {
    auto tips = App::Controllers().tips->GetUITipsByType(type);
    if (!tips) co_return;
    auto prefab = Prefab<DecorationEventTipsDialog>();
    co_yield prefab.Coming();
    Ref<DecorationEventTipsDialog> dialog = UIManager::OpenDialog<DecorationEventTipsDialog>(*prefab);
    if (dialog) dialog->Initialize(tips);
    while (dialog) co_yield NextFrame{};
}

void TutorialState::Log(const std::string& step) {
    App::Controllers().loggingDialogsController->AddDialogLog(DialogTypeToLog::DecorTutorial, step);
}

Routine Tutorial1State::Execute() {
    if (!Enter()) co_return;
    // Listening starts before the tips, so a tap on play while they are shown waits in request_
    // until the loop after them serves it.
    ListenToPlay();
    Log("Tut1Start");
    co_yield ShowTips("DecorationEventTutorial1-1");
    // The loop that follows runs until no request waits and the pre-level dialog is gone or
    // closing; if nobody has tapped play, it ends at once.
    co_yield ShowTips("DecorationEventTutorial1-2");
    while (request_ || (preLevelDialog_ && !preLevelDialog_->IsClosing())) co_yield Serve();
    co_yield NextFrame{};  // in which whoever plays leaves for the first level
    BeginExit<ScreenIdleState>();
}

Routine Tutorial2Or3State::Execute() {
    if (!Enter()) co_return;
    ListenToUpgrades();
    // The number makes all the keys: 2 gives Tut2Start, DecorationEventTutorial2 and Tut2End. If
    // none is due any more, the state goes straight to idle.
    if (int number = DueTutorial(); number > 0) {
        Log("Tut" + std::to_string(number) + "Start");
        co_yield ShowTips("DecorationEventTutorial" + std::to_string(number));
        Log("Tut" + std::to_string(number) + "End");
    }
    BeginExit<ScreenIdleState>();
}

}  // namespace Decoration::States
