// The rankings of all players and of friends.

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "app/AppControllers.h"
#include "backend/CloudManager.h"
#include "backend/FriendsList.h"
#include "backend/ParseWorld.h"
#include "backend/parse/ParseForms.h"
#include "backend/store/DataManager.h"
#include "social/leaderboards/CachedLeaderBoardData.h"
#include "social/leaderboards/LeaderBoardManager.h"

using LeaderBoards::Board;
using testing::ElementsAre;

namespace {

// The default of 40 is the lowest level at which the boards load. They are enabled before Init, so
// tests that want them off switch them off afterwards.
struct BoardsWorld : ParseWorld {
    explicit BoardsWorld(int maxDoneLevel = 40) {
        Win(maxDoneLevel);
        Cloud().StartSync(true);
        Pass(5);
        boards->enabled = true;
        boards->Init();
    }
    // Every row has level 50, above the 40 of the default player. The position is given just for
    // rows of GlobalBoardFiltered, which carry their rank with them.
    std::string AddRow(const char* board, const std::string& playerId, const std::string& name, int position = 0) {
        return tables.Add(board, {{"playerId", ParseForms::PlayerPointer(playerId)},
                                  {"namePlayer", name},
                                  {"maxDoneLevel", 50},
                                  {"position", position}});
    }
    void Load() {
        boards->Update();
        Pass(2);
    }
    static std::vector<std::string> Names(LeaderboardType type) {
        std::vector<std::string> names;
        for (const auto& place : LeaderBoardsManager::GetLeaderboardDataReplacedByPlayer(type))
            names.push_back(std::to_string(place->position) + " " + place->name);
        return names;
    }

    LeaderBoardsManager* boards = App::LeaderBoardsManager();
};

// Id and position are the same number, so a test can pick the player by his rank: "351" is the one
// in place 351.
Board NumberedBoard(int count) {
    Board board;
    for (int i = 1; i <= count; ++i)
        board.push_back(std::make_shared<LeaderBoards::LeaderBoardData>(
            LeaderBoards::LeaderBoardData{.playerId = {std::to_string(i)}, .position = i}));
    return board;
}

}  // namespace

// Loading twice must ask the backend once, since the first answer still serves. Level 39 asks for
// nothing and never gets ready. Being enabled counts as well: the last game has the level but is
// switched off.
TEST(LeaderBoards, AreThereFromLevel40On) {
    for (auto [level, isOn] : {std::pair(39, false), {40, true}}) {
        BoardsWorld game(level);
        game.Load();
        game.Load();
        EXPECT_EQ(game.tables.Count("GET GlobalBoardFiltered"), isOn ? 1 : 0);
        EXPECT_EQ(game.boards->IsReady(), isOn);
    }
    BoardsWorld game;
    game.boards->enabled = false;
    game.Load();
    EXPECT_EQ(game.tables.Count("GET GlobalBoard"), 0);
}

// Neither the level nor the switch allows the boards here, and the data is disposed before the
// restart. The cached row must still get the guest's name, made from the player's id.
TEST(LeaderBoards, KeepThePlayersRowAlsoWhileTheyAreOff) {
    BoardsWorld game(1);
    game.boards->enabled = false;
    std::string player = game.Cloud().playerId;
    App::DataManager()->Dispose();
    game.Restart();
    EXPECT_EQ(kCachedLeaderBoardData->currentPlayerLeaderBoardData.name, "Guest_" + player);
}

// Ranks come from the filtered board: Bo is first although Ada was added first. Without a row of
// his own the player stands last with position 0, which means no rank. Once GlobalBoard has his
// row he follows the two as number 3.
TEST(LeaderBoards, HaveThePlayerBehindTheBest) {
    BoardsWorld game;
    const std::string& player = game.Cloud().playerId;
    for (const char* name : {"Ada", "Bo"}) {
        game.AddRow("GlobalBoard", name, name);
        game.AddRow("GlobalBoardFiltered", name, name, name == std::string("Ada") ? 2 : 1);
    }
    game.Load();
    EXPECT_THAT(game.Names(LeaderboardType::Global), ElementsAre("1 Bo", "2 Ada", "0 Guest " + player));
    game.AddRow("GlobalBoard", player, "Me");
    game.boards->UpdateLeaderboardDataIfNeed();
    game.Pass(2);
    EXPECT_THAT(game.Names(LeaderboardType::Global), ElementsAre("1 Bo", "2 Ada", "3 Me"));
    // The position is read from the cache, so the boards have to be saved first.
    LeaderBoardsManager::SaveLeaderboardDatas();
    EXPECT_EQ(LeaderBoardsManager::GetLocalPlayerPositionFromCache(LeaderboardType::Global), 3);
}

// The second name comes before the first has been answered. Both must end in one row, and the
// answer to the update in between, which doesn't know the new name yet, must not bring an old one
// back.
TEST(LeaderBoards, TwoNewNamesMakeOneRow) {
    BoardsWorld game;
    game.Load();
    game.boards->ChangeNameOfCurrentPlayer("Ada");
    game.boards->UpdateLeaderboardDataIfNeed();  // its answer is older than the name
    game.boards->ChangeNameOfCurrentPlayer("Bo");
    game.Pass(3);
    EXPECT_EQ(game.tables.Only("GlobalBoard")["namePlayer"], "Bo");
    EXPECT_EQ(game.tables.Only("GlobalBoard")["maxDoneLevel"], 40);
    EXPECT_EQ(game.boards->CurrentPlayerLeaderBoardData().name, "Bo");
}

// The id changes while the first name is still on its way. Two rows must result; a single one
// would mean that the second player had written over the row of the first.
TEST(LeaderBoards, ANameThatWasChosenByAnotherPlayerStaysWithHim) {
    BoardsWorld game;
    game.boards->ChangeNameOfCurrentPlayer("Ada");
    std::string other = game.tables.Add("Player", {});
    game.Cloud().Manager().SetPlayerId(other);
    game.Pass(2);
    game.boards->ChangeNameOfCurrentPlayer("Bo");
    game.Pass(2);
    EXPECT_EQ(game.tables.classes["GlobalBoard"].size(), 2u);
}

// The friend's Facebook id has to be matched with a player before the board is loaded. The
// stranger has a row too but must not show up. Without the account the player is left alone with
// position 0, and this takes no new load, as the connection is looked at when the list is read.
TEST(LeaderBoards, FriendsAreRankedByTheirLevels) {
    BoardsWorld game;
    game.Cloud().isFBConnectedByApi = true;
    game.Cloud().facebookUserId = "1";
    std::string mina = game.AddFriend("2");
    game.Cloud().Friends().StartUpdateFriends({{"2", "Mina"}});
    game.Pass(3);
    game.AddRow("GlobalBoard", mina, "Mina");
    game.AddRow("GlobalBoard", "stranger", "Zoë");
    game.AddRow("GlobalBoard", game.Cloud().playerId, "Me");
    game.Load();
    EXPECT_THAT(game.Names(LeaderboardType::Friends), ElementsAre("1 Mina", "2 Me"));
    game.Cloud().isFBConnectedByApi = false;
    EXPECT_THAT(game.Names(LeaderboardType::Friends), ElementsAre("0 Me"));
}

// Behind the hundred come the places 200, 500 and 1000 as far as they lie before the player, then
// the player himself. Player 1100 gets all three, so 104 rows; player 351 gets 200 and his own.
// For 201 the place 200 right before him is left out. Player 57 is within the hundred, and 5000
// isn't in the list of 1200, so neither adds a row.
TEST(LeaderBoards, ALongListIsCutBehindTheFirstHundred) {
    struct Case {
        int player;
        std::vector<int> behind;  // the first hundred
    };
    Board all = NumberedBoard(1200);
    for (const Case& one : std::vector<Case>{
             {57, {}}, {5000, {}}, {101, {101}}, {201, {201}}, {351, {200, 351}}, {1100, {200, 500, 1000, 1100}}}) {
        SCOPED_TRACE(one.player);
        Board cut = LeaderBoardsManager::UpdateLeaderboardFriendsGlobalSortedData(std::to_string(one.player), all);
        ASSERT_EQ(cut.size(), 100 + one.behind.size());
        EXPECT_EQ(cut[99]->position, 100);
        for (size_t i = 0; i < one.behind.size(); ++i) EXPECT_EQ(cut[100 + i]->position, one.behind[i]);
    }
}

// The function is replaced by one that just keeps the ids, so the test looks at what is asked, not
// at the table. Five are to go but three were added; the number must not be filled up with real
// players.
TEST(LeaderBoards, PlayersForTestsComeAndGo) {
    BoardsWorld game;
    game.AddRow("GlobalBoard", "real", "Ada");
    LeaderBoardsManager::AddCustomLeaderboardDataInGlobalBoard(3);
    game.Pass(2);
    EXPECT_EQ(game.tables.classes["GlobalBoard"].size(), 4u);
    Json gone;
    game.tables.functions["removePlayersFromLeaderboard"] = [&](const Json& body) {
        gone = body["playerIds"];
        return Json(true);
    };
    game.boards->RemoveCustomLeaderboardDataInGlobalBoard(5);
    game.Pass(2);
    EXPECT_EQ(gone.size(), 3u);
    EXPECT_FALSE(std::ranges::count(gone, Json("real")));
}

// The strip is empty while it is off and holds the player alone until friends are known. Init
// isn't called again after that, so the strip has to take in the friends by itself. The scores
// 500, 450, 400 and 300 put the player, who has 400, in third place.
TEST(FriendsStrip, RanksThePlayerAmongFriends) {
    BoardsWorld game;
    game.Cloud().facebookUserId = "1";
    std::vector<FbUserData> friends;
    for (auto [id, score] : {std::pair("2", 300), {"3", 500}, {"4", 450}}) {
        game.tables.Add("LevelData",
                        {{"levelNum", 7}, {"scores", score}, {"playerId", {{"objectId", game.AddFriend(id)}}}});
        friends.push_back({id, std::string("Friend ") + id});
    }
    App::SaveData().SetScoreCount(7, 400);
    LeaderBoardManager& strip = *App::Models().leaderBoardManager;
    strip.Init(7);
    EXPECT_TRUE(strip.LeaderData().empty()) << "it is off";
    strip.enabled = true;
    strip.Init(7);
    EXPECT_EQ(strip.LeaderData().size(), 1u);
    game.Cloud().Friends().StartUpdateFriends(friends);  // the account is connected there
    game.Pass(3);
    std::vector<std::string> order;
    for (const auto& leader : strip.LeaderData())
        order.push_back(std::to_string(leader.number) + (leader.isYou ? " you" : " " + leader.playerFbId));
    EXPECT_THAT(order, ElementsAre("1 3", "2 4", "3 you", "4 2"));
}
