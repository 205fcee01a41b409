// The road from level to level, and what remains of each.

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "app/App.h"
#include "app/AppControllers.h"
#include "board/config/DBLevelData.h"
#include "board/config/LocationData.h"
#include "data/AppData.h"
#include "data/BoosterData.h"
#include "data/LivesData.h"
#include "data/LocalSaveData.h"
#include "data/MapData.h"
#include "data/UserData.h"
#include "events/GameEventsManager.h"
#include "events/levelup/LevelUpGameEvent.h"
#include "events/lights/XmasLightsController.h"
#include "events/pot/GoldenPotManager.h"
#include "events/sculpture/IceSculptureGameEvent.h"
#include "play/LevelPlayer.h"
#include "rules/boosters/BoostersController.h"
#include "rules/level/CompleteLevelData.h"
#include "rules/level/Location.h"
#include "screens/loader/LoaderScreens.h"
#include "screens/loader/RestartCurrentScreen.h"
#include "screens/prelevel/PreLevelDialog.h"
#include "screens/road/LevelModeController.h"
#include "screens/road/LocationsController.h"
#include "views/UIManager.h"

using testing::HasSubstr;

TEST(Road, LeadsFromHomeOverTheFirstLevelToTheMapAndOn) {
    LevelPlayer player;
    EXPECT_EQ(player.Screen(), "HomeScreen");
    player.Do("wait 1");
    player.Do("click Play");
    // The first level starts straight from the home screen, the next two through the map and its
    // dialog. After each one the map is briefly covered by the star, and then the button names the
    // next level.
    for (int level = 1; level <= 3; ++level) {
        player.Do("wait 5");
        EXPECT_EQ(player.Text("Score/Level"), std::to_string(level));
        player.Do("swap 2 1 2 0");
        player.Do("play");
        EXPECT_EQ(player.Do("get Data.MaxDoneLevel")["value"], level);
        player.Do("wait 2");
        player.Do("click CompleteLevelDialog/Panel/Next");
        player.Do("wait 2");
        EXPECT_EQ(player.Screen(), "MainMenuScreen");
        EXPECT_THAT(player.ErrorOf("click Settings"), HasSubstr("covered")) << "the star comes first";
        player.Do("wait 3");
        EXPECT_EQ(player.Text("Play/Level/Text"), "Level " + std::to_string(level + 1));
        player.Do("click Play/Face");
        // After the third level the click on Play is the last thing done, and the check behind the
        // loop expects it to lead nowhere.
        if (level == 3) break;
        player.Do("wait 0.5");
        player.Do("click PreLevelDialog/Panel/Play");
    }
    player.Do("wait 3");
    EXPECT_EQ(player.Screen(), "MainMenuScreen") << "there are no more levels";
}

TEST(Road, WhoWantsToPlayOnDoesntWaitForTheStar) {
    LevelPlayer player;
    player.Do("set Data.MaxDoneLevel 1");
    player.Do("level 2");
    player.Do("swap 2 1 2 0");
    player.Do("play");
    player.Do("wait 2");
    player.Do("click CompleteLevelDialog/Panel/Next");
    player.Do("wait 1");
    // Makes sure that the star is still to come. Had it already run, the click below wouldn't
    // interrupt anything and the test would pass for nothing.
    ASSERT_TRUE(App::Models().map->animateOpening);
    player.Do("click Play/Face");
    player.Do("wait 0.1");
    EXPECT_EQ(player.Dialog(), "PreLevelDialog");
    player.Do("wait 1");
    player.Do("click PreLevelDialog/Panel/Close");
    player.Do("wait 1");
    // The interrupted star must not leave the button at the old level, nor the map covered: the
    // click on Settings has to get through.
    EXPECT_EQ(player.Text("Play/Level/Text"), "Level 3");
    player.Do("click Settings");
}

TEST(Road, WithoutLivesThePlayerHearsWhenTheNextOneComes) {
    LevelPlayer player;
    player.Do("set Data.MaxDoneLevel 1");
    player.Do("wait 1");
    player.Do("click Play");
    player.Do("wait 5");
    // Taken away once the map is open, so the lives are looked at when Play is clicked.
    player.LoseLives(0);
    player.Do("click Play/Face");
    player.Do("wait 1");
    EXPECT_EQ(player.Dialog(), "MoreLivesDialog");
    // About a second has passed, so the timer may still say 30:00 or already 29:59; the pattern
    // takes anything from 29:50 on.
    EXPECT_THAT(player.Text("MoreLivesDialog/Panel/Night/Timer"), testing::ContainsRegex("30:00|29:5"));
}

// Of whoever has written into the save.
TEST(Road, GoesOnWithAnyNumbersInTheSave) {
    // The largest and the smallest 32-bit int. Adding one to the first, as for the next level, or
    // subtracting one from the second doesn't fit into the type.
    for (const char* number : {"2147483647", "-2147483648"}) {
        LevelPlayer player;
        for (const char* key : {"Data.MaxDoneLevel ", "Data.Booster_1 ", "Data.Booster_4 "})
            player.Do("set " + std::string(key) + number);
        player.Do("wait 1");
        player.Do("click Play");
        player.Do("wait 5");
        // A negative number of done levels counts as none, so Play leads straight into a level.
        // The large one leads to the map.
        bool isNew = number[0] == '-';
        EXPECT_EQ(player.Screen(), isNew ? "LocationScreen" : "MainMenuScreen");
        // Nothing is checked after this call and the next. They are here to run with the extreme
        // counts that were set above, where a plain addition would overflow.
        App::Models().user->GetBoosterData(BoosterType::HummerBooster)->AddBooster(1);
        App::Controllers().boosterController->SetupBoostersVisibility(
            LocationData(std::make_shared<DBLevelData>(nullptr), false));
    }
}

TEST(Road, ALossIsFollowedByAnotherTry) {
    LevelPlayer player;
    // The level has a single move, which the new try at the end must have again.
    player.Begin(99, 1);
    player.Lose();
    EXPECT_THAT(player.ErrorOf("click Slot1/Booster"), HasSubstr("covered"));
    // Escape right after the loss must not bring the dialog early, and must not keep it from
    // coming a second later.
    player.Do("key Escape");
    EXPECT_EQ(player.Dialog(), "") << "the player sees first how it ended";
    player.Do("wait 1");
    EXPECT_EQ(player.Dialog(), "PreLevelDialog");
    EXPECT_EQ(player.Text("PreLevelDialog/Panel/Ribbon/Text"), "Not this time");
    // The loss writes no progress, so the key isn't there at all and its value is null, not 0.
    EXPECT_EQ(player.Do("get Data.MaxDoneLevel")["value"], nullptr);
    player.Do("click PreLevelDialog/Panel/Play");
    player.Do("wait 5");
    Robot::Answer level = player.Level();
    EXPECT_EQ(level["state"], "Play");
    EXPECT_EQ(level["moves"], 1);
}

TEST(Road, ALevelThatIsBeingLeftShowsNoResult) {
    // All these moments lie before the result of the loss is shown, when it is still waiting for
    // its turn.
    for (double moment : {0.0, 0.1, 0.2, 0.3}) {
        LevelPlayer player;
        player.Begin(99, 1);
        player.Lose();
        player.Do("wait " + std::to_string(moment));
        // Starts another level over the lost one. A result that still waited for the old level
        // would show up over the new one during the five seconds.
        App::Controllers().locations->Play(App::Models().map->GetLocationByNum(WorldType::main, 2));
        player.Do("wait 5");
        EXPECT_EQ(player.Dialog(), "") << moment;
        EXPECT_EQ(player.Level()["state"], "Play") << moment;
    }
}

TEST(Road, ALostLevelCostsALifeThatComesBack) {
    LevelPlayer player;
    auto lives = [&] { return App::Models().user->lives->Lives(); };
    player.Do("level 2");
    player.Do("swap 2 1 2 0");
    player.Do("play");
    player.Do("wait 1");
    // The won level has cost nothing. Starting from the full five makes the loss below show as
    // exactly 4.
    EXPECT_EQ(lives(), 5);
    player.Begin(99, 1);
    player.Lose();
    player.Do("wait 2");
    EXPECT_EQ(lives(), 4);
    // Leaving the game must neither take a second life nor give the lost one back.
    player.Do("quit");
    player.Do("wait 1");
    EXPECT_EQ(lives(), 4);
    // 1900 seconds are a little more than the 30 minutes that a life takes.
    player.Do("away 1900");
    player.Do("wait 1");
    EXPECT_EQ(lives(), 5);
}

TEST(Road, AWinCountsAlsoWhenTheGameIsLeftBeforeItsResult) {
    // Two moments for leaving: when the level has declared its win, and earlier, when the goal is
    // met but the move hasn't ended yet.
    for (bool whileTheMoveGoesOn : {false, true}) {
        LevelPlayer player;
        player.Do("level 2");
        player.Do("swap 2 1 2 0");
        auto level = [&] { return player.Level(); };
        auto met = [&] { return level()["goals"][0]["left"] == 0; };
        auto told = [&] { return level()["state"] == "CompletedMode"; };
        player.robot.Until([&] { return whileTheMoveGoesOn ? met() : told(); }, 5, "the goal");
        // Confirms that the wait stopped at the intended moment. In the early case the state must
        // not be CompletedMode yet, or both rounds would test the same thing.
        EXPECT_EQ(told(), !whileTheMoveGoesOn);
        player.Do("quit");
        EXPECT_EQ(player.Do("get Data.MaxDoneLevel")["value"], 2) << whileTheMoveGoesOn;
    }
}

TEST(Road, WhoLeavesALevelWithAllGoalsMetHasWon) {
    LevelPlayer player;
    player.Do("set Data.MaxDoneLevel 1");
    player.Do(R"(events {"EventGoldenPotConfig": {"EventLevelBegin": 1}})");
    player.Do("level 2");
    // Gives the pot a known amount, so that the last check can tell whether the win has added to
    // it.
    player.Do("pot 1000");
    player.Do("swap 2 1 2 0");
    // Stops as soon as the goal is met and pauses from there, before the level has shown any
    // result of its own.
    player.robot.Until([&] { return player.Level()["goals"][0]["left"] == 0; }, 5, "the goal");
    player.Do("click PauseBlock/Pause");
    player.AwaitDialog("PauseDialog");
    player.Do("click PauseDialog/Panel/Leave");
    player.AwaitDialog("ConfirmDialog");
    player.Do("click ConfirmDialog/Panel/Buttons/No");
    // The end of leaving is the dialog of a win and not the next try that follows a loss. Progress
    // and pot have to agree with it.
    player.AwaitDialog("CompleteLevelDialog");
    EXPECT_EQ(player.Do("get Data.MaxDoneLevel")["value"], 2);
    EXPECT_GT(App::GoldenPotManager()->GameEvent()->Progress().currentValue, 1000);
}

TEST(Road, AWinCountsOnceAlsoWhenTheGameIsKilledBeforeItsResult) {
    LevelPlayer player;
    player.Do("set Data.MaxDoneLevel 1");
    player.Do(
        R"(events {"EventLevelUpConfig": {"eventLevelBegin": 1}, "EventIceSculptureConfig": {"EventLevelBegin": 1}})");
    player.Do("lights 0");
    App::Controllers().xmasLightsController->data->OnWelcomeDialogShown();
    // Marks the welcome of each active event as already shown and lets the event take note of it,
    // before the level is played.
    for (const auto& event : App::GameEventsManager()->ActiveEvents()) {
        event->progress->showedWelcome = true;
        event->ProgressOfGameEventHasUpdatedEvent();
    }
    player.Do("level 2");
    player.Do("swap 2 1 2 0");
    player.robot.Until([&] { return player.Level()["state"] == "CompletedMode"; }, 5, "the goal");
    player.Do("wait 0.1");
    std::filesystem::path save = player.folder / "save";
    std::filesystem::path killed = player.folder / "killed";
    // The copy holds what was on disk shortly after the win. The regular quit below may write
    // more, which a killed game couldn't have done.
    std::filesystem::copy(save, killed, std::filesystem::copy_options::recursive);
    player.Do("quit");
    // The order matters: the game quits first, so that it can't write over the copy, and the old
    // folder goes before the rename, which fails onto a folder that isn't empty. From here on the
    // game works with the save of the killed one.
    std::filesystem::remove_all(save);
    std::filesystem::rename(killed, save);
    player.Do("clock 2026-03-02T12:10:00");
    EXPECT_EQ(player.Do("get Data.MaxDoneLevel")["value"], 2);
    EXPECT_EQ(App::Models().user->lives->Lives(), 5);
    EXPECT_GT(App::SaveData().FindScore(2), 0);
    // The counts must be exactly 1. With 0 the win would be lost, with 2 it would have been
    // counted both before the kill and when the save was read again.
    EXPECT_EQ(App::Controllers().xmasLightsController->data->WinsValue(), 1);
    player.Do("wait 1");
    EXPECT_EQ(App::GameEventsManager()->GetEvent<LevelUpGameEvent>()->Progress().winsCount, 1);
    EXPECT_EQ(App::GameEventsManager()->GetEvent<IceSculptureGameEvent>()->Progress().winsCount, 1);
    player.Do("quit");
    // Puts the progress back by hand after one more quit. If the win were still noted in the save
    // as open, it would be applied again and lift the number back to 2.
    player.Do("set Data.MaxDoneLevel 1");
    EXPECT_EQ(player.Do("get Data.MaxDoneLevel")["value"], 1) << "the win was taken up twice";
}

// Which have numbers of their own, and whose ends the event hears itself.
TEST(Road, LevelsOfLiveEventsChangeNothingOnTheMap) {
    LevelPlayer player;
    player.Do("set Data.MaxDoneLevel 1");
    player.Do("lights 0");
    player.Do(R"(events {"EventLevelUpConfig": {"eventLevelBegin": 1}})");
    App::Controllers().xmasLightsController->data->OnWelcomeDialogShown();
    App::GameEventsManager()->GetEvent<LevelUpGameEvent>()->Progress().showedWelcome = true;
    LocalSaveData& save = App::SaveData();
    // Marks for level 2 of the main map: a score of 7 and one loss. The event's level has the same
    // number 2, so anything it wrote by number alone would change them.
    save.SetScoreCount(2, 7);
    save.IncrementLoseCount(2);
    player.Do("wait 1");
    auto level = App::Models().map->GetLocationByNum(WorldType::cookie, 2);
    UIManager::ChangeScreen<LocationLoaderScreen>()->Initialize(level);
    // There is no location until the loader is done, so that is asked before its state.
    player.robot.Until([] { return App::Location() && App::Location()->State() == LocState::Play; }, 9, "the level");
    bool won = false;
    // The result is taken from the location itself, as the save and the map are expected to show
    // no trace of this win.
    App::Location()->OnComplete.Add(nullptr, [&](const auto& result) { won = result->win; });
    player.Do("wait 4");
    player.Do("swap 2 1 2 0");
    player.robot.Until([&] { return won; }, 30, "the win");
    EXPECT_EQ(save.FindScore(2), 7);
    EXPECT_EQ(save.GetLosesCount(2), 1);
    EXPECT_EQ(save.maxDoneLevel.Value(), 1);
    // A full set of lives also shows that the event's level hasn't taken one.
    EXPECT_EQ(App::Models().user->lives->Lives(), 5);
    EXPECT_EQ(App::Controllers().xmasLightsController->data->WinsValue(), 0);
    EXPECT_EQ(App::Controllers().levelModeController->LevelMode(), 9);

    UIManager::OpenDialog<PreLevelDialog>()->Initialize(level);
    player.Do("wait 1");
    EXPECT_EQ(player.Dialog(), "PreLevelDialog") << "the panel of the map's events lies above it";
    player.Do("click PreLevelDialog/Panel/Close");
    player.Do("wait 1");
    UIManager::ChangeScreen<LevelsMapLoaderScreen>();
    player.Do("wait 4");
    player.Do("click Play/Face");
    player.Do("wait 2");
    // Back on the map the events' panel does come up. So there was a reason for it, and it had
    // been held back from the dialog above.
    EXPECT_EQ(player.Dialog(), "GameEventsPanelDialog");
}

TEST(Road, DevelopersStartAScreenAnew) {
    LevelPlayer player;
    auto restart = [&] {
        // The reference turns empty when its screen is destroyed. That proves a new screen was
        // built, which the name alone can't tell, as it is the same before and after.
        Ref<BaseScreen> before = UIManager::ScreenManager().CurrentScreen();
        RestartCurrentScreen();
        player.Do("wait 5");
        EXPECT_FALSE(before);
        return player.Screen();
    };
    player.Do("level 2");
    player.Do("swap 2 1 2 0");
    EXPECT_EQ(restart(), "LocationScreen");
    // The swap made before the restart must be forgotten: the level counts its moves from 0 again.
    EXPECT_EQ(player.Level()["spent"], 0);
    UIManager::ChangeScreen<LevelsMapLoaderScreen>();
    player.Do("wait 5");
    EXPECT_EQ(restart(), "MainMenuScreen");
    UIManager::ChangeScreen<HomeLoaderScreen>();
    player.Do("wait 5");
    EXPECT_EQ(restart(), "HomeScreen");
}

TEST(Road, ThePlayedLevelIsWrittenDown) {
    LevelPlayer player;
    player.Do("level 2");
    Json record;
    // The subscription is kept in a variable so that it lasts until the level has ended. The
    // record is copied out, to be checked after the play.
    Subscription sent = App::Controllers().locations->OnStatistics.Add([&](Json& finished) { record = finished; });
    player.Do("swap 2 1 2 0");
    player.Do("play");
    EXPECT_EQ(record["levelNum"], 2);
    EXPECT_EQ(record["maxDoneLevel"], 2);
    EXPECT_EQ(record["levelMode"], 1);
    EXPECT_EQ(record["movesLeft"], 4);
    EXPECT_EQ(record["continues"], Json({0, 0, 0, 0}));
    EXPECT_EQ(record["goals"][0][0], 1) << "colours count from 1";
    EXPECT_GE(record["goals"][0][1], 3);
}

TEST(Road, ALossCanBeLeftForTheMap) {
    LevelPlayer player;
    player.Begin(99, 1);
    player.Lose();
    player.Do("wait 2");
    // A touch near the corner of the screen, outside the panel. It must not close the dialog, as
    // closing it after a loss leaves the level for the map.
    player.Do("touch 5 5");
    player.Do("wait 1");
    EXPECT_EQ(player.Dialog(), "PreLevelDialog") << "it isn't closed by chance";
    player.Do("click PreLevelDialog/Panel/Close");
    player.Do("wait 5");
    EXPECT_EQ(player.Screen(), "MainMenuScreen");
}

TEST(Road, AnotherTryWithoutLivesLeadsToTheMap) {
    LevelPlayer player;
    player.Begin(99, 1);
    player.Lose();
    player.Do("wait 2");
    // The lives go while the dialog is already open, so Play has to check them at the click.
    // Without one it leads to the map and doesn't start the level again.
    player.LoseLives(0);
    player.Do("click PreLevelDialog/Panel/Play");
    player.Do("wait 5");
    EXPECT_EQ(player.Screen(), "MainMenuScreen");
}
