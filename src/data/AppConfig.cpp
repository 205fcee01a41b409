/*
 * Serves shared settings from several sources: texts of the build from AppSettings, switches from
 * local storage, and a limit checked against the player's save data. The text accessors hand out
 * references into the settings object, not copies.
 */
#include "data/AppConfig.h"

#include "app/App.h"
#include "data/AppSettings.h"
#include "data/LocalSaveData.h"
#include "data/config/RewardedAdConfigData.h"
#include "engine/scene/FrameLoop.h"
#include "foundation/saved/LocalSaveObject.h"

namespace {

// Made anew for each use: a value held here would outlive the store that it came from.
constexpr const char* kTipsKey = "AppConfig.TipsEnabled";
// The stored choice is found by this name; under another one the switch would fall back to its
// default, true.
constexpr const char* kCompressKey = "AppConfig.CompressLevels";

}  // namespace

const std::string& AppConfig::PRIVACY_POLICY_URL() { return AppSettings::Instance().privacyPolicyUrl; }
const std::string& AppConfig::LinkGameCommunity() { return AppSettings::Instance().linkGameCommunity; }
const std::string& AppConfig::ContactSupportMail() { return AppSettings::Instance().contactSupportMail; }
const std::string& AppConfig::MarketID() { return AppSettings::Instance().androidMarketId; }
const std::string& AppConfig::ServerConfig_GAMEID() { return AppSettings::Instance().serverConfigGameId; }
const std::string& AppConfig::ServerConfig_ULR_SUF() { return AppSettings::Instance().serverConfigUrlSuffix; }
const std::string& AppConfig::AttributionDevKey() { return AppSettings::Instance().attributionDevKey; }
const std::string& AppConfig::AD_MEDIATION_APP_ID() { return AppSettings::Instance().adMediationAppId; }
const std::string& AppConfig::LevelDbGameId() { return AppSettings::Instance().levelDbGameId; }

RewardedAdConfigData& AppConfig::RewardedAdConfigData() {
    // The leading :: reaches the class, whose name the method hides here.
    static ::RewardedAdConfigData config;
    // The static makes the hook register just once, on the first call. A reset assigns fresh
    // values to the same object, so references handed out earlier stay valid.
    static const bool kReset = FrameLoop::OnReset([] { config = {}; });
    (void)kReset;
    return config;
}

bool AppConfig::TipsEnabled() { return LocalSaveBool(kTipsKey, true).Value(); }

void AppConfig::SetTipsEnabled(bool on) { LocalSaveBool(kTipsKey, true).SetValue(on); }

bool AppConfig::CompressLevels() { return LocalSaveBool(kCompressKey, true).Value(); }

void AppConfig::SetCompressLevels(bool on) { LocalSaveBool(kCompressKey, true).SetValue(on); }

// With the limit at 5, a player whose highest done level is 5 doesn't get it yet; from 6 on it is
// enabled.
bool AppConfig::FacebookConnectEnabled() { return App::SaveData().maxDoneLevel.Value() > FacebookConnectFromLevel; }

// A new element type doesn't fly until it is listed here.
bool AppConfig::CanFlyToGoal(ElementType type) {
    switch (type) {
        case ElementType::Simple:
        case ElementType::WakeUpBlocker:
        case ElementType::SideVulnerable:
        case ElementType::CollectorSock:
        case ElementType::BoxWithDonutsBlocker:
        case ElementType::BackCollectable:
            return true;
        default:
            return false;
    }
}
