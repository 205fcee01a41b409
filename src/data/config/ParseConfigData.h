#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "data/abtests/ABFeatureTestingConfig.h"
#include "data/config/AdsConfigData.h"
#include "data/config/CommunityNotificationsData.h"
#include "data/config/DefaultBoostersData.h"
#include "data/config/FileStorageConfigData.h"
#include "data/config/IAPSaleData.h"
#include "data/config/RateUsData.h"
#include "data/config/RewardedAdConfigData.h"
#include "data/config/StarterPacksConfigData.h"
#include "engine/base/Json.h"
#include "engine/base/OrderedMap.h"

// The remote configuration: {"params": {...}} with a block of settings for each platform ("config_android",
// "config_ios") and, beside these, an entry for each feature. What is absent or of a wrong type reads as its default.
class ParseConfigData {
public:
    // None when the reply isn't a configuration or lacks the block.
    static std::optional<ParseConfigData> ParseJsonAndroid(const Json& reply);
    static std::optional<ParseConfigData> ParseJsonIos(const Json& reply);
    static std::optional<ParseConfigData> ParseForThisDevice(const Json& reply);

    // All entries of the last reply that had any; none before that.
    static const Json* FullConfig();
    static const Json* Entry(std::string_view key);  // none when it's absent or no object

    // Settings of the platform
    int LevelsVersion() const;  // -1: none to fetch
    int Version() const;        // of the newest game; -1 when unknown
    bool ForceUpdate() const;
    bool GiveRewardAfterUpdate() const;
    bool ShowNoAdsBadge() const;
    std::string PpDate() const;  // of the privacy policy, "20210305"
    OrderedMap<std::string, FSAdsItemData> FsAds() const;
    std::vector<DefaultBoostersData> DefaultBoosters() const;
    std::vector<std::string> PromoGames() const;  // our other games, and in the same order their ids in the store
    std::vector<std::string> PromoIDs() const;
    std::optional<CommunityNotificationsData> CommunityNotifications() const;
    std::vector<int> TestStoreVersions() const;  // of the game, which see the shop as testers do

    // Entries of features. Those of live events are read by the events.
    static std::optional<RewardedAdConfigData> RewardedAds();
    static std::optional<IAPSaleData> IapSale();
    static StarterPacksConfigData GetStarterPacksConfigData();
    static std::optional<RateUsData> GetRateUsData();
    static FileStorageConfigData GetFileStorageConfigData();
    static std::optional<ABFeatureTestingConfig> GetABFeatureTestingConfig();  // none: it can't be read

private:
    ParseConfigData(Json block, bool isIos) : configObject_(std::move(block)), isIos_(isIos) {}
    static std::optional<ParseConfigData> ParseJson(const Json& reply, const char* block, bool isIos);
    template <class T>
    T GetValue(const char* key, T absent) const;
    std::vector<std::string> GetTexts(const char* key) const;

    Json configObject_;
    bool isIos_;
};
