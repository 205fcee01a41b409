/*
 * Turns the configuration's table of full-screen advertisements into four optional placements.
 * ParseDict makes an item of each entry and leaves out those that give none; SetAdsData then picks
 * four of them by name. The networks stay in their groups, and the questions about them are worked
 * out from there at each call.
 */
#include "data/config/AdsConfigData.h"

#include <fmt/format.h>

#include <algorithm>

#include "app/AppPart.h"
#include "data/config/ConfigReading.h"
#include "foundation/utils/DictionaryUtils.h"

APP_PART(AdsConfigData);

namespace {

std::vector<std::string> ReadGroup(const Json& group) {
    // The error leaves the constructor of FSAdsItemData, so one bad group means there is no item
    // at all, not an item with fewer groups.
    if (!group.is_array()) throw Error("a group of networks is a list");
    return ConfigReading::Each("networks", &group, &ConfigReading::ToText);
}

std::optional<FSAdsItemData> Placement(const OrderedMap<std::string, FSAdsItemData>& placements, const char* name) {
    const FSAdsItemData* item = placements.Find(name);
    // A copy, so the placement doesn't depend on the table it came from.
    return item ? std::optional(*item) : std::nullopt;
}

std::string Describe(const std::optional<FSAdsItemData>& item) { return item ? item->ToString() : ""; }

}  // namespace

FSAdsItemData::FSAdsItemData(const Json& table)
    : interval(DictionaryUtils::Get<int>(table, "interval")),
      notOnFirst(DictionaryUtils::SafeGet(table, "notonfirst", false)) {
    for (const Json& group : DictionaryUtils::Get<std::vector<Json>>(table, "networks"))
        networks.push_back(ReadGroup(group));
}

std::vector<std::string> FSAdsItemData::NetworksList() const {
    std::vector<std::string> all;
    // Keeps the order of the groups: [["a", "b"], ["en"]] becomes a, b, en.
    for (const auto& group : networks) all.insert(all.end(), group.begin(), group.end());
    return all;
}

// Exactly one group with nothing in it, [[]]. An empty list of groups, [], doesn't count.
bool FSAdsItemData::IsCrossPromo() const { return networks.size() == 1 && networks[0].empty(); }

bool FSAdsItemData::HasEnhance() const { return std::ranges::count(NetworksList(), "en") > 0; }

std::string FSAdsItemData::ToString() const {
    auto word = [](bool value) { return value ? "True" : "False"; };
    return fmt::format("Interval: {}  HasEnhance: {}  IsCrossPromo: {}", interval, word(HasEnhance()),
                       word(IsCrossPromo()));
}

OrderedMap<std::string, FSAdsItemData> FSAdsParser::ParseDict(const Json& table) {
    OrderedMap<std::string, FSAdsItemData> items;
    for (const auto& [name, value] : table.items())
        if (auto item = ConfigReading::One(name, value, [](const Json& entry) { return FSAdsItemData(entry); }))
            items.Add(name, *item);
    return items;
}

// Each placement is set anew, so one that the table no longer names becomes none and nothing
// remains of an earlier configuration.
void AdsConfigData::SetAdsData(const OrderedMap<std::string, FSAdsItemData>& placements) {
    completeLevelAdsData = Placement(placements, "interlevel");
    gameoverAdsData = Placement(placements, "gameover");
    activateAdsData = Placement(placements, "activate");
    dailyBonusAdsData = Placement(placements, "dailybonus");
    Log::Info("gameover: {}", Describe(gameoverAdsData));
    Log::Info("interlevel: {}", Describe(completeLevelAdsData));
}
