/*
 * Passes on what players do to three receivers: the attribution provider, the analytics service
 * and the backend. LogEvent reaches attribution alone, a new highest level goes to attribution and
 * analytics, and a purchase goes to the backend and analytics. Init must come before LogEvent and
 * LogPurchase, which otherwise only leave a warning. Attribution joins later still, when the
 * privacy policy is accepted.
 */
#include "analytics/StatisticController.h"

#include <algorithm>
#include <array>
#include <utility>

#include "ads/AdsController.h"
#include "analytics/Analytics.h"
#include "analytics/AttributionProvider.h"
#include "app/App.h"
#include "app/AppControllers.h"
#include "app/AppPart.h"
#include "backend/VellCloudMain.h"
#include "backend/parse/ParseDB.h"
#include "consent/GDPRResolver.h"
#include "data/AppConfig.h"
#include "data/AppData.h"
#include "data/DevicePlatform.h"
#include "data/LocalSaveData.h"
#include "data/SettingsData.h"
#include "engine/base/Device.h"
#include "engine/base/Log.h"
#include "foundation/utils/StringUtil.h"

APP_PART(StatisticController);

namespace {

constexpr std::array kLogLevelComplete = {10, 20, 30, 60, 100};
// These go to analytics for a new highest level, while kLogLevelComplete goes to attribution for
// any win. Both make names like "level_10", so the lists can differ: 60 is only in the one above,
// 50 only here.
constexpr std::array kAnalyticsMilestones = {1, 2, 3, 4, 5, 10, 20, 30, 40, 50, 100};
constexpr int kFirstLevels = 10;

bool IsIn(const auto& levels, int level) { return std::ranges::find(levels, level) != levels.end(); }

}  // namespace

StatisticController::StatisticController() : analytics_(Analytics::OfThisDevice()) {}
// Stands here because the unique_ptr needs the whole Analytics class to delete it, and the header
// only declares that class.
StatisticController::~StatisticController() = default;

void StatisticController::Init() {
    // A second call must not get further, or the handlers below would be added again and events
    // counted twice.
    if (std::exchange(initialized_, true)) return;
    // Players who accepted in an earlier run get attribution at once; for the others the handler
    // below starts it.
    if (Models().resolverGDPR->IsPPAccepted()) StartAttribution();
    Models().resolverGDPR->OnAcceptPP.Add(this, [this] {
        // Must come before the event: "pp_accept" would otherwise find no provider and be dropped.
        StartAttribution();
        LogEvent("pp_accept");
    });
    Controllers().ads->OnAdShow.Add(this, [this](bool shows) {
        if (shows) LogEvent("ad_watched");
    });
}

void StatisticController::StartAttribution() {
    // In a development build attribution_ stays empty, and what is meant for it is dropped without
    // a warning.
    if (!AppConfig::DEV_BUILD) attribution_ = AttributionProvider::Instance();
}

void StatisticController::StartAnalytics() {
    analytics_->Start([](bool isAvailable) {
        if (!isAvailable) Log::Error("Analytics isn't available.");
    });
}

void StatisticController::LogEvent(const std::string& key, const OrderedMap<std::string, std::string>& parameters) {
    if (!initialized_) return Log::Warning("StatisticController => LogEvent : is not initialized");
    if (attribution_) attribution_->LogEvent(key, parameters);
}

void StatisticController::LogUp(int levelNum) {
    OrderedMap<std::string, std::string> number = {{"number", std::to_string(levelNum)}};
    LogEvent("level_up", number);
    // Level 7 sends "level_up" and "level_up_7"; level 11 sends just "level_up".
    if (levelNum >= 1 && levelNum <= kFirstLevels) LogEvent("level_up_" + std::to_string(levelNum), number);
    LevelUpToAnalytics(levelNum);
}

void StatisticController::LevelUpToAnalytics(int levelNum) {
    analytics_->LogEvent("level_up", {{"level", levelNum}});
    // Level 20 sends "level_up" and then "level_20"; level 25 only the first.
    if (IsIn(kAnalyticsMilestones, levelNum)) analytics_->LogEvent("level_" + std::to_string(levelNum));
}

void StatisticController::LogLevelComplete(int levelNum) {
    if (IsIn(kLogLevelComplete, levelNum)) LogEvent("level_" + std::to_string(levelNum));
}

void StatisticController::LogCompetition(int score, int rank, int league) {
    LogEvent("competition_event",
             {{"score", std::to_string(score)}, {"rank", std::to_string(rank)}, {"league", std::to_string(league)}});
}

void StatisticController::LogPurchase(const LoggedPurchase& purchase) {
    if (!initialized_) return Log::Warning("StatisticController => LogPurchase : is not initialized");
    const LocalSaveData& save = App::SaveData();
    VellCloudMain& cloud = VellCloudHelper::Cloud();
    // The save is read at the moment of the call, so "counter" is the count of purchases as it
    // stands then. Price here is that of our catalogue.
    cloud.LogIAPs({{"levelNum", save.lastPlayedLevelData.levelNum},
                   {"levelMode", LevelMode()},
                   {"product", purchase.productId},
                   {"counter", save.purchasesCount.Value()},
                   {"location", purchase.location},
                   {"maxDoneLevel", save.maxDoneLevel.Value()},
                   {"platform", Models().settings->platformId},
                   {"installDate", StringUtil::ToParseDateFormat(save.installDate.Value())},
                   {"price", purchase.price},
                   {"sessionNum", save.sessionCount.Value()}});
    // Analytics gets the amount and the currency that the store has charged, which belong
    // together. The event's name tells only Android from the rest.
    analytics_->LogEvent(DevicePlatform::Name() == "Android" ? "in_app_purchase_android" : "in_app_purchase_ios",
                         {{"currency", purchase.isoCurrencyCode},
                          {"revenue", purchase.localizedPrice},
                          {"product_id", purchase.productId},
                          {"quantity", 1}});
}

void StatisticController::LogImpression(const std::string& promoAppId) {
    if (attribution_) attribution_->LogImpression(promoAppId);
}

void StatisticController::CrossPromoTrackAndOpenStore(const std::string& promoAppId) {
    // Without a provider or a network the store is opened directly, and nothing is tracked.
    if (attribution_ && Device::NetworkReachable() != NetworkReach::None)
        attribution_->TrackAndOpenStore(promoAppId);
    else
        AttributionProvider::OpenStore(promoAppId);
}
