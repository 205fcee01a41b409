/*
 * Turns an entry of the remote configuration into KitchenData and keeps a copy of it as JSON in
 * the Store. ParseData replaces the settings and saves them at once; Load brings the saved copy
 * back, or the defaults when nothing was saved. Occurrence works out from the dates which window
 * is open at the moment.
 */
#include "events/kitchen/KitchenSettings.h"

#include <algorithm>
#include <tuple>
#include <utility>

#include "backend/ServerTime.h"
#include "data/BoosterData.h"
#include "data/config/ConfigReading.h"
#include "engine/base/Log.h"
#include "engine/base/Store.h"
#include "foundation/utils/DictionaryUtils.h"

namespace {

constexpr const char* kSavedConfig = "Kitchen.Config";

template <class T>
T Get(const Json& entry, std::string_view key) {
    return DictionaryUtils::Get<T>(entry, key);
}

template <class Enum>
Enum GetName(const Json& entry, std::string_view key) {
    return ConfigReading::ToEnum<Enum>(Get<std::string>(entry, key));
}

// A date that can't be read costs a warning, not the entry: the occurrence stays in the list at
// Date::Min() with its own duration.
DateInfo ReadOnce(const Json& entry, const std::string& eventName) {
    auto begin = ConfigReading::ToDate(Get<std::string>(entry, "Date"));
    if (!begin) Log::Warning("Not correct date format in {} event", eventName);
    return DateInfo::Once(begin.value_or(Date::Min()), Get<double>(entry, "Duration"));
}

DateInfo ReadRepeated(const Json& entry, RepeatType repeat) {
    Json begin = Get<Json>(Get<Json>(entry, "GameEventDuration"), "TimeBegin");
    GameEventDurationTime time{.day = Get<uint32_t>(begin, "Day"),
                               .hour = Get<uint32_t>(begin, "Hour"),
                               .minute = Get<uint32_t>(begin, "Minute")};
    // "Week" is asked for only with monthly repetition; with the others the field keeps its
    // default.
    if (repeat == RepeatType::Monthly) time.week = Get<uint32_t>(begin, "Week");
    return DateInfo::Repeated(time, Get<double>(entry, "Duration"));
}

Award ReadAward(const Json& entry) {
    Award award{.type = GetName<ItemType>(entry, "Type"), .count = Get<int>(entry, "Count"), .source = "Kitchen"};
    auto count = Get<std::string>(entry, "LocalizedCount");
    // An empty text leaves localizedCount unset. Were it stored, value_or would find a value and
    // show nothing instead of the number.
    if (!count.empty()) award.localizedCount = count;
    return award;
}

// The configuration has to say everything.
KitchenData ReadEntry(const Json& entry) {
    // An unreadable StartDate stays without a value, unlike one in "Dates", which falls back to
    // Date::Min(). Dates and awards are filled in below.
    KitchenData data{.eventName = Get<std::string>(entry, "EventName"),
                     .enabled = Get<bool>(entry, "Enabled"),
                     .eventLevelBegin = Get<int>(entry, "EventLevelBegin"),
                     .startDate = ConfigReading::ToDate(Get<std::string>(entry, "StartDate")),
                     .repeat = GetName<RepeatType>(entry, "Repeat"),
                     .refillTriesDuration = Get<double>(entry, "RefillTriesDuration"),
                     .tutorialEnabled = Get<bool>(entry, "TutorialEnabled"),
                     .disabledTimeBeforeEnd = Get<double>(entry, "DisabledTimeBeforeEnd")};
    // The repetition decides the shape of each date, so it has to be read before them: None takes
    // a "Date" text, the others a day, hour and minute under "GameEventDuration".
    for (const Json& date : Get<std::vector<Json>>(entry, "Dates"))
        data.dates.push_back(data.repeat == RepeatType::None ? ReadOnce(date, data.eventName)
                                                             : ReadRepeated(date, data.repeat));
    // Besides giving the order that the field promises, sorting lets operator== compare the dates
    // pair by pair, however the entry listed them.
    std::sort(data.dates.begin(), data.dates.end());
    for (const Json& award : Get<std::vector<Json>>(entry, "Awards")) data.awards.push_back(ReadAward(award));
    BoosterData::KeepThoseForPlayers(data.awards);
    return data;
}

// Ties references without copying, so the result mustn't outlive the data. A new field has to be
// added here too, or a change in it goes unnoticed. The dates are missing because they are
// compared through IsSame.
auto Compared(const KitchenData& data) {
    return std::tie(data.enabled, data.eventLevelBegin, data.startDate, data.repeat, data.awards,
                    data.refillTriesDuration, data.tutorialEnabled, data.disabledTimeBeforeEnd);
}

bool IsSame(const DateInfo& one, const DateInfo& other) {
    return one.date == other.date && one.duration == other.duration &&
           one.gameEventDuration.timeBegin == other.gameEventDuration.timeBegin;
}

}  // namespace

bool KitchenData::operator==(const KitchenData& other) const {
    return Compared(*this) == Compared(other) && std::ranges::equal(dates, other.dates, &IsSame);
}

// Worked out anew at each call from the server's clock, so a caller sees the end of a window just
// by asking again. Empty when no date is active.
std::optional<EventDatesHelper::Window> KitchenData::Occurrence() const {
    const DateInfo* active = EventDatesHelper::FindActive(dates, repeat);
    if (!active) return {};
    return EventDatesHelper::GetOpenWindow(*active, repeat, ServerTime::Now());
}

void KitchenSettings::Load() {
    if (!Store::Has(kSavedConfig)) {
        Log::Info("[KitchenSettings] Load default config");
        data_ = KitchenData();
        return;
    }
    std::string json = Store::GetText(kSavedConfig);
    Log::Info("[KitchenSettings] Load config from prefs, json: {}", json);
    // Read into a separate object, so that a text which fails halfway leaves data_ as it was:
    // without a value, if nothing has filled it yet.
    KitchenData saved;
    std::string problem;
    if (ReadJson(json, saved, &problem))
        data_ = std::move(saved);
    else
        Log::Error("[KitchenSettings] Can't get saving config, error: {}", problem);
}

bool KitchenSettings::ParseData(const Json* entry) {
    if (!entry) return false;
    // ReadEntry finishes before data_ is assigned; that order keeps the old settings when it
    // throws.
    data_ = ReadEntry(*entry);
    Save();
    return true;
}

// Needs a value in data_, which ParseData has just assigned.
void KitchenSettings::Save() const {
    std::string json = WriteJson(*data_);
    Log::Info("[KitchenSettings] Save new config, json: {}", JsonText(json));
    Store::SetText(kSavedConfig, json);
    Store::FlushSoon();
}
