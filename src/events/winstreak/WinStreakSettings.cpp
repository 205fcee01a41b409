/*
 * Reads the streak's configuration and answers which step a streak has reached and whether the
 * event is open. Read builds a whole Config or throws, and SetConfigValues takes it over only if
 * that worked. The lookups then work on that one copy.
 */
#include "events/winstreak/WinStreakSettings.h"

#include <algorithm>
#include <string>
#include <utility>

#include "app/App.h"
#include "board/config/ElementTypeMap.h"
#include "data/LocalSaveData.h"
#include "data/config/ConfigReading.h"
#include "engine/base/Error.h"
#include "engine/base/Log.h"
#include "events/EventDatesHelper.h"
#include "foundation/utils/DictionaryUtils.h"

namespace {

using StreakBoosters = WinStreakSettings::StreakBoosters;

// Only the begin and the duration are kept, as a repeated window; a date without a begin is
// refused.
DateInfo ReadDate(const Json& entry) {
    DateInfo date;
    std::string problem;
    if (!FromJson(entry, date, &problem)) throw Error(problem);
    if (!date.gameEventDuration.timeBegin) throw Error("A window has no beginning.");
    return DateInfo::Repeated(*date.gameEventDuration.timeBegin, date.duration);
}

// Only bombs can be put on a board.
StreakBoosters ReadStep(const Json& entry) {
    StreakBoosters step{.streakLevel = DictionaryUtils::Get<int>(entry, "StreakLevel"), .boosters = {}};
    for (const Json& name : DictionaryUtils::Get<std::vector<Json>>(entry, "Boosters")) {
        // An unknown name becomes ElementType::Null. What isn't a bomb is left out with a warning,
        // but the step itself stays, even with no boosters.
        ElementType type = WinStreakSettings::ElementNameToType(name.is_string() ? name.get<std::string>() : "");
        if (ElementTypeMap::IsBomb(type))
            step.boosters.push_back(type);
        else
            Log::Warning("The win streak can't bring {}.", JsonText(name));
    }
    return step;
}

// A list, or a text that holds one.
Json ReadSteps(const Json& entry) {
    Json steps = DictionaryUtils::Get<Json>(entry, "streakBoosters");
    if (!steps.is_string()) return steps;
    std::string problem;
    auto list = ParseJson(steps.get<std::string>(), &problem);
    return list ? *list : throw Error(problem);
}

}  // namespace

WinStreakSettings::Config WinStreakSettings::Read(const Json& entry) {
    Config config{.enabled = DictionaryUtils::Get<bool>(entry, "enabled"),
                  .startLevel = DictionaryUtils::Get<int>(entry, "startLevel"),
                  .dates = {},
                  .streakBoosters = {}};
    for (const Json& date : DictionaryUtils::Get<std::vector<Json>>(entry, "dates"))
        config.dates.push_back(ReadDate(date));
    // Only the dates are sorted. The steps keep the order of the entry, on which
    // GetStreakBoostersIndex and WinStreakDialog depend.
    std::ranges::sort(config.dates, std::less());
    for (const Json& step : ReadSteps(entry)) config.streakBoosters.push_back(ReadStep(step));
    // WinStreakDialog takes the last step without a check, so an empty list must not get through.
    if (config.streakBoosters.empty()) throw Error("The win streak brings nothing.");
    return config;
}

bool WinStreakSettings::SetConfigValues(const Json& entry) {
    if (!entry.is_object()) return false;
    auto config = ConfigReading::One("EventWinStreak", entry, &Read);
    // Replaced only after a full read, so a bad entry leaves the former configuration in place.
    if (config) config_ = std::move(*config);
    return config.has_value();
}

// The last one that the streak has reached, in the order of the configuration.
int WinStreakSettings::GetStreakBoostersIndex(int streakLevel) const {
    const auto& steps = config_.streakBoosters;
    auto isReached = [streakLevel](const StreakBoosters& step) { return step.streakLevel <= streakLevel; };
    // The search runs from the back, and base() points one past the step found. With steps at 1, 3
    // and 5, a streak of 4 finds index 1: base() is at 2, less 1. When none is reached base() is
    // the beginning, which gives -1.
    return static_cast<int>(std::find_if(steps.rbegin(), steps.rend(), isReached).base() - steps.begin()) - 1;
}

// The pointer leads into config_ and holds until SetConfigValues replaces it. Streaks on the same
// step get the same address.
const std::vector<ElementType>* WinStreakSettings::GetStreakBoosters(int streakLevel) const {
    int index = GetStreakBoostersIndex(streakLevel);
    return index < 0 ? nullptr : &config_.streakBoosters[static_cast<size_t>(index)].boosters;
}

ElementType WinStreakSettings::ElementNameToType(std::string_view name) {
    return ParseEnum<ElementType>(name).value_or(ElementType::Null);
}

const DateInfo* WinStreakSettings::Active() const {
    return EventDatesHelper::FindActive(config_.dates, RepeatType::Weekly);
}

bool WinStreakSettings::CanTakePart() const {
    return config_.enabled && App::SaveData().maxDoneLevel.Value() >= config_.startLevel && IsOpen();
}

TimeSpan WinStreakSettings::TimeLeft() const {
    const DateInfo* active = Active();
    // With no active window the time left is zero, so timers can ask at any moment.
    return active ? EventDatesHelper::GetLeftEventTime(active->gameEventDuration) : TimeSpan();
}
