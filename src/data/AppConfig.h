#pragma once

#include <array>
#include <string>

#include "foundation/types/ElementType.h"

class RewardedAdConfigData;

// The numbers, links and switches that the whole game shares.
class AppConfig {
public:
    // Off in what players get. A program sets them before the game boots.
    static inline bool CHEATS_ENABLED = false;  // debug tools
    static inline bool DEV_BUILD = false;       // the screens of developers
    static constexpr bool GUEST_BUILD = false;  // the level editor keeps levels of guests

    static constexpr int LevelCount = 890;
    static constexpr int LastScoredLevel = LevelCount - 1;  // the server keeps no score of the last one
    static constexpr int EmbededLevelsVersion = 35;

    // Levels from which something is offered or happens.
    static constexpr int FacebookConnectFromLevel = 5;  // after it
    static constexpr int SmartDailyBonusFromLevel = 7;
    static constexpr int FullScreenAdFromLevel = 9;

    static constexpr int FirstBoosterLevel = 10;
    static constexpr int SecondBoosterLevel = 26;
    static constexpr int ThirdBoosterLevel = 18;
    static constexpr int SwapBoosterLevel = 35;
    static constexpr int FirstPrelevelBooster = 13;
    static constexpr int SecondPrelevelBooster = 17;
    static constexpr int ThirdPrelevelBooster = 23;

    static constexpr bool SmartDailyBonusEnabled = true;
    static constexpr bool RemoveAdsDialogEnabled = true;
    static constexpr int RemoveAdsFrequency = 10;  // closed advertisements between two offers

    // In diamonds.
    static constexpr int FbConnectReward = 500;
    static constexpr int RestoreLivesPrice = 900;
    static constexpr int SimpleLevelBaseDiamonds = 50;  // for a won level
    static constexpr int HardLevelBaseDiamonds = 100;

    static constexpr float DEF_HINT_TIME = 2;  // seconds
    static constexpr std::array<int, 3> ComplementMinValues = {5, 7, 10};
    static constexpr int CountDonutsInBox = 8;

    static constexpr const char* GameName = "Larkhaven";
    static constexpr const char* FACEBOOK_INVITE_MESSAGE = "Come play this great game!";
    // Settings of the build: see AppSettings.
    static const std::string& PRIVACY_POLICY_URL();
    static const std::string& LinkGameCommunity();
    static const std::string& ContactSupportMail();
    static const std::string& MarketID();             // of the game in the application store
    static const std::string& ServerConfig_GAMEID();  // with the next one, the content server's name
    static const std::string& ServerConfig_ULR_SUF();
    static const std::string& AttributionDevKey();
    static const std::string& AD_MEDIATION_APP_ID();
    static const std::string& LevelDbGameId();

    static ::RewardedAdConfigData& RewardedAdConfigData();  // none are offered until the server says so

    static constexpr float BannerHeightPortion = 0;  // of the screen, kept free for advertisements

    // Stored switches.
    static bool TipsEnabled();
    static void SetTipsEnabled(bool on);
    static bool CompressLevels();  // as the level editor stores them
    static void SetCompressLevels(bool on);

    static bool FacebookConnectEnabled();

    static constexpr bool HasPreFlightAnimation(ElementType type) { return type == ElementType::Jelly; }
    // Whether a collected piece of the type flies to the goals.
    static bool CanFlyToGoal(ElementType type);
};
