#include "events/feeding/FeedingFSMRunner.h"

#include <memory>
#include <vector>

#include "app/App.h"
#include "app/AppControllers.h"
#include "app/ClearProgressController.h"
#include "data/AppData.h"
#include "data/abtests/ABTestingModel.h"
#include "engine/scene/Clock.h"
#include "engine/scene/ComponentType.h"
#include "events/feeding/FeedingFSM.h"
#include "events/feeding/FeedingStates.h"
#include "notifications/NotificationCenter.h"

COMPONENT(FeedingFSMRunner, FSMRunner);

void FeedingFSMRunner::OnEnable() {
    whileOn_ += App::Models().abTesting->OnSyncWithParse.Add(this, [this] { OnSyncWithParse(); });
    whileOn_ += App::Controllers().clearProgress->OnClearedProgressData.Add(this, [this] { OnClearedProgressData(); });
}

void FeedingFSMRunner::OnStart() {
    if (!event_disabled) StartFSM();
}

// Without settings it stays quiet until a configuration brings some.
void FeedingFSMRunner::StartFSM() {
    feedingSettings.Load();
    if (feedingSettings.Data()) RestartFSM();
}

void FeedingFSMRunner::RestartFSM() {
    FSMRunner::StartFSM(std::make_shared<FeedingFSM>(*feedingSettings.Data(), feedingModel));
}

void FeedingFSMRunner::ParseConfig(const Json* entry) {
    if (!event_disabled && feedingSettings.ParseConfig(entry)) RestartEvent();
}

void FeedingFSMRunner::RestartEvent() {
    if (event_disabled) return;
    if (!IsRunning()) return StartFSM();
    rerun.End();
    rerun = finiteStateMachine->OnStateMachineEnd.Add(this, [this](StateMachine&) { RestartFSM(); });
    finiteStateMachine->forceQuit = true;
}

void FeedingFSMRunner::OnSyncWithParse() {
    if (!event_disabled) {
        if (!IsRunning()) RestartEvent();
    } else if (IsRunning()) {
        rerun.End();
        finiteStateMachine->forceQuit = true;
    }
}

void FeedingFSMRunner::OnClearedProgressData() {
    if (!finiteStateMachine) return;
    feedingModel.ClearProgress();
    RestartEvent();
}

void FeedingFSMRunner::OnPause(bool paused) {
    using namespace Feeding::States;
    if (!paused || !IsRunning()) return;
    const IState* state = finiteStateMachine->State().get();
    if (dynamic_cast<const InitState*>(state) || dynamic_cast<const TutorialState*>(state)) return;
    std::vector<LocalNotificationData> reminders{{41, TimeSpan::FromDays(1), "notify_feeding_hungry_bird"}};
    bool isLast = feedingModel.collectedFoodPart.Value() == feedingModel.foodPartsCount - 1;
    TimeSpan left = feedingModel.nextFoodPartReady.Value() - Clock::Now();
    if (left > TimeSpan())  // no need to say what the player sees
        reminders.push_back({42, left, isLast ? "notify_feeding_last_piece" : "notify_feeding_food_avalible"});
    NotificationCenter::Instance().ScheduleCustomNotifications(reminders);
}
