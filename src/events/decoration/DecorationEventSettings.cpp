/*
 * Works out when an edition of the event runs for one player, from the configured dates and from
 * saved ones kept under the configuration's name. SetConfigValues() supplies the first kind, and
 * until it succeeds the event is off. EndDate() joins both kinds, and the checks for being open,
 * played or finished rest on it, so a change to its result also changes which finish is
 * recognised. Date::Min() stands for a saved date that isn't set.
 */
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

DecorationEventSettings::DecorationEventSettings(const std::string& configName, int64_t idOfProgress)
    : endEventShowed_(configName + ".EndDatesEvent"),
      eventStartedDate_(configName + ".EventStartedDate", Date::Min()),
      endDateAfterAllUpdates_(configName + ".EndDateAfterAllUpdates", Date::Min()),
      idOfProgress_(configName + ".IdOfProgress", idOfProgress),
      finishedDate_(configName + ".FinishedDate", Date::Min()) {}

bool DecorationEventSettings::CanRead(const Json& entry) {
    Config config;
    return entry.is_object() && FromJson(entry, config);
}

// Dates that can't be read switch the event off.
bool DecorationEventSettings::SetConfigValues(const Json& entry) {
    // Reads into a local first, so that a failure leaves the values in use untouched.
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
    if (HasProgress() && endDateAfterAllUpdates_.Value() != Date::Min()) return endDateAfterAllUpdates_.Value();
    // Who joins late gets the full minDuration: with an end on the 10th at 12:00, 48 hours and a
    // start on the 9th at 12:00, it ends on the 11th at 12:00. Without a start the sum lies just
    // after Date::Min(), so endDate_ wins.
    return std::max(endDate_, StartedDate() + TimeSpan::FromHours(static_cast<double>(config_.minDuration)));
}

Date DecorationEventSettings::StartedDate() const {
    const Date& started = eventStartedDate_.Value();
    return ServerTime::IsWrongStart(started) ? Date::Min() : started;
}

bool DecorationEventSettings::IsOpen() const {
    Date now = ServerTime::Now();
    return config_.enabled && startDate_ <= now && now < EndDate() && !HasSeenFinishEventDialog();
}

bool DecorationEventSettings::IsForPlayer() const {
    return config_.enabled && App::SaveData().maxDoneLevel.Value() >= LevelBegin();
}

bool DecorationEventSettings::LastEventWasPlayed() const {
    Date started = StartedDate();
    return started != Date::Min() && startDate_ <= started && started <= EndDate();
}

bool DecorationEventSettings::HasSeenFinishEventDialog() const {
    return !ServerTime::IsWrongStart(finishedDate_.Value()) && endEventShowed_.Contains(EndDate());
}

bool DecorationEventSettings::HasProgress() const {
    const Date& finished = finishedDate_.Value();
    return idOfProgress_.Value() == config_.id && (finished == Date::Min() || ServerTime::IsWrongStart(finished));
}

void DecorationEventSettings::BeginProgress() {
    idOfProgress_.SetValue(config_.id);
    finishedDate_.SetValue(Date::Min());
    endDateAfterAllUpdates_.SetValue(Date::Min());
}

void DecorationEventSettings::BeginAnew() {
    BeginProgress();
    eventStartedDate_.SetValue(Date::Min());
    endEventShowed_.Clear();
}

void DecorationEventSettings::SetEventStartedDate(const Date& eventStart) {
    // Keeps a start already recorded in this edition and refuses one outside the configured dates,
    // both of which are allowed themselves.
    if (StartedDate() >= startDate_ || eventStart < startDate_ || eventStart > endDate_) return;
    eventStartedDate_.SetValue(WholeSeconds(eventStart));
}

void DecorationEventSettings::SetEndDateAfterAllUpdates(const Date& now) {
    endDateAfterAllUpdates_.SetValue(WholeSeconds(now + TimeSpan::FromHours(endTimeAfterAllUpgrades)));
}

void DecorationEventSettings::SetFinishEvent() {
    // The shortened end has to go first: EndDate() then gives the regular end, which is also what
    // it gives once HasProgress() is false. Listing the shortened one would leave
    // HasSeenFinishEventDialog() looking for a date that isn't in the list.
    endDateAfterAllUpdates_.SetValue(Date::Min());
    endEventShowed_.Add(EndDate());
    finishedDate_.SetValue(WholeSeconds(ServerTime::Now()));
}
