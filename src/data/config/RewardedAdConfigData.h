#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "engine/base/Json.h"
#include "engine/base/OrderedMap.h"

// Where the game offers a video with a reward. The numbers are stored.
enum class RewardedAd {
    Default = 0,
    LevelMap = 1,
    MoreLives = 2,
    PreDefeat = 3,
    LevelComplete = 4,
    MapTasks = 5,
    DecorMoreLives = 6,
    KitchenMoreLives = 7,
    DailyBonus = 8,
};

struct RewardedAdItemData {
    std::string name;
    int startLevel = 0;
    int maxCount = 0;  // a day
    int reward = 0;
};

// The videos that are offered at all.
class RewardedAdConfigData {
public:
    RewardedAdConfigData() = default;
    explicit RewardedAdConfigData(const Json& table);

    std::optional<RewardedAdItemData> Get(RewardedAd kind) const;

    // By the name in the configuration; Default for any other.
    static RewardedAd GetEnumValue(std::string_view name);

private:
    OrderedMap<RewardedAd, RewardedAdItemData> items_;
};
