/*
 * Checks that the device and the LevelData rows of the backend both end up with the higher score
 * of a level. ScoredGame ties the cloud's score events to the scores controller, then syncs; the
 * test does that again after each new start.
 */
#include "backend/ScoresController.h"

#include <gtest/gtest.h>

#include "ParseWorld.h"
#include "app/AppControllers.h"

namespace {

struct ScoredGame : ParseWorld {
    ScoredGame() { Start(); }
    void Start() {
        auto scores = App::Controllers().scores;
        // Both handlers have to be there before StartSync, whose events they wait for.
        Cloud().EventGetScoreData.Add(nullptr, [scores] { scores->OnGetScoreEventHandler(); });
        Cloud().EventSetScoreData.Add(nullptr, [scores](const auto& rows) { scores->OnGetScoreFromServer(rows); });
        Cloud().StartSync(true);
        Pass(5);
    }
    std::string Store(int level, int score) {
        Json player{{"__type", "Pointer"}, {"className", "Player"}, {"objectId", Cloud().playerId}};
        return tables.Add("LevelData", {{"playerId", player}, {"levelNum", level}, {"scores", score}});
    }
    int Stored(const std::string& id) { return tables.classes["LevelData"][id]["scores"]; }
};

}  // namespace

TEST(Scores, TheHigherOneCountsOnBothSides) {
    ScoredGame game;
    game.Win(3);
    std::string first = game.Store(1, 4000);
    std::string second = game.Store(2, 4000);
    game.Store(9, 4000);
    // Level 1 is better here, level 2 in the backend, and level 3 has no row yet. Level 9 lies
    // beyond the three levels done.
    App::SaveData().SetScores({{1, 5000}, {2, 3000}, {3, 700}});
    game.Restart();
    game.Start();
    EXPECT_EQ(game.Stored(first), 5000);
    EXPECT_EQ(game.Stored(second), 4000);
    EXPECT_EQ(App::SaveData().FindScore(1), 5000);
    EXPECT_EQ(App::SaveData().FindScore(2), 4000);
    EXPECT_EQ(App::SaveData().FindScore(9), 0) << "the player hasn't finished it";
    EXPECT_EQ(game.tables.classes["LevelData"].size(), 4) << "the third has a row now";

    // The device has lost its scores, so these can come from the rows alone.
    game.Reinstall();
    game.Start();
    EXPECT_EQ(App::SaveData().FindScore(1), 5000);
    EXPECT_EQ(App::SaveData().FindScore(3), 700);
    EXPECT_EQ(game.tables.classes["LevelData"].size(), 4);
}
