#include <gtest/gtest.h>

#include "MapPlayer.h"
#include "app/App.h"
#include "board/armour/BaseArmor.h"
#include "board/config/ILevelData.h"
#include "board/config/LevelConfigData.h"
#include "board/config/LocationData.h"
#include "data/AppData.h"
#include "data/MapData.h"
#include "engine/base/Json.h"
#include "engine/base/Store.h"
#include "rules/level/Location.h"

namespace {

// In an event that asks for hearts.
struct CompetingPlayer : Robot {
    explicit CompetingPlayer(int multiplier, int doneLevel = 1) : Robot({.assets = ASSETS, .blind = true}) {
        Ok("compete 1 " + std::to_string(multiplier));
        Ok("set Data.MaxDoneLevel " + std::to_string(doneLevel));
        Ok("wait 2");
    }
    Robot::Answer Ok(const std::string& command) {
        Robot::Answer answer = Do(command);
        EXPECT_TRUE(answer["ok"]) << command << ": " << answer;
        return answer;
    }
    static Json Progress() { return ParseJson(Store::GetText("Data.Competition")).value_or(Json()); }
};

}  // namespace

TEST(Competition, CountsPiecesOfNewLevelsAndBanksThemWithTheWin) {
    CompetingPlayer player(10);
    player.Ok("level 2");
    EXPECT_EQ(player.Ok("tree Competition/Count")["tree"][0]["text"], "+0");
    EXPECT_EQ(player.Progress()["LastPlayedExitSuccess"], false);
    EXPECT_EQ(player.Ok("play")["result"], "won");
    int collected = player.Progress()["Collected"];
    EXPECT_GT(collected, 0);
    EXPECT_EQ(collected % 10, 0);
    EXPECT_EQ(player.Progress()["Multiplier"], 30);
    player.Ok("wait 4");
    player.Ok("level 2");
    EXPECT_FALSE(player.Do("tree Competition/Count")["ok"]) << "a level that was done before counts nothing";
}

TEST(Competition, ALevelThatWasLeftCostsAStep) {
    CompetingPlayer player(30);
    player.Ok("level 2");
    player.Ok("quit");
    player.Ok("wait 1");
    EXPECT_EQ(player.Progress()["Multiplier"], 10);
    EXPECT_EQ(player.Progress()["LastPlayedExitSuccess"], true);
}

TEST(Competition, AWinCountsAlsoWhenTheGameIsKilledBeforeItsResult) {
    CompetingPlayer player(10);
    player.Ok("level 2");
    BaseArmor::OnDestroyElement(ElementType::Simple, 0, std::nullopt);
    App::Location()->CompletedMode();
    Json kept = player.Progress();
    player.Ok("quit");
    player.Ok("set Data.Competition " + JsonText(Json(JsonText(kept))));
    player.Ok("wait 1");
    EXPECT_EQ(player.Progress()["Collected"], 10);
    EXPECT_EQ(player.Progress()["Multiplier"], 30);
}

TEST(Competition, ALevelThatWasDoneBeforeHasNothingAtStake) {
    CompetingPlayer player(30, 10);
    auto leave = [&player] {
        player.Ok("click Pause");
        player.Ok("wait 1");
        player.Ok("click PauseDialog/Panel/Leave");
    };
    player.Ok("level 11");
    leave();  // without a move, so nobody asks
    player.Ok("wait 4");
    player.Ok("level 4");
    player.Ok("booster HummerBooster 4 4");
    player.Ok("settle");
    leave();
    player.Ok("wait 1");
    player.Ok("tree ConfirmDialog/Panel/Icons");
    EXPECT_FALSE(player.Do("tree ConfirmDialog/Panel/Icons/Competition")["ok"]);
}

TEST(Competition, ShowsBeforeALevelWhatItsPiecesBring) {
    CompetingPlayer player(10, 11);
    auto seen = [&player](bool areThereHearts) {
        auto level = App::Models().map->GetLocationByNum(WorldType::main, 12);
        level->levelData->ConfigData()->colors.enabledColors[0] = areThereHearts;
        player.Ok("dialog PreLevelDialog");
        player.Ok("wait 1");
        return player.Do("tree PreLevelDialog/Panel/Competition/Multiplier");
    };
    EXPECT_EQ(seen(true)["tree"][0]["text"], "x10");
    EXPECT_FALSE(seen(false)["ok"]);
}

TEST(CompetitionDialog, LetsTheRowClimbToItsPlace) {
    MapPlayer player;
    player.Do("dialog CompetitionDialog");  // from the 10th place to the 4th
    player.Do("wait 5");
    EXPECT_EQ(player.Text("CompetitionDialog/Panel/Own/Row(Clone)/Name"), "You");
    EXPECT_EQ(player.Text("CompetitionDialog/Panel/Own/Row(Clone)/Place"), "4.");
    player.Do("dialog CompetitionDialog/Last");
    EXPECT_FALSE(player.IsSeen("CompetitionDialog/Panel/Own/Row(Clone)/Chest"));
    player.Do("dialog CompetitionDialog/First");
    EXPECT_TRUE(player.IsSeen("CompetitionDialog/Panel/Own/Row(Clone)/Medal"));
}
