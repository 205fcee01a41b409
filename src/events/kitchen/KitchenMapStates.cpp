/*
 * Runs the event while the player is on the map. InitState first has awards still owed handed out,
 * then looks again and again until an occurrence can begin, and goes on to WelcomeState. Its
 * dialog leads to the kitchen or, when closed, to MapIdleState, where the icon remains as the way
 * in. Execute waits by yielding, BeginExit names the next state, and EndExit takes back what the
 * state has queued or shown.
 */
#include "events/kitchen/KitchenMapStates.h"

#include "app/App.h"
#include "app/AppControllers.h"
#include "backend/ServerTime.h"
#include "data/LocalSaveData.h"
#include "events/kitchen/KitchenDialogs.h"
#include "events/kitchen/KitchenEventIcon.h"
#include "events/kitchen/KitchenLifeCounter.h"
#include "events/kitchen/KitchenScreenStates.h"
#include "screens/map/EventsContainer.h"
#include "screens/map/MainMenuScreen.h"
#include "views/DialogsQueue.h"
#include "views/UIManager.h"

namespace Kitchen::States {

namespace {

constexpr float kUntilNextLook = 1;

MainMenuScreen* Map() { return UIManager::CurrentScreen<MainMenuScreen>(); }

}  // namespace

Routine InitState::Execute() {
    co_yield LeaveWorld(WorldType::cookie);
    if (AreAwardsDue()) {
        while (!Map()) co_yield NextFrame{};
        // Queued, not opened: the wait below ends once isFinished is set, however long the
        // dialog's turn takes.
        App::Controllers().mainMenuDialogsQueue->Add<KitchenRewardDialog>([this] { return GiveAwards({}); });
        while (AreAwardsDue()) co_yield NextFrame{};
    }
    while (!CanBegin()) co_yield RealSeconds{kUntilNextLook};
    // The kitchen's states use this view without a null check, so it has to exist before they run.
    if (!UIManager::GetPermanentView<KitchenLifeCounter>()) UIManager::CreatePermanentView<KitchenLifeCounter>();
    BeginExit<WelcomeState>();
}

// The queued function holds this, so it must not stay in the queue after the state.
void InitState::EndExit() { App::Controllers().mainMenuDialogsQueue->Remove<KitchenRewardDialog>(); }

bool InitState::AreAwardsDue() const {
    return model_.AreAllLevelsWon() && !model_.currentIterationValue.isFinished.Value() && !GoesOn();
}

// An occurrence is the player's from the first look at it on.
bool InitState::CanBegin() const {
    // More than a question: a new occurrence resets the progress here, even for a player whose
    // level is still too low for the event.
    Date now = ServerTime::Now();
    if (!settings_.enabled || !settings_.startDate || now <= *settings_.startDate) return false;
    auto occurrence = settings_.Occurrence();
    if (!occurrence) return false;
    KitchenModel::CurrentIteration& iteration = model_.currentIterationValue;
    if (iteration.startDate.Value() != occurrence->begin) {
        // Only a start is refused near the end. With 30 minutes set and an end at 12:00, nothing
        // new begins from 11:30 on, but an occurrence already taken up passes by this check.
        if (now >= occurrence->end - TimeSpan::FromMinutes(settings_.disabledTimeBeforeEnd)) return false;
        model_.PrepareToNewIteration();
        // Must follow PrepareToNewIteration, which sets the date to Date::Min(). The other way
        // round, each look would reset the progress again.
        iteration.startDate.SetValue(occurrence->begin);
    }
    return App::SaveData().maxDoneLevel.Value() >= settings_.eventLevelBegin && !iteration.isFinished.Value() &&
           KitchenModel::MaxIterationCount() > 0;
}

void MapState::FollowIcon() {
    // The icon belongs to the map screen, so it is looked up afresh after each change of screen.
    whileHere_ += UIManager::ScreenManager().ScreenChanged.Add([this](const std::string&) { ShowIcon(); });
    ShowIcon();
}

void MapState::ShowIcon() {
    icon_ = Map() ? Map()->eventsContainer->GetEventButton<KitchenEventIcon>() : nullptr;
    if (!icon_) return;
    icon_->SetIsActive(true);
    whileHere_ += icon_->PlayClickEvent.Add([this] {
        // With icon_ empty, EndExit leaves the icon visible.
        icon_ = nullptr;  // it stays until the map goes
        BeginExit<ScreenInitState>();
    });
}

void MapState::EndExit() {
    if (icon_) icon_->SetIsActive(false);
}

Routine WelcomeState::Execute() {
    while (!Map()) co_yield NextFrame{};
    FollowIcon();
    // The dialog opens when the queue calls Welcome; until then the icon can already be used.
    App::Controllers().mainMenuDialogsQueue->Add<KitchenWelcomeDialog>([this] { return Welcome(); });
    while (GoesOn()) co_yield NextFrame{};
}

KitchenWelcomeDialog* WelcomeState::Welcome() {
    welcomeDialog_ = UIManager::OpenDialog<KitchenWelcomeDialog>();
    if (!welcomeDialog_) return nullptr;
    whileHere_ += welcomeDialog_->OnPlayClick.Add([this] { BeginExit<ScreenInitState>(); });
    whileHere_ += welcomeDialog_->OnCloseClick.Add([this] { BeginExit<MapIdleState>(); });
    return welcomeDialog_.Get();
}

void WelcomeState::EndExit() {
    MapState::EndExit();
    App::Controllers().mainMenuDialogsQueue->Remove<KitchenWelcomeDialog>();
    if (welcomeDialog_) welcomeDialog_->Close();
}

Routine MapIdleState::Execute() {
    FollowIcon();
    while (GoesOn()) co_yield NextFrame{};
}

}  // namespace Kitchen::States
