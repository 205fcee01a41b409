/*
 * Turns the table of rewarded videos into one item for each place and tells which offer applies
 * there. An item that can't be read is left out, so Get() gives none for its place.
 */
#include "data/config/RewardedAdConfigData.h"

#include <array>

#include "app/App.h"
#include "data/AppData.h"
#include "data/abtests/ABTestingModel.h"
#include "data/config/ConfigReading.h"
#include "foundation/utils/DictionaryUtils.h"

namespace {

constexpr int kPredefeatRewardTest = 2;

// The position of a name is the number of its RewardedAd value, so both must keep the same order:
// "moreLives_decor" stands at 6, as DecorMoreLives does.
constexpr std::array<std::string_view, 9> kNames = {"Default",         "levelMap",          "moreLives",
                                                    "preDefeat",       "levelComplete",     "mapTasks",
                                                    "moreLives_decor", "moreLives_kitchen", "daily_bonus"};

}  // namespace

RewardedAdConfigData::RewardedAdConfigData(const Json& table) {
    for (const auto& [name, value] : table.items()) {
        auto item = ConfigReading::One("rewardedAds." + name, value, [&name](const Json& entry) {
            return RewardedAdItemData{.name = name,
                                      .startLevel = DictionaryUtils::Get<int>(entry, "startLevel"),
                                      .maxCount = DictionaryUtils::Get<int>(entry, "count"),
                                      .reward = DictionaryUtils::Get<int>(entry, "reward")};
        });
        // Unknown names share the slot of Default, where the last one read stays.
        if (item) items_[GetEnumValue(name)] = *item;
    }
}

std::optional<RewardedAdItemData> RewardedAdConfigData::Get(RewardedAd kind) const {
    const RewardedAdItemData* item = items_.Find(kind);
    if (!item) return {};
    // Places other than PreDefeat count as group 1, which gets the configured numbers.
    int group = kind == RewardedAd::PreDefeat ? App::Models().abTesting->GetABGroup(kPredefeatRewardTest) : 1;
    if (group == 1) return *item;
    // Group 2 gets fixed numbers whatever the configuration says, but only if it lists the place
    // at all, as the lookup comes first.
    if (group == 2) return RewardedAdItemData{.name = item->name, .startLevel = 0, .maxCount = 2, .reward = 50};
    Log::Warning("Trying to get option in wrong index: {}", group - 1);
    return {};
}

RewardedAd RewardedAdConfigData::GetEnumValue(std::string_view name) {
    for (size_t i = 0; i < kNames.size(); ++i)
        if (kNames[i] == name) return static_cast<RewardedAd>(i);
    return RewardedAd::Default;
}
