#pragma once

#include <functional>
#include <memory>
#include <string>

#include "engine/base/OrderedMap.h"
#include "foundation/types/BaseController.h"
#include "foundation/types/StatisticLogLocations.h"

class Analytics;
class AttributionProvider;

// What a player has paid for.
struct LoggedPurchase {
    std::string productId;
    double price = 0;  // in our catalogue
    StatisticLogLocations location = StatisticLogLocations::NONE;
    std::string isoCurrencyCode;  // as the store has charged it
    double localizedPrice = 0;
};

// What players do, for the services that we learn it from. GameEconomy and CompleteTask write rows for the backend.
class StatisticController : public BaseController {
public:
    StatisticController();
    ~StatisticController() override;

    std::function<int()> getLevelMode;  // LevelModeController's
    int LevelMode() const { return getLevelMode ? getLevelMode() : 0; }

    void Init();            // once; what is logged before is lost
    void StartAnalytics();  // when the player's data is there

    void LogEvent(const std::string& key, const OrderedMap<std::string, std::string>& parameters = {});
    void LogRewardedAdSuccess() { LogEvent("rewarded_ad"); }
    void LogPaidUser() { LogEvent("paying_user"); }
    void LogDiamondsSpent() { LogEvent("diamonds_spent"); }
    void LogBoosterSpent() { LogEvent("booster_used"); }
    void LogUp(int levelNum);             // the highest finished level is a new one
    void LogLevelComplete(int levelNum);  // won, perhaps not for the first time
    void LogCompetition(int score, int rank, int league);
    void LogPurchase(const LoggedPurchase& purchase);

    // Another game of ours, by its id in the store.
    void LogImpression(const std::string& promoAppId);
    void CrossPromoTrackAndOpenStore(const std::string& promoAppId);

private:
    void StartAttribution();
    void LevelUpToAnalytics(int levelNum);

    bool initialized_ = false;
    Ref<AttributionProvider> attribution_;  // none in our own builds, nor before the privacy policy is accepted
    std::unique_ptr<Analytics> analytics_;
};
