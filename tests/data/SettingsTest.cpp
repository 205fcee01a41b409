/*
 * Checks stored settings, the tablet test, the drawing of sounds, the daily bonus table and the
 * addresses that the build supplies. Tests about storage change a value within a SavedGame, call
 * StartAgain for a new run over the same data and then Initialize, so that what they read comes
 * from the store.
 */
#include <gtest/gtest.h>

#include <set>

#include "SavedGame.h"
#include "app/LinkHelper.h"
#include "data/AppConfig.h"
#include "data/AppSoundsConfig.h"
#include "data/SettingsData.h"
#include "data/SmartDailyBonusConfig.h"
#include "engine/base/Device.h"
#include "engine/draw/Window.h"
#include "engine/scene/Resources.h"
#include "engine/scene/SceneObject.h"

TEST(Settings, FirstLaunchIsTheFirstRunOnly) {
    SavedGame game;
    App::Models().settings->Initialize();
    EXPECT_TRUE(App::Models().settings->isFirstLaunch);
    // The flag is read after a second Initialize, as a new run does, so it must come from what the
    // first run left behind.
    game.StartAgain(Clock::UtcNow());
    App::Models().settings->Initialize();
    EXPECT_FALSE(App::Models().settings->isFirstLaunch);
}

TEST(Settings, SwitchesAreStored) {
    SavedGame game;
    App::Models().settings->SetHasMusic(false);
    AppConfig::SetTipsEnabled(false);
    game.StartAgain(Clock::UtcNow());
    App::Models().settings->Initialize();
    EXPECT_FALSE(App::Models().settings->HasMusic());
    EXPECT_TRUE(App::Models().settings->HasSounds());
    EXPECT_FALSE(AppConfig::TipsEnabled());
}

TEST(Settings, TabletsAreNearlySquare) {
    // 1000 / 700 is about 1.43 and counts as a tablet, while 1000 / 690 is about 1.45 and doesn't:
    // the limit lies between them.
    Window::SetSize({1000, 700});
    EXPECT_TRUE(SettingsData::IsPad());
    Window::SetSize({1000, 690});
    EXPECT_FALSE(SettingsData::IsPad());
    // The size is shared by the whole program, so 1000 x 690 would stay for later tests.
    Window::SetSize({1920, 1080});
}

TEST(Sounds, EveryClipOfTheSockCanBeDrawn) {
    SavedGame game;
    auto& sounds = SceneObject::Create().Add<LocationSounds>();
    EXPECT_EQ(sounds.GetSockCollectSound(), nullptr);
    for (int i = 0; i < 3; ++i) sounds.sockCollectList.push_back(std::make_shared<Sound>());
    std::set<SoundPtr> drawn;
    // If 3 clips are drawn evenly, the chance that 200 draws miss one is below 1 in 10^34.
    for (int i = 0; i < 200; ++i) drawn.insert(sounds.GetSockCollectSound());
    EXPECT_EQ(drawn.size(), 3u);
}

TEST(DailyBonus, DaysGoRound) {
    EXPECT_EQ(SmartDailyBonusConfig::GetBonusData(0, 4)[1].bonusAmount, 500);
    EXPECT_EQ(SmartDailyBonusConfig::GetBonusData(3, 7)[1].bonusAmount, 300);
}

TEST(Settings, TheBuildGivesEveryAddress) {
    SavedGame game;
    Resources::AddRoot(ASSETS);
    for (const std::string* setting :
         {&AppConfig::PRIVACY_POLICY_URL(), &AppConfig::LinkGameCommunity(), &AppConfig::ContactSupportMail(),
          &AppConfig::ServerConfig_GAMEID(), &AppConfig::ServerConfig_ULR_SUF(), &AppConfig::AttributionDevKey(),
          &AppConfig::AD_MEDIATION_APP_ID(), &AppConfig::LevelDbGameId()})
        EXPECT_NE(*setting, "");
    std::string opened;
    Device::SetOpener([&](const std::string& address) { return opened = address, true; });
    LinkHelper::OpenGameInMarket();
    EXPECT_EQ(opened, "market://details?id=" + AppConfig::MarketID());
    // The opener holds a reference to the local text above, so it has to go before the test
    // returns.
    Device::SetOpener(nullptr);
    Resources::RemoveRoot(ASSETS);
}
