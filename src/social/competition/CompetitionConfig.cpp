/*
 * Reads the backend's list of competition events and tells by the server's time which one runs or
 * comes next. Read drops unusable rows, repeated ids and events that need a newer build. Save
 * stores the reply's text, not the parsed events, so LoadLocal goes through Read again and the
 * build then running decides anew which events it can show.
 */
#include "social/competition/CompetitionConfig.h"

#include <algorithm>

#include "backend/ServerTime.h"
#include "data/DevicePlatform.h"
#include "data/config/CashedParseEventConfig.h"
#include "engine/base/Log.h"
#include "engine/base/Store.h"
#include "foundation/build/BuildConfig.h"

namespace {

constexpr int kLastPrizePlace = 10;
constexpr int kTiers = 4;

// {"__type": "Date", "iso": "..."}, or the text of that.
std::optional<Date> ReadDate(const Json& row, const char* key) {
    const Json* date = FindJson(row, key);
    if (!date) return {};
    std::string ignored;
    // Both forms come down to the same object here; text that isn't JSON gives no date.
    std::optional<Json> parsed = date->is_string() ? ParseJson(date->get<std::string>(), &ignored) : *date;
    const Json* iso = parsed ? FindJson(*parsed, "iso") : nullptr;
    auto read = iso && iso->is_string() ? Date::ParseIso(iso->get<std::string>()) : std::nullopt;
    if (!read) return {};
    return read->ToUtc();
}

int MinVersion(const CompetitionConfig::Data& data) {
    return DevicePlatform::IsIos() ? data.iosMinVersion : data.androidMinVersion;
}

// The first one that is still to come; the first date of all for none.
Date NextOf(const std::vector<CompetitionConfig::Data>& events, Date CompetitionConfig::Data::* date) {
    Date now = ServerTime::UtcNow();
    // Date::Min() means none found yet. With now at 5 and dates 3, 9 and 7, the 3 is past, 9 is
    // taken first, and then 7 replaces it.
    Date next = Date::Min();
    for (const auto& event : events)
        if (event.*date > now && (next == Date::Min() || event.*date < next)) next = event.*date;
    return next;
}

}  // namespace

const CompetitionConfig::Config::LeagueData* CompetitionConfig::Config::League(int league) const {
    auto found = std::ranges::find(leagues, league, &LeagueData::league);
    return found == leagues.end() ? nullptr : &*found;
}

void CompetitionConfig::Config::Save() const { CashedParseEventConfig<Config>::SaveLocally(*this); }
void CompetitionConfig::Config::Clear() { Store::Delete(kCacheKey); }
std::optional<CompetitionConfig::Config> CompetitionConfig::Config::LoadSaved() {
    return CashedParseEventConfig<Config>::LoadLocalCachedData();
}

std::optional<CompetitionConfig::Data> CompetitionConfig::Data::Read(const Json& row, std::string* error) {
    Data data;
    if (!FromJson(row, data, error)) return {};
    auto start = ReadDate(row, "startAt");
    auto end = ReadDate(row, "endAt");
    // FromJson leaves a missing eventId or element at 0, which looks like a value, so their
    // presence is checked in the row itself.
    if (!FindJson(row, "eventId") || !FindJson(row, "element") || !start || !end) {
        *error = "an event needs eventId, element, startAt and endAt";
        return {};
    }
    data.startDate = *start;
    data.endDate = *end;
    return data;
}

const CompetitionConfig::Reward* CompetitionConfig::Data::RewardFor(int league, int index) const {
    auto found = std::ranges::find(rewards, league, &LeagueReward::league);
    if (found == rewards.end() || index < 0 || index >= kLastPrizePlace) return nullptr;
    // Index 0, 1 and 2 have tiers of their own, and 3 to 9 share the last: index 6, the 7th place,
    // takes tier 3. A league with fewer rewards listed gives none for the tiers it lacks.
    auto tier = static_cast<size_t>(std::min(index, kTiers - 1));
    return tier < found->rewards.size() ? &found->rewards[tier] : nullptr;
}

// Without an array of results the whole reply fails, while a bad row costs only itself. Of rows
// with the same eventId the first one stays.
std::optional<CompetitionConfig> CompetitionConfig::Read(const Json& reply) {
    const Json* rows = FindJson(reply, "results");
    if (!rows || !rows->is_array()) return {};
    CompetitionConfig config;
    config.text_ = JsonText(reply);
    for (const Json& row : *rows) {
        std::string error;
        auto data = Data::Read(row, &error);
        if (!data)
            Log::Warning("An event of the competition is left out: {}", error);
        else if (!config.Item(data->eventId))
            config.configs_.push_back(std::move(*data));
    }
    int version = BuildConfig::Instance().VersionInt();
    // The minimum itself is enough: a build 120 keeps an event that asks for 120 and loses one
    // that asks for 121.
    std::erase_if(config.configs_, [version](const Data& data) { return MinVersion(data) > version; });
    return config;
}

std::optional<CompetitionConfig> CompetitionConfig::LoadLocal() {
    std::string text = Store::GetText(kCacheKey);
    auto reply = text.empty() ? std::nullopt : ParseJson(text);
    return reply ? Read(*reply) : std::nullopt;
}

void CompetitionConfig::Clear() { Store::Delete(kCacheKey); }

void CompetitionConfig::Save() const {
    Store::SetText(kCacheKey, text_);
    Store::FlushSoon();
}

// The pointer leads into configs_, so it must not outlive this config or a change of it.
const CompetitionConfig::Data* CompetitionConfig::Item(int eventId) const {
    auto found = std::ranges::find(configs_, eventId, &Data::eventId);
    return found == configs_.end() ? nullptr : &*found;
}

const CompetitionConfig::Data* CompetitionConfig::ActiveData() const {
    auto found = std::ranges::find_if(configs_, [now = ServerTime::UtcNow()](const Data& d) { return d.RunsAt(now); });
    return found == configs_.end() ? nullptr : &*found;
}

Date CompetitionConfig::NextStart() const { return NextOf(configs_, &Data::startDate); }

// When no event runs, an end still to come belongs to an event that hasn't started, so this is the
// earliest end among those.
Date CompetitionConfig::NearestEnd() const {
    const Data* active = ActiveData();
    return active ? active->endDate : NextOf(configs_, &Data::endDate);
}
