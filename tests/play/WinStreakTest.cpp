// The win streak, from its welcome to the bombs of the next level.

#include <gmock/gmock.h>

#include <algorithm>
#include <fstream>

#include "app/App.h"
#include "board/model/LocModel.h"
#include "board/model/LocProgress.h"
#include "events/LiveEvents.h"
#include "events/winstreak/WinStreakRunner.h"
#include "play/LevelPlayer.h"
#include "play/MapPlayer.h"
#include "rules/level/Location.h"

namespace {

// One win in a row brings a bomb.
struct StreakPlayer : LevelPlayer {
    // The progress is set first, so that the player is far enough for the event when the
    // configuration arrives. The file stays in the player's folder, from where Start loads it
    // again after a quit.
    StreakPlayer() {
        Do("set Data.MaxDoneLevel 1");
        std::ofstream(folder / "config.json") << R"({"params": {"config_android": {}, "EventWinStreak": {
            "enabled": true, "startLevel": 1,
            "dates": [{"GameEventDuration": {"TimeBegin": {"Day": 1, "Hour": 0, "Minute": 0}}, "Duration": 4320}],
            "streakBoosters": [{"StreakLevel": 1, "Boosters": ["AreaBomb"]}]}}})";
        Start();
    }
    void Start() {
        Do("config " + (folder / "config.json").string());
        Do("wait 1");
        Do("click Play");
    }
    // The panel of events must be open or about to open, together with the dialog before the
    // level. It returns once the board is at rest and can be counted or played.
    void BeginLevel() {
        AwaitDialog("GameEventsPanelDialog");
        EXPECT_TRUE(IsSeen("Tiles/Streak"));
        Do("click PreLevelDialog/Panel/Play");
        robot.Until([&] { return App::Location() && Level()["state"] == "Play"; }, 15, "the level");
        Do("settle");
    }
    // Counts the cells of the board whose type is AreaBomb.
    int Bombs() {
        Robot::Answer board = Do("board")["cells"];
        return static_cast<int>(std::ranges::count(board, "AreaBomb", [](const auto& cell) { return cell["type"]; }));
    }
    static int Streak() { return LiveEvents::Get<WinStreakRunner>().winStreakModel.streakValue.Value(); }
    void LeaveLevel() {
        // Makes the level count as begun, as if one move had been made, without changing the
        // board.
        App::Location()->model->progress->turnsSpent.SetValue(1);
        Do("click Pause");
        Do("wait 1");
        Do("click PauseDialog/Panel/Leave");
        Do("wait 1");
        // In this dialog No is the answer that leaves the level; the map is awaited right after
        // it.
        Do("click ConfirmDialog/Panel/Buttons/No");
        AwaitScreen("MainMenuScreen");
        Do("wait 2");
    }
    // Quits in whatever state the level is, without leaving it first, and starts again with the
    // same folder. The streak is then read from the new game.
    void QuitAndComeBack() {
        Do("quit");
        Start();
        AwaitScreen("MainMenuScreen");
        Do("wait 2");
    }
};

}  // namespace

TEST(WinStreak, AWonLevelBringsABombForTheNextAndALostOneTakesIt) {
    StreakPlayer player;
    player.AwaitDialog("WinStreakDialog");
    player.Do("click WinStreakDialog/Panel/Play");
    player.BeginLevel();
    EXPECT_EQ(player.Bombs(), 0);
    // This one swap meets the goals of the level, so it stands for a whole win.
    player.Do("swap 2 1 2 0");
    player.AwaitDialog("GameEventsPanelDialog");
    EXPECT_EQ(StreakPlayer::Streak(), 1);
    player.Do("wait 1");
    EXPECT_TRUE(player.IsSeen("Streak/Bombs/1/Picture"));
    player.Do("click Blocker");
    player.AwaitDialog("WinStreakDialog");
    player.Do("click WinStreakDialog/Panel/Play");
    player.BeginLevel();
    // The streak of 1 is paid out as one bomb on the new board; the first level, begun with a
    // streak of 0, had none.
    EXPECT_EQ(player.Bombs(), 1);
    App::Location()->Lose();
    player.AwaitDialog("GameEventsPanelDialog");
    EXPECT_EQ(StreakPlayer::Streak(), 0);
    // After the loss the panel is open already, so the next try needs no tap on the map.
    player.BeginLevel();
    EXPECT_EQ(player.Bombs(), 0);
}

TEST(WinStreak, WhatIsTappedOpensAlsoWhileItsWelcomeWaits) {
    // Two ways to the same dialog, each with a new player: the button on the map, and the tile in
    // the panel before the level.
    for (bool onMap : {true, false}) {
        StreakPlayer player;
        FillEachVisit();
        player.AwaitScreen("MainMenuScreen");
        player.Do("wait 3");
        // The test means something only if the welcome hasn't opened by itself, so this is made
        // sure before the first tap.
        ASSERT_EQ(player.Dialog(), "");
        player.Do("click Play/Face");
        player.AwaitDialog("GameEventsPanelDialog");
        // The panel covers the map, so it is closed before the button there is tapped.
        if (onMap) {
            player.Do("click PreLevelDialog/Panel/Close");
            player.Do("wait 2");
        }
        player.Do(onMap ? "click Events/WinStreak" : "click Tiles/Streak");
        player.AwaitDialog("WinStreakDialog");
        player.Do("click WinStreakDialog/Panel/Play");
        player.Do("wait 2");
        // From the map the panel has to be opened again for BeginLevel; from the tile it is still
        // there below the closed dialog.
        if (onMap) player.Do("click Play/Face");
        player.BeginLevel();
        player.Do("swap 2 1 2 0");
        player.AwaitDialog("GameEventsPanelDialog");
        EXPECT_EQ(StreakPlayer::Streak(), 1);
    }
}

// The same streak lives through three quits: with the goals met it stays 1, before the first move
// it stays 1, and after one move it falls to 0.
TEST(WinStreak, QuittingCostsItOnlyWhileTheLevelCanBeLost) {
    StreakPlayer player;
    player.AwaitDialog("WinStreakDialog");
    player.Do("click WinStreakDialog/Panel/Play");
    player.BeginLevel();
    player.Do("swap 2 1 2 0");
    // Quits as soon as the goals are met, before the result is shown. Without this wait the quit
    // could come while the level was still in play.
    player.robot.Until([&] { return player.Level()["state"] == "CompletedMode"; }, 9, "the met goals");
    player.QuitAndComeBack();
    EXPECT_EQ(StreakPlayer::Streak(), 1) << "it was won";

    player.Do("click Play/Face");
    player.BeginLevel();
    player.QuitAndComeBack();
    EXPECT_EQ(StreakPlayer::Streak(), 1) << "no move was made";

    player.Do("click Play/Face");
    player.BeginLevel();
    App::Location()->model->progress->turnsSpent.SetValue(1);
    player.QuitAndComeBack();
    EXPECT_EQ(StreakPlayer::Streak(), 0);
}

TEST(WinStreak, ItsButtonsComeWithThePlayerAndEndWithIt) {
    StreakPlayer player;
    player.AwaitDialog("WinStreakDialog");
    player.Do("click WinStreakDialog/Panel/Play");
    player.BeginLevel();
    // Leaving costs the streak but not the event, so its button has to be on the map.
    player.LeaveLevel();
    EXPECT_TRUE(player.IsSeen("Events/WinStreak"));

    // Raises the streak from 0 to 1 directly, which spares another won level; the tile must then
    // show the first bomb.
    LiveEvents::Get<WinStreakRunner>().OnIncreaseStreakEvent();
    player.Do("click Play/Face");
    player.AwaitDialog("GameEventsPanelDialog");
    player.Do("click Tiles/Streak");
    player.AwaitDialog("WinStreakDialog");
    player.Do("click WinStreakDialog/Panel/Play");
    player.AwaitDialog("GameEventsPanelDialog");
    EXPECT_TRUE(player.IsSeen("Tiles/Streak/Bombs/1/Picture"));

    // In seconds, 259200 in all, long enough for the event to end.
    constexpr int kThreeDays = 3 * 24 * 60 * 60;
    player.Do("away " + std::to_string(kThreeDays));
    player.Do("wait 2");
    // The panel was open all the while, so the tile has to go from an open dialog and not just be
    // missing from a new one.
    EXPECT_FALSE(player.IsSeen("Tiles/Streak"));
    player.Do("click PreLevelDialog/Panel/Close");
    player.Do("wait 2");
    EXPECT_EQ(StreakPlayer::Streak(), 0);
    EXPECT_FALSE(player.IsSeen("Events/WinStreak"));
}
