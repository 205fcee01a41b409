/*
 * Supplies the state machine of the feeding event, has it rerun when something changes, and plans
 * reminders when the game is paused. The model belongs to the runner and not to a machine, so the
 * progress outlives a rerun.
 */
#include "events/feeding/FeedingFSMRunner.h"

#include <memory>
#include <vector>

#include "app/App.h"
#include "data/AppData.h"
#include "data/abtests/ABTestingModel.h"
#include "engine/scene/Clock.h"
#include "events/feeding/FeedingFSM.h"
#include "events/feeding/FeedingStates.h"
#include "notifications/NotificationCenter.h"

void FeedingFSMRunner::OnStart() {
    EventRunner::OnStart();
    App::Models().abTesting->OnSyncWithParse.Add(this, [this] {
        // True when the two disagree: the event runs though it is disabled, or stands still though
        // it is enabled.
        if (IsRunning() == event_disabled) RerunStateMachine();
    });
}

// New settings hold at once, also while the event goes on.
bool FeedingFSMRunner::TakeEntry(const Json& entry) {
    // An entry that is unreadable or brings nothing new leaves the running machine alone.
    if (!feedingSettings.ParseConfig(&entry)) return false;
    RerunStateMachine();
    return true;
}

std::shared_ptr<StateMachine> FeedingFSMRunner::MakeMachine() {
    feedingSettings.Load();
    // Without readable settings there is no machine.
    return feedingSettings.Data() ? std::make_shared<FeedingFSM>(*feedingSettings.Data(), feedingModel) : nullptr;
}

void FeedingFSMRunner::SwitchOn() {
    event_disabled = false;
    RerunStateMachine();
}

void FeedingFSMRunner::NextApple() {
    feedingModel.nextFoodPartReady.SetValue(Clock::Now());
    RerunStateMachine();
}

void FeedingFSMRunner::NextFeeding() {
    // A full count lets IdleState skip the collecting, so only the open shop is still needed for
    // the meal.
    feedingModel.collectedFoodPart.SetValue(feedingModel.foodPartsCount);
    NextApple();
}

void FeedingFSMRunner::OnPause(bool paused) {
    if (!paused || !IsEventActive()) return;
    if (dynamic_cast<const Feeding::States::TutorialState*>(finiteStateMachine->State().get())) return;
    std::vector<LocalNotificationData> reminders{{41, TimeSpan::FromDays(1), "notify_feeding_hungry_bird"}};
    // With three apples to a feeding, 2 collected means that the next is the last.
    bool isLast = feedingModel.collectedFoodPart.Value() == feedingModel.foodPartsCount - 1;
    TimeSpan left = feedingModel.nextFoodPartReady.Value() - Clock::Now();
    if (left > TimeSpan())  // no need to say what the player sees
        reminders.push_back({42, left, isLast ? "notify_feeding_last_piece" : "notify_feeding_food_avalible"});
    NotificationCenter::Instance().ScheduleCustomNotifications(reminders);
}
