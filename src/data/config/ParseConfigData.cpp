/*
 * Splits a configuration reply in two: its entries go into the shared fullConfig, and the block of
 * one platform is copied into the returned object. Settings are read from that copy whenever they
 * are asked for. Entries of features come from fullConfig through static methods, so they need a
 * parsed reply first and change with the next one. Where a reader runs inside ConfigReading, a
 * failure is logged and ends as a default or none.
 */
#include "data/config/ParseConfigData.h"

#include "data/DevicePlatform.h"
#include "data/config/ConfigReading.h"
#include "engine/scene/FrameLoop.h"
#include "foundation/utils/DictionaryUtils.h"

namespace {

// Pointers from Entry() lead into this value, so they must not be kept beyond the next reply or
// reset.
std::optional<Json> fullConfig;

const bool kConfigReset = FrameLoop::OnReset([] { fullConfig.reset(); });

// What `read` makes of the entry; none when there is no such entry or it can't be read.
template <class Record>
std::optional<Record> ReadEntry(const char* key) {
    const Json* entry = ParseConfigData::Entry(key);
    if (!entry) return {};
    // A constructor that throws costs only this entry: One() logs it under the key and gives none.
    return ConfigReading::One(key, *entry, [](const Json& table) { return Record(table); });
}

}  // namespace

std::optional<ParseConfigData> ParseConfigData::ParseJsonAndroid(const Json& reply) {
    return ParseJson(reply, "config_android", false);
}

std::optional<ParseConfigData> ParseConfigData::ParseJsonIos(const Json& reply) {
    return ParseJson(reply, "config_ios", true);
}

std::optional<ParseConfigData> ParseConfigData::ParseForThisDevice(const Json& reply) {
    return DevicePlatform::IsIos() ? ParseJsonIos(reply) : ParseJsonAndroid(reply);
}

std::optional<ParseConfigData> ParseConfigData::ParseJson(const Json& reply, const char* block, bool isIos) {
    const Json* params = FindJson(reply, "params");
    if (!params) return {};
    // Stored before the block is looked for: a reply without the block returns none, yet its
    // feature entries can be read from now on. Params that are no object count as an empty one and
    // still replace the earlier entries; a reply without params leaves those alone.
    fullConfig = params->is_object() ? *params : Json::object();
    const Json* settings = Entry(block);
    if (!settings) return {};
    return ParseConfigData(*settings, isIos);
}

const Json* ParseConfigData::FullConfig() { return fullConfig ? &*fullConfig : nullptr; }

const Json* ParseConfigData::Entry(std::string_view key) {
    const Json* entry = fullConfig ? FindJson(*fullConfig, key) : nullptr;
    return entry && entry->is_object() ? entry : nullptr;
}

template <class T>
T ParseConfigData::GetValue(const char* key, T absent) const {
    // Looked for first, so that an absent key gives the default without a log entry, while a value
    // of a wrong type is logged by One() and then gives the same default. The reader below ignores
    // its argument, because Get() wants the table and the key.
    const Json* value = FindJson(configObject_, key);
    if (!value) return absent;
    auto read = [&](const Json&) { return DictionaryUtils::Get<T>(configObject_, key); };
    return ConfigReading::One(key, *value, read).value_or(std::move(absent));
}

std::vector<std::string> ParseConfigData::GetTexts(const char* key) const {
    // A null becomes an empty text and keeps its place: ["a", null, 7] gives "a", "" and "7". The
    // promoted games rely on this, as their names and ids are matched by position.
    return ConfigReading::Each(key, FindJson(configObject_, key), &ConfigReading::ToText);
}

int ParseConfigData::LevelsVersion() const { return GetValue("levelsVersion", -1); }
int ParseConfigData::Version() const { return GetValue("version", -1); }
bool ParseConfigData::ForceUpdate() const { return GetValue("forceupdate", false); }
bool ParseConfigData::GiveRewardAfterUpdate() const { return GetValue("giveRewardAfterUpdate", true); }
// Without the setting the badge shows on Android but not on iOS.
bool ParseConfigData::ShowNoAdsBadge() const { return GetValue("noAdsBadge", !isIos_); }

std::string ParseConfigData::PpDate() const {
    const Json* date = FindJson(configObject_, "ppDate");
    // The default is the first day of year 1 in the same form as the real dates, so as text it
    // sorts before "20210305".
    return date ? ConfigReading::ToText(*date) : "00010101";
}

OrderedMap<std::string, FSAdsItemData> ParseConfigData::FsAds() const {
    const Json* placements = FindJson(configObject_, "fsAds");
    return placements && placements->is_object() ? FSAdsParser::ParseDict(*placements)
                                                 : OrderedMap<std::string, FSAdsItemData>();
}

std::vector<DefaultBoostersData> ParseConfigData::DefaultBoosters() const {
    return ConfigReading::Each("defaultBoosters", FindJson(configObject_, "defaultBoosters"),
                               [](const Json& entry) { return DefaultBoostersData(entry); });
}

std::vector<std::string> ParseConfigData::PromoGames() const { return GetTexts("promoGames"); }
std::vector<std::string> ParseConfigData::PromoIDs() const { return GetTexts("promoIDs"); }

std::optional<CommunityNotificationsData> ParseConfigData::CommunityNotifications() const {
    const Json* entry = FindJson(configObject_, "communityNotifications");
    if (!entry) return {};
    return ConfigReading::One("communityNotifications", *entry,
                              [](const Json& table) { return CommunityNotificationsData(table); });
}

// A list inside a text.
std::vector<int> ParseConfigData::TestStoreVersions() const {
    std::vector<int> versions;
    std::string text = GetValue<std::string>("testStoreVersions", "");
    // The setting is a text such as "[12,15]", which needs a second parse. Clearing after a
    // failure makes sure that no half-read list gets out.
    if (!text.empty() && !ReadJson(text, versions)) versions.clear();
    return versions;
}

std::optional<RewardedAdConfigData> ParseConfigData::RewardedAds() {
    // Asks for the key itself, since Entry() can't tell an absent entry from one of a wrong type.
    // Absent gives none; present but unreadable gives a record without items, whose Get() finds
    // nothing for any place.
    if (!fullConfig || !fullConfig->contains("rewardedAds")) return {};
    return ReadEntry<RewardedAdConfigData>("rewardedAds").value_or(RewardedAdConfigData());
}

std::optional<IAPSaleData> ParseConfigData::IapSale() { return ReadEntry<IAPSaleData>("AwesomeDealConfig"); }

StarterPacksConfigData ParseConfigData::GetStarterPacksConfigData() {
    return ReadEntry<StarterPacksConfigData>("starterPacksOffers").value_or(StarterPacksConfigData());
}

std::optional<RateUsData> ParseConfigData::GetRateUsData() {
    const Json* entry = Entry("RateUs");
    if (!entry) return {};
    return ConfigReading::One("RateUs", *entry, [](const Json& table) {
        RateUsData data;
        // Once the entry exists, its missing keys read as false and 0, not as the 25 and 20 that
        // the record starts with. A repeatLevel of 0 means that the player is asked once.
        data.enabled = DictionaryUtils::SafeGet(table, "enabled", false);
        data.startLevel = DictionaryUtils::SafeGet(table, "start_level", 0);
        data.repeatLevel = DictionaryUtils::SafeGet(table, "repeat_level", 0);
        return data;
    });
}

FileStorageConfigData ParseConfigData::GetFileStorageConfigData() {
    return ReadEntry<FileStorageConfigData>("FileStorageConfig").value_or(FileStorageConfigData());
}

std::optional<ABFeatureTestingConfig> ParseConfigData::GetABFeatureTestingConfig() {
    constexpr const char* kKey = "ABFeatureTestingConfig";
    // An entry that is absent from a loaded configuration gives a default record. None is left for
    // the other cases: no configuration yet, or an entry that is no object or can't be read.
    if (fullConfig && !fullConfig->contains(kKey)) return ABFeatureTestingConfig();
    return ReadEntry<ABFeatureTestingConfig>(kKey);
}
