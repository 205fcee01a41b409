#include "events/decoration/DecorationEventSettings.h"

#include <algorithm>
#include <utility>

#include "app/App.h"
#include "backend/ServerTime.h"
#include "data/LocalSaveData.h"
#include "data/config/ConfigReading.h"
#include "engine/base/Log.h"

namespace {

// As it is stored: with a fraction the end that is reckoned from it would be another one after a restart, and a
// finished event would come back.
Date WholeSeconds(const Date& date) { return date - TimeSpan(date.Ticks() % TimeSpan::kTicksPerSecond); }

}  // namespace

DecorationEventSettings::DecorationEventSettings(const std::string& configName)
    : endEventShowed_(configName + ".EndDatesEvent"),
      eventStartedDate_(configName + ".EventStartedDate", Date::Min()),
      endDateAfterAllUpdates_(configName + ".EndDateAfterAllUpdates", Date::Min()) {}

bool DecorationEventSettings::CanRead(const Json& entry) {
    Config config;
    return entry.is_object() && FromJson(entry, config);
}

// Dates that can't be read switch the event off.
bool DecorationEventSettings::SetConfigValues(const Json& entry) {
    Config config;
    std::string problem;
    if (!entry.is_object() || !FromJson(entry, config, &problem)) {
        if (!problem.empty()) Log::Error("[DecorationEventSettings] {}", problem);
        return false;
    }
    auto start = ConfigReading::ToDate(config.startDate);
    auto end = ConfigReading::ToDate(config.endDate);
    config.enabled = config.enabled && start && end;
    startDate_ = start.value_or(Date::Min());
    endDate_ = end.value_or(Date::Min());
    config_ = std::move(config);
    return true;
}

Date DecorationEventSettings::EndDate() const {
    if (endDateAfterAllUpdates_.Value() != Date::Min()) return endDateAfterAllUpdates_.Value();
    return std::max(endDate_,
                    eventStartedDate_.Value() + TimeSpan::FromHours(static_cast<double>(config_.minDuration)));
}

bool DecorationEventSettings::IsOpen() const {
    Date now = ServerTime::Now();
    return config_.enabled && startDate_ <= now && now < EndDate() && !HasSeenFinishEventDialog();
}

bool DecorationEventSettings::CanTakePart() const {
    return App::SaveData().maxDoneLevel.Value() >= LevelBegin() && IsOpen();
}

bool DecorationEventSettings::LastEventWasPlayed() const {
    return startDate_ <= eventStartedDate_.Value() && eventStartedDate_.Value() <= EndDate();
}

void DecorationEventSettings::SetEventStartedDate(const Date& eventStart) {
    if (eventStartedDate_.Value() >= startDate_ || eventStart < startDate_ || eventStart > endDate_) return;
    eventStartedDate_.SetValue(WholeSeconds(eventStart));
}

void DecorationEventSettings::SetEndDateAfterAllUpdates(const Date& now) {
    endDateAfterAllUpdates_.SetValue(WholeSeconds(now + TimeSpan::FromHours(endTimeAfterAllUpgrades)));
}

void DecorationEventSettings::SetFinishEvent() {
    endDateAfterAllUpdates_.SetValue(Date::Min());
    endEventShowed_.Add(EndDate());
}
