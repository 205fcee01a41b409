/*
 * Runs the streak as an event. TakeEntry checks and stores a new configuration, and MakeMachine
 * later loads the stored one and starts the states on the shared settings and model. OnPause plans
 * a reminder, and OnQuit counts an abandoned level as lost.
 */
#include "events/winstreak/WinStreakRunner.h"

#include <algorithm>
#include <memory>
#include <vector>

#include "app/App.h"
#include "app/AppControllers.h"
#include "backend/ServerTime.h"
#include "backend/store/StoredData.h"
#include "board/model/LocModel.h"
#include "board/model/LocProgress.h"
#include "board/turn/LocState.h"
#include "data/LocalSaveData.h"
#include "events/EventDatesHelper.h"
#include "events/winstreak/WinStreakLevelStates.h"
#include "events/winstreak/WinStreakStateMachine.h"
#include "notifications/NotificationCenter.h"
#include "rules/level/Location.h"
#include "screens/road/LevelModeController.h"

namespace {

const StoredData<Json> kCachedWinStreak(GameDataType::WinStreak);

// Moves a past begin on by whole weeks. One that lies 10 days back moves twice and gives a wait of
// 4 days.
TimeSpan UntilNextBegin(const DateInfo& date) {
    constexpr int kWeek = 7;
    Date now = ServerTime::Now();
    Date begin = EventDatesHelper::GetBeginTime(now, date.gameEventDuration);
    while (begin < now) begin = begin.AddDays(kWeek);
    return begin - now;
}

}  // namespace

bool WinStreakRunner::TakeEntry(const Json& entry) {
    // The entry is tried on temporary settings, so one that can't be read changes neither the
    // stored copy nor the running event.
    if (*kCachedWinStreak == entry || !WinStreakSettings().SetConfigValues(entry)) return false;
    *kCachedWinStreak = entry;
    kCachedWinStreak.Save();
    return true;
}

std::shared_ptr<StateMachine> WinStreakRunner::MakeMachine() {
    App::Controllers().levelModeController->SetAdditionalEvent(kLevelMode, false);
    // Without a readable configuration there is no machine.
    if (!winStreakSettings.SetConfigValues(*kCachedWinStreak)) return nullptr;
    winStreakModel.RefreshModel();
    return std::make_shared<WinStreakStateMachine>(winStreakSettings, winStreakModel);
}

bool WinStreakRunner::IsLevelPlayed() const {
    return IsRunning() && App::Location() &&
           dynamic_cast<const WinStreak::States::GamePlayState*>(finiteStateMachine->State().get());
}

void WinStreakRunner::OnPause(bool paused) {
    if (!paused || !IsRunning() || !winStreakSettings.Enabled()) return;
    if (App::SaveData().maxDoneLevel.Value() < winStreakSettings.StartLevel()) return;
    std::vector<TimeSpan> waits;
    std::ranges::transform(winStreakSettings.Dates(), std::back_inserter(waits), &UntilNextBegin);
    // The minimum below needs at least one element. Only the nearest begin gets a notification.
    if (waits.empty()) return;
    NotificationCenter::Instance().ScheduleCustomNotifications({{71, std::ranges::min(waits), "squirrel__notif1"}});
}

// Who quits a level that could still be lost loses the streak. One whose goals are met is won, see UnfinishedWin.
void WinStreakRunner::OnQuit() {
    // IsLevelPlayed has made sure that there is a location. A level without a first move costs
    // nothing.
    if (!IsLevelPlayed() || !App::Location()->model->progress->HasBegun()) return;
    LocState state = App::Location()->State();
    if (state != LocState::CompletedMode && state != LocState::Win) winStreakModel.UpdateStreak(false);
}
