/*
 * Holds the settings and the model of the kitchen event and hands both to the state machine that
 * plays it. Settings are loaded on waking and can be replaced by TakeEntry; both times the name
 * for the next ones is taken from them. When the app is paused, reminders are planned from the
 * same data.
 */
#include "events/kitchen/KitchenEventRunner.h"

#include <memory>
#include <vector>

#include "app/App.h"
#include "backend/ServerTime.h"
#include "data/LocalSaveData.h"
#include "events/kitchen/KitchenLifeCounter.h"
#include "events/kitchen/KitchenStateMachine.h"
#include "notifications/NotificationCenter.h"
#include "views/UIManager.h"

namespace {

constexpr double kLastCallHours = 2;

}  // namespace

void KitchenEventRunner::OnWake() {
    EventRunner::OnWake();
    kitchenSettings.Load();
    FindName();
}

// The settings say under which name the next ones will come.
void KitchenEventRunner::FindName() {
    // Without settings the name given to the constructor stays.
    if (kitchenSettings.Data()) configName = kitchenSettings.Data()->eventName;
}

bool KitchenEventRunner::TakeEntry(const Json& entry) {
    // Kept from before the parsing, to tell the caller whether the entry has changed anything.
    auto before = kitchenSettings.Data();
    kitchenSettings.ParseData(&entry);
    FindName();
    return kitchenSettings.Data() != before;
}

std::shared_ptr<StateMachine> KitchenEventRunner::MakeMachine() {
    const auto& data = kitchenSettings.Data();
    return data ? std::make_shared<KitchenStateMachine>(*data, kitchenModel) : nullptr;
}

void KitchenEventRunner::OnNextLevelKitchen() { kitchenModel.WinLevel(); }

void KitchenEventRunner::OnResetLifeKitchen() {
    kitchenModel.unlimitedLife.Add(-1);
    // With the earliest date as its start, the wait for new hats is long over.
    kitchenModel.startLifeRefresh.SetValue(Date::Min());
}

void KitchenEventRunner::OnLoseLifeKitchen() {
    if (kitchenModel.lifeCounter.Value() == 0) return;
    kitchenModel.LoseLife();
    if (auto* counter = UIManager::GetPermanentView<KitchenLifeCounter>())
        counter->LoseTry(kitchenModel.lifeCounter.Value());
}

void KitchenEventRunner::OnPause(bool paused) {
    if (!paused || !IsRunning()) return;
    const KitchenData& data = *kitchenSettings.Data();
    if (!data.enabled || App::SaveData().maxDoneLevel.Value() < data.eventLevelBegin) return;
    Date now = ServerTime::Now();
    std::vector<LocalNotificationData> reminders;
    auto remind = [&](int id, const Date& moment, const char* text) {
        // Moments that have passed are dropped, so each delay is positive.
        if (moment > now) reminders.push_back({id, moment - now, text});
    };
    auto occurrence = data.Occurrence();
    // True only if the player's progress belongs to the occurrence that runs now and levels are
    // left to win.
    bool isPlayed = occurrence && occurrence->begin == kitchenModel.currentIterationValue.startDate.Value() &&
                    !kitchenModel.AreAllLevelsWon();
    // For an end at 18:00 this reminds at 16:00, and not at all if the app is paused later than
    // that. An occurrence that runs but isn't played gets no reminder; the next beginning is
    // announced only between occurrences.
    if (isPlayed)
        remind(63, occurrence->end - TimeSpan::FromHours(kLastCallHours), "kitchen_notif3");
    else if (!occurrence && data.startDate)
        if (auto next = EventDatesHelper::GetStartEndEvent(data.dates, data.repeat))
            remind(61, next->begin, "kitchen_notif1");
    Date hatsAreBack = kitchenModel.GetEnergyRefreshEndDate(data.refillTriesDuration);
    // Hats that come back after the end would be of no use.
    if (isPlayed && kitchenModel.lifeCounter.Value() == 0 && hatsAreBack < occurrence->end)
        remind(62, hatsAreBack, "kitchen_notif2");
    NotificationCenter::Instance().ScheduleCustomNotifications(reminders);
}
