/*
 * Checks that corrections waiting at the backend change a player once, even when deleting them
 * afterwards fails. The fixture puts rows into the tables and syncs; the test restarts the game
 * and reads back both the player and the rows left.
 */
#include <gtest/gtest.h>

#include "ParseWorld.h"
#include "backend/PlayerForceTransactionManager.h"

namespace {

struct CorrectedGame : ParseWorld {
    CorrectedGame() { Start(); }
    void Start() {
        App::PlayerForceTransactionManager()->SyncForceTransactions();
        Cloud().StartSync(true);
        Pass(5);
        Sync();
    }
    void Correct(const char* field, const char* value) {
        Json player{{"__type", "Pointer"}, {"className", "Player"}, {"objectId", Cloud().playerId}};
        tables.Add("ForcePlayerTransactions",
                   {{"playerId", player}, {"ActionType", "Change"}, {"FieldType", field}, {"ActionValue", value}});
    }
    size_t Left() { return tables.classes["ForcePlayerTransactions"].size(); }
};

}  // namespace

TEST(ForceTransactions, AreAppliedOnceAndDeleted) {
    CorrectedGame game;
    game.Correct("diamonds", "-100");
    game.Correct("maxDoneLevel", "7");
    // With deletion refused, the first run applies both rows but leaves them, so the second run
    // meets corrections already applied.
    game.tables.refused = "DELETE ForcePlayerTransactions";
    game.Restart();
    game.Start();
    EXPECT_EQ(game.Player()["diamonds"], 400);
    EXPECT_EQ(game.Player()["maxDoneLevel"], 7);
    EXPECT_EQ(game.Left(), 2) << "deleting them has failed";

    game.tables.refused.clear();
    game.Restart();
    game.Start();
    // A second -100 would give 300 here.
    EXPECT_EQ(game.Player()["diamonds"], 400);
    EXPECT_EQ(game.Left(), 0);
}
