/*
 * Plays through a competition in which pieces collected in levels are multiplied and ranked, and
 * the place is paid in diamonds. CompetingPlayer covers the levels: what a win, a loss of the game
 * or a way back to the map does to the stored points and multiplier. RankedPlayer covers the
 * leaderboard against a backend of tables, whose ranking a test steers through ahead. Time is set
 * by hand so that an event can end during a test.
 */
#include <gtest/gtest.h>

#include "app/App.h"
#include "app/AppControllers.h"
#include "app/ClearProgressController.h"
#include "backend/CloudConfig.h"
#include "backend/ParseWorld.h"
#include "backend/ServerTime.h"
#include "board/armour/BaseArmor.h"
#include "board/config/ILevelData.h"
#include "board/config/LevelConfigData.h"
#include "board/config/LocationData.h"
#include "data/AppData.h"
#include "data/MapData.h"
#include "engine/base/Json.h"
#include "engine/base/Store.h"
#include "play/MapPlayer.h"
#include "rules/level/Location.h"
#include "social/CompetitionRows.h"
#include "social/competition/CompetitionManager.h"

namespace {

// In an event that asks for hearts.
struct CompetingPlayer : GamePlayer {
    explicit CompetingPlayer(int multiplier, int doneLevel = 1) {
        Do("compete 1 " + std::to_string(multiplier));
        Do("set Data.MaxDoneLevel " + std::to_string(doneLevel));
        Do("wait 2");
    }
    // Reads the stored text and not the state in memory, so it shows what would survive if the
    // game were killed now. It is null when nothing has been stored.
    static Json Progress() { return ParseJson(Store::GetText("Data.Competition")).value_or(Json()); }
};

// On the map with an open leaderboard, an hour before the event ends.
struct RankedPlayer : GamePlayer {
    static constexpr const char* kPlace = "CompetitionDialog/Panel/Own/Row(Clone)/Place";

    RankedPlayer() {
        // Backend, tables and stored records are all in place before the waiting below, during
        // which the game reads them.
        CloudConfig::UseBackend("http://backend.test/");
        Json event = EventRow(1, "2024-12-20T12:00:00.000Z", "2024-12-20T19:00:00.000Z");
        // The prizes are in the order of places, so the fourth place in league 2 is worth 100.
        Json prizes = {{{"coins", 400}}, {{"coins", 300}}, {{"coins", 200}}, {{"coins", 100}}};
        event["rewards"] = Json::array({{{"league", 2}, {"rewards", prizes}}});
        tables.Add("CompetitionConfig", event);
        // The second event begins at the very moment the first one ends, so after EndEvent there
        // is always one running.
        tables.Add("CompetitionConfig", EventRow(2, "2024-12-20T19:00:00.000Z", "2024-12-21T19:00:00.000Z"));
        // Puts the rivals in front with 900, 899 and so on, and the player behind them. It reads
        // ahead at each call, so a changed value shows with the next update. Places count from 0
        // here: 4 rivals are shown as "5.".
        tables.functions["competitionUpdate"] = [this](const Json& body) {
            Json ranking = Json::array();
            for (int i = 0; i < ahead; ++i) ranking.push_back(Place("rival" + std::to_string(i), 900 - i, i));
            ranking.push_back(Place(body["playerId"]["objectId"], body["collected"], ahead));
            return ranking;
        };
        StoreRecord("Config.Competition.Config",
                    {{"enabled", true},
                     {"maxDoneLevel", 1},
                     {"leagues",
                      {{{"league", 2}, {"groupMaxCount", 30}, {"downgradePlace", 20}, {"upgradePlace", 3}},
                       {{"league", 3}, {"groupMaxCount", 30}, {"downgradePlace", 20}, {"upgradePlace", 3}}}}});
        StoreRecord("Data.Competition",
                    {{"EventId", 1}, {"Collected", 300}, {"wellComeLogged", true}, {"leaguesShowed", true}});
        Do("clock 2024-12-20T18:00:00Z");
        Do("set Data.MaxDoneLevel 30");
        Do("wait 3");
        Do("click Play");
        Do("wait 5");
    }
    ~RankedPlayer() {
        robot.Quit();  // while the backend is there
        CloudConfig::UseBackend("");
    }

    std::string ShownPlace() { return Text(kPlace); }
    // Starts one second before the end and waits four, so the game lives through the end itself
    // instead of finding it already past.
    void EndEvent() {
        ServerTime::SetNow(Date(2024, 12, 20, 18, 59, 59, 0, DateKind::Utc));
        Do("wait 4");
    }
    void CloseLeaderboard() {
        Do("click CompetitionDialog/Panel/Close");
        Do("wait 1");
    }

    ParseTables tables;
    int ahead = 4;
};

}  // namespace

TEST(Competition, CountsPiecesOfNewLevelsAndBanksThemWithTheWin) {
    CompetingPlayer player(10);
    player.Do("level 2");
    EXPECT_EQ(player.Do("tree Competition/Count")["tree"][0]["text"], "+0");
    // The mark is false as long as the level runs. If it is still false at the next start, the
    // level was left without an end.
    EXPECT_EQ(player.Progress()["LastPlayedExitSuccess"], false);
    EXPECT_EQ(player.Do("play")["result"], "won");
    int collected = player.Progress()["Collected"];
    EXPECT_GT(collected, 0);
    // Each piece counts ten, so the sum must be a multiple of ten. The win then raises the
    // multiplier from 10 to 30 for the next level.
    EXPECT_EQ(collected % 10, 0);
    EXPECT_EQ(player.Progress()["Multiplier"], 30);
    player.Do("wait 4");
    player.Do("level 2");
    EXPECT_FALSE(player.IsSeen("Competition/Count")) << "a level that was done before counts nothing";
}

TEST(Competition, ALevelThatWasLeftCostsAStep) {
    CompetingPlayer player(30);
    player.Do("level 2");
    // Quitting in the middle leaves the mark on false. The next start takes the multiplier one
    // step down, from 30 to 10, and sets the mark back so that it costs only once.
    player.Do("quit");
    player.Do("wait 1");
    EXPECT_EQ(player.Progress()["Multiplier"], 10);
    EXPECT_EQ(player.Progress()["LastPlayedExitSuccess"], true);
}

TEST(Competition, WhoGoesBackToTheMapWithoutAMoveKeepsTheMultiplier) {
    CompetingPlayer player(30);
    player.Do("level 2");
    player.Do("click Pause");
    player.Do("wait 1");
    // Unlike quitting in the level, this way out is a proper one, and without a move nothing was
    // at stake. The new start afterwards shows that the 30 were also stored.
    player.Do("click PauseDialog/Panel/Leave");
    player.AwaitScreen("MainMenuScreen");
    player.Do("quit");
    player.Do("wait 1");
    EXPECT_EQ(player.Progress()["Multiplier"], 30);
}

TEST(Competition, AWinCountsAlsoWhenTheGameIsKilledBeforeItsResult) {
    CompetingPlayer player(10);
    player.Do("level 2");
    // One piece at a multiplier of 10 makes the 10 points that are expected after the new start.
    BaseArmor::OnDestroyElement(ElementType::Simple, 0, std::nullopt);
    App::Location()->CompletedMode();
    // The record is taken right after the goal was reached and put back after quitting. Whatever
    // quitting writes is lost that way, as if the game had been killed at this point.
    Json kept = player.Progress();
    player.Do("quit");
    player.StoreRecord("Data.Competition", kept);
    player.Do("wait 1");
    EXPECT_EQ(player.Progress()["Collected"], 10);
    EXPECT_EQ(player.Progress()["Multiplier"], 30);
}

TEST(Competition, ALevelThatWasDoneBeforeHasNothingAtStake) {
    CompetingPlayer player(30, 10);
    auto leave = [&player] {
        player.Do("click Pause");
        player.Do("wait 1");
        player.Do("click PauseDialog/Panel/Leave");
    };
    player.Do("level 11");
    leave();  // without a move, so nobody asks
    player.Do("wait 4");
    player.Do("level 4");
    // The booster counts as a move. Without it the player would leave unasked, as in level 11, and
    // there would be no dialog to look at.
    player.Do("booster HummerBooster 4 4");
    player.Do("settle");
    leave();
    player.Do("wait 1");
    player.Do("tree ConfirmDialog/Panel/Above/Icons");
    EXPECT_FALSE(player.IsSeen("ConfirmDialog/Panel/Above/Icons/Competition"));
}

TEST(Competition, ShowsBeforeALevelWhatItsPiecesBring) {
    CompetingPlayer player(10, 11);
    const std::string multiplier = "PreLevelDialog/Panel/Competition/Multiplier";
    for (bool areThereHearts : {true, false}) {
        // Level 12 is the next one after the 11 that are done. Its first colour is switched on and
        // off, and the multiplier may only be seen while the level has the pieces that the event
        // asks for.
        auto level = App::Models().map->GetLocationByNum(WorldType::main, 12);
        level->levelData->ConfigData()->colors.enabledColors[0] = areThereHearts;
        player.Do("dialog PreLevelDialog");
        player.Do("wait 1");
        EXPECT_EQ(player.IsSeen(multiplier), areThereHearts);
        if (areThereHearts) EXPECT_EQ(player.Text(multiplier), "x10");
    }
}

TEST(Competition, PaysByTheFinalRankingAlsoWhenAnOlderOneWasOpen) {
    RankedPlayer player;
    ASSERT_EQ(player.ShownPlace(), "5.");
    FillEachVisit();
    player.ahead = 3;
    player.EndEvent();
    ASSERT_EQ(player.ShownPlace(), "4.");
    // A first place would be worth 400. The payment has to go by the fourth place that was on the
    // screen when the event was over.
    player.ahead = 0;  // whatever comes now, this is what the player has seen
    App::CompetitionManager()->UpdateParseResult();
    player.Do("wait 1");
    int diamonds = player.Diamonds();
    player.CloseLeaderboard();
    EXPECT_EQ(player.Dialog(), "CompetitionRewardDialog");
    EXPECT_EQ(player.Diamonds(), diamonds + 100);
    // Fourth is behind the upgrade at 3 and well before the downgrade at 20, so the league stays
    // at 2.
    EXPECT_EQ(VellCloudHelper::Cloud().competitionLeague, 2);
    player.Do("wait 3");
    player.Do("key Escape");
    player.Do("wait 5");
    EXPECT_EQ(player.Diamonds(), diamonds + 100) << "once";
    EXPECT_EQ(player.Dialog(), "CompetitionWellcomeDialog") << "the next level counts for the next event";
}

TEST(Competition, PaysNobodyElse) {
    RankedPlayer player;
    player.EndEvent();
    int diamonds = player.Diamonds();
    // The progress is cleared between the end of the event and the closing of the leaderboard. The
    // reward belonged to the old progress and must not go to the new one.
    App::Controllers().clearProgress->OnClearedProgressData();
    player.CloseLeaderboard();
    EXPECT_NE(player.Dialog(), "CompetitionRewardDialog");
    EXPECT_EQ(player.Diamonds(), diamonds);
    player.AwaitDialog("CompetitionWellcomeDialog");  // the next event has begun
}

TEST(Competition, ItsButtonWaitsForARankingThatIsOnItsWay) {
    RankedPlayer player;
    player.CloseLeaderboard();
    // The update that the added points cause gets no answer, so the ranking is out of date when
    // the button is pressed.
    player.tables.isLost = true;
    App::CompetitionManager()->CheatAddCollected(10);
    player.Do("wait 1");
    player.tables.isLost = false;
    // The answer takes three seconds: after one the blocker is still up, after five the
    // leaderboard has opened by itself.
    player.tables.delay = 3;
    App::CompetitionManager()->OnEventButtonClick();
    player.Do("wait 1");
    EXPECT_EQ(player.Dialog(), "GameBlockerDialog");
    player.Do("wait 4");
    EXPECT_EQ(player.Dialog(), "CompetitionDialog");
}

TEST(Competition, PointsOfALevelThatOutlastsItsEventAreLost) {
    CompetingPlayer player(10);
    player.Do("level 2");
    BaseArmor::OnDestroyElement(ElementType::Simple, 0, std::nullopt);
    EXPECT_EQ(App::CompetitionManager()->LocalCollected(), 10);
    // The points are still held only in the level when the time jumps. They belong to the event
    // that is over, so the win must not add them to the one that now runs.
    ServerTime::SetNow(Date(2090, 1, 2, 0, 0, 0, 0, DateKind::Utc));  // the next one runs
    App::Location()->Win();
    EXPECT_EQ(player.Progress()["Collected"], 0);
}

TEST(CompetitionDialog, LetsTheRowClimbToItsPlace) {
    MapPlayer player;
    player.Do("dialog CompetitionDialog");  // from the 10th place to the 4th
    player.Do("wait 5");
    EXPECT_EQ(player.Text("CompetitionDialog/Panel/Own/Row(Clone)/Name"), "You");
    EXPECT_EQ(player.Text("CompetitionDialog/Panel/Own/Row(Clone)/Place"), "4.");
    // The last place has no chest in its row, and the first place has a medal.
    player.Do("dialog CompetitionDialog/Last");
    EXPECT_FALSE(player.IsSeen("CompetitionDialog/Panel/Own/Row(Clone)/Chest"));
    player.Do("dialog CompetitionDialog/First");
    EXPECT_TRUE(player.IsSeen("CompetitionDialog/Panel/Own/Row(Clone)/Medal"));
}
