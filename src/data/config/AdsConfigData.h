#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/base/Json.h"
#include "engine/base/OrderedMap.h"

// When a full-screen advertisement may come at one moment of the game, and whose.
struct FSAdsItemData {
    explicit FSAdsItemData(const Json& table);

    int interval;     // seconds since the last one
    bool notOnFirst;  // none while the game runs for the first time
    std::vector<std::vector<std::string>> networks;

    std::vector<std::string> NetworksList() const;  // of all groups
    bool IsCrossPromo() const;                      // another game of ours
    bool HasEnhance() const;                        // one of the advertisers'
    std::string ToString() const;
};

class FSAdsParser {
public:
    static OrderedMap<std::string, FSAdsItemData> ParseDict(const Json& table);
};

// The moments of full-screen advertisements; what the configuration doesn't name shows none.
class AdsConfigData {
public:
    std::optional<FSAdsItemData> completeLevelAdsData;
    std::optional<FSAdsItemData> gameoverAdsData;
    std::optional<FSAdsItemData> activateAdsData;
    std::optional<FSAdsItemData> dailyBonusAdsData;

    void SetAdsData(const OrderedMap<std::string, FSAdsItemData>& placements);
};
