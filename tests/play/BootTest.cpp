// The start of the game, and what it does when the player comes back to it.

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <chrono>
#include <thread>

#include "app/App.h"
#include "backend/VellCloudMain.h"
#include "boot/Main.h"
#include "data/AppConfig.h"
#include "data/AppData.h"
#include "data/LocalSaveData.h"
#include "data/ServerConfigGameData.h"
#include "data/config/CashedParseEventConfig.h"
#include "engine/base/Device.h"
#include "engine/base/Files.h"
#include "engine/base/Folder.h"
#include "engine/scene/Clock.h"
#include "engine/scene/Scene.h"
#include "engine/ui/Canvas.h"
#include "robot/Robot.h"
#include "screens/loader/LoaderScreens.h"
#include "views/UIManager.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {

// A running game whose ways to the outside are replaced by counters. A test sends the player away
// and back and then compares how often the configuration, the synchronisation and the
// advertisement were asked for.
struct StartedGame {
    explicit StartedGame(bool acceptsPolicy = true) {
        robot.Do("service network on");
        // This has to be set before NeedGame, so that the game already starts with the policy not
        // accepted.
        if (!acceptsPolicy) robot.Do("set Data.ppAcepted 0");
        robot.NeedGame();
        // The counters are put in after the start, so requests made while starting are not in
        // them. The lambdas hold this, which means that the object must stay where it is as long
        // as the game can call them.
        Main::Current().config.getConfig = [this](auto, auto) { ++fetched; };
        Main::Current().startSync = [this] { ++synchronised; };
        Main::Current().showAdOnActivate = [this] { ++ads; };
    }
    ~StartedGame() { Device::SetNetwork({}); }

    Robot robot{{.assets = ASSETS, .blind = true}};
    int fetched = 0;
    int synchronised = 0;
    int ads = 0;
};

}  // namespace

TEST(Boot, PanelsOfOtherScreensNeverShow) {
    StartedGame game;
    for (int frame = 0; frame < 10; ++frame) {
        // Looks after each of ten short steps, since a panel that flashes up for a single frame
        // would be gone in a later look. A panel may be active as long as its alpha is 0.
        for (const BasePermanentView* panel : UIManager::PermanentViewManager().Views())
            EXPECT_FALSE(panel->Object().Active() && panel->Get<CanvasGroup>()->alpha > 0) << panel->Object().Name();
        game.robot.Do("wait 0.01");
    }
}

TEST(Boot, ALongAbsenceBringsTheConfigurationAnew) {
    StartedGame game;
    // The border is 300 seconds: 299 bring nothing, 300 bring one fetch and one synchronisation.
    game.robot.Do("away 299");
    EXPECT_EQ(game.fetched + game.synchronised, 0);
    game.robot.Do("away 300");
    EXPECT_EQ(game.fetched, 1);
    EXPECT_EQ(game.synchronised, 1);

    // Only the date jumps here, without any pause being reported. The next frame has to notice the
    // five minutes by itself.
    Clock::PassDate(TimeSpan::FromMinutes(5));  // the machine sleeps
    game.robot.Do("wait 0.1");
    EXPECT_EQ(game.fetched, 2);
    Scene::NotifyFocus(false);
    // The same five minutes pass without focus, in steps with a frame after each. The fetch is put
    // off until the focus returns, and then comes once, not once for each minute.
    for (int minute = 0; minute < 5; ++minute) {
        Clock::PassDate(TimeSpan::FromMinutes(1));
        game.robot.Do("wait 0.1");
    }
    EXPECT_EQ(game.fetched, 2) << "the player does something else";
    Scene::NotifyFocus(true);
    game.robot.Do("wait 0.1");
    EXPECT_EQ(game.fetched, 3);
    EXPECT_EQ(game.synchronised, 3);
}

TEST(Boot, NothingIsSentBeforeThePolicyIsAccepted) {
    StartedGame game(false);
    // 900 seconds are three times the absence that is otherwise enough, and a changed player id
    // must not get past the missing consent either.
    game.robot.Do("away 900");
    Main::Current().OnChangePlayerId();
    EXPECT_EQ(game.fetched + game.synchronised + game.ads, 0);
    Main::Current().OnAcceptPP();
    EXPECT_EQ(game.fetched, 1);
    EXPECT_EQ(game.synchronised, 1);
}

TEST(Boot, AChangedPolicyWaitsForTheEndOfALevel) {
    StartedGame game;
    // A date of acceptance that is older than the policy in the configuration loaded below, so the
    // player has to be asked again.
    App::SaveData().ppAcceptDate.SetValue("20240101");
    auto dialogs = [&] { return game.robot.Do("state")["dialogs"].get<std::vector<std::string>>(); };
    game.robot.Do("level 2");
    // The configuration arrives in the middle of the level. The question must not open over the
    // board, but has to be remembered until the map is reached.
    game.robot.Do("config " LEVELS "/../tools/backend/config.json");
    game.robot.Do("wait 2");
    EXPECT_THAT(dialogs(), IsEmpty());
    UIManager::ChangeScreen<LevelsMapLoaderScreen>();
    game.robot.Do("wait 8");
    EXPECT_THAT(dialogs(), ElementsAre("NativeDialogPPU"));
    // Closing the dialog is not accepting it: the next change of screen brings it back.
    UIManager::DialogManager().CloseAll();
    UIManager::ChangeScreen<HomeLoaderScreen>();
    game.robot.Do("wait 8");
    EXPECT_THAT(dialogs(), ElementsAre("NativeDialogPPU")) << "until the player has accepted it";
    game.robot.Do("click AgreeButton(Clone)");
    game.robot.Do("wait 1");
    EXPECT_THAT(dialogs(), IsEmpty());
    EXPECT_EQ(App::SaveData().ppAcceptDate.Value(), "20260302");
}

TEST(Boot, WhoComesBackFromAPurchaseSeesNoAdvertisement) {
    StartedGame game;
    game.robot.Do("away 1");
    EXPECT_EQ(game.ads, 1);
    // Leaving through the system, as for a purchase, excuses just the next return. The second
    // return after it shows an advertisement again, which takes the count from 1 to 2.
    Main::Current().OnDeactivateBySystem();
    game.robot.Do("away 1");
    EXPECT_EQ(game.ads, 1);
    game.robot.Do("away 1");
    EXPECT_EQ(game.ads, 2);
    // An advertisement that was on the screen excuses the following return in the same way.
    Main::Current().AdsOnAdShow(true);
    game.robot.Do("away 1");
    EXPECT_EQ(game.ads, 2);
}

TEST(Boot, CountsTheDaysOfAPlayer) {
    Robot robot{{.assets = ASSETS, .blind = true}};
    // The clock is set before the game starts, because the start is what counts the day.
    robot.Do("clock 2026-03-02T12:00:00Z");
    robot.NeedGame();
    EXPECT_EQ(VellCloudMain::Instance().daysActive, 1);
    EXPECT_EQ(VellCloudMain::Instance().untoldDays, 1);
    EXPECT_EQ(robot.Do("get cloud.daysActive")["value"], 1);
}

TEST(Boot, EveryOwnerTakesItsPartOfTheConfiguration) {
    Json sample = ParseJson(*Files::Read(LEVELS "/../tools/backend/config.json")).value();
    sample["params"].erase("FileStorageConfig");  // nothing is to be fetched
    // This entry is added to the sample, so the count of 2 checked below can only come from the
    // file written here.
    sample["params"]["config_android"]["defaultBoosters"] = {{{"type", "SwapBooster"}, {"count", 2}}};
    Folder folder;
    Files::Write(folder / "config.json", JsonText(sample));
    StartedGame game;
    int errors = 0;
    // Gets the address of errors as its first argument and adds one for an error or an exception.
    // Listening has to end before errors goes out of scope.
    auto count = [](void* sum, const LogMessage& message) {
        *static_cast<int*>(sum) += message.kind == LogKind::Error || message.kind == LogKind::Exception;
    };
    int listening = Log::Listen(count, &errors);
    EXPECT_EQ(game.robot.Do("config " + (folder / "config.json"))["ok"], true);
    Log::StopListening(listening);
    EXPECT_EQ(errors, 0);
    EXPECT_EQ(App::Models().remoteConfig->DefaultBoosterCount(BoosterType::SwapBooster), 2);
    EXPECT_EQ(AppConfig::RewardedAdConfigData().Get(RewardedAd::LevelMap)->reward, 50);
    EXPECT_TRUE(App::Models().adsConfig->gameoverAdsData);
    EXPECT_EQ(CashedParseEventConfig<RateUsData>::LoadLocalCachedData()->enabled, true);
}

TEST(Boot, NewLevelsArePlayedAlsoInARunWithoutNetwork) {
    Robot robot{{.assets = ASSETS, .blind = true}};
    robot.Do("content");
    robot.Do("service network on");
    // Gives 0 when the level can't be opened, so a failed start shows up as a wrong number of
    // moves.
    auto moves = [&] { return robot.Do("level 1")["ok"] == true ? robot.Do("state")["level"]["moves"].get<int>() : 0; };
    EXPECT_EQ(moves(), 20);
    // The JSON behind the path is laid over the file and asks for version 40 of the levels.
    robot.Do("config " LEVELS R"(/../tools/backend/config.json {"config_android": {"levelsVersion": 40}})");
    // The levels are loaded beside the game's own clock, so each round passes game time and real
    // time. After 3000 rounds, at least 15 seconds, it gives up, and the check of the 33 moves
    // fails.
    for (int i = 0; i < 3000 && robot.Do("get sConfig.LevelsVersion")["value"] != 40; ++i) {
        robot.Do("wait 0.02");
        std::this_thread::sleep_for(std::chrono::milliseconds(5));
    }
    EXPECT_EQ(moves(), 33);
    // The new run has no network, so the 33 moves must come from what the run before has stored.
    robot.Do("quit");
    robot.Do("service network off");
    EXPECT_EQ(moves(), 33);
    Device::SetNetwork({});
}

TEST(Boot, ANewerGameIsToldOfAlsoWhenTheConfigurationComesLate) {
    StartedGame game;
    game.robot.Do("wait 2");
    EXPECT_EQ(game.robot.Do("state")["dialogs"], Json::array());
    // 1 << 30 is 1073741824, a number above that of the running game. The dialog list was empty
    // before, so only OnUpdate can have brought the dialog.
    App::Models().remoteConfig->serverGameVersion = 1 << 30;
    App::Models().remoteConfig->OnUpdate();
    game.robot.Do("wait 1");
    EXPECT_EQ(game.robot.Do("state")["dialogs"], Json::array({"UpdateGameDialog"}));
}
