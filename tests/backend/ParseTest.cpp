/*
 * Drives ParseDB against a backend peer and compares what the callbacks report with the rows the
 * peer holds. Each test builds an Online game with a new player, so its rows can be told from
 * those of other tests by that player's id. Requests are asynchronous: a test starts them and then
 * runs Until a callback has changed a local variable, or calls Peer::Settle where there is no
 * callback to wait for. Faults are set with Misbehave and taken back with an empty object, which
 * the fixture does first because the peer is one shared instance.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "Peer.h"
#include "backend/FriendsList.h"
#include "backend/VellCloudMain.h"
#include "backend/parse/ParseDB.h"
#include "backend/parse/ParseForms.h"
#include "data/AppSettings.h"
#include "data/SavedGame.h"
#include "engine/base/Log.h"
#include "engine/net/Http.h"
#include "engine/net/LocalServer.h"
#include "engine/scene/World.h"

using LeaderBoards::LeaderBoardData;
using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::SizeIs;
using testing::UnorderedElementsAre;

namespace {

// A game with a player of its own at the backend.
struct Online : SavedGame {
    // The peer is cleared of faults and connected before the cloud starts, since making the player
    // already needs a working backend. If Until ends without a player, playerId becomes an empty
    // string instead of an empty optional being read.
    Online() {
        peer.Misbehave(Json::object());
        peer.Connect();
        Begin();
        std::optional<CreateParseObjectResult> created;
        parse->CreateNewPlayer(nullptr, [&](const auto& player) { created = player; }, "", false);
        Until([&] { return created.has_value(); });
        cloud->playerId = created ? created->objectId : "";
    }
    // Kept apart from the constructor so that a test can call it again after StartAgain; both
    // pointers are then taken anew.
    void Begin() {
        cloud = &VellCloudMain::Instance();
        cloud->Initialize({.deviceId = "device", .devicePlatform = "otherOS", .gameVersion = 12});
        parse = &cloud->Db();
    }

    static bool Until(const std::function<bool()>& done) { return Peer::Until(done); }
    // Reads playerId at the moment of the call, so a test that clears or swaps the id has to build
    // this filter before doing so or after putting the id back.
    Json OfPlayer() const { return {{"playerId", ParsePointer("Player", cloud->playerId)}}; }
    static Json ParsePointer(const char* table, const std::string& id) {
        return {{"__type", "Pointer"}, {"className", table}, {"objectId", id}};
    }
    // With no such row, at(0) throws and ends the test rather than reading past the end.
    Json Player() const { return peer.Rows("Player", {{"objectId", cloud->playerId}}).at(0); }

    Peer& peer = Peer::Instance();
    VellCloudMain* cloud = nullptr;
    ParseDB* parse = nullptr;
};

}  // namespace

TEST(Parse, APlayerIsMadeFoundAndChanged) {
    Online game;
    // The updates carry this count and subtract what was sent once it is stored: 3 go out, 1 is
    // added meanwhile, and 4 - 3 = 1 remains. Zeroing the count would lose the new one, and
    // subtracting for both updates would give -2.
    game.cloud->offlineSessionsCount = 3;
    int updates = 0;
    // Adding isDone counts successes only, so a refused update can never bring the sum to 2.
    game.parse->UpdatePlayer(nullptr, {{"maxDoneLevel", 7}, {"GDPR", false}}, [&](bool isDone) { updates += isDone; });
    game.parse->UpdatePlayer(nullptr, {{"diamonds", 5}, {"GDPR", false}}, [&](bool isDone) { updates += isDone; });
    game.cloud->offlineSessionsCount += 1;  // meanwhile
    ASSERT_TRUE(game.Until([&] { return updates == 2; }));
    EXPECT_EQ(game.cloud->offlineSessionsCount, 1) << "what was sent counts once";

    Diary diary;
    game.parse->OnPlayerDataReceived.Add(nullptr, [&](const PlayerData& player) { diary.push_back(player.objectId); });
    game.parse->FindPlayer(nullptr, game.cloud->playerId,
                           [&](const std::optional<PlayerData>& player) {
                               diary.push_back(std::to_string(player->maxDoneLevel) + " " +
                                               std::to_string(player->diamonds) + " " +
                                               std::to_string(player->sessionsCount));
                               EXPECT_FALSE(player->facebookReward);
                               EXPECT_TRUE(player->createDate);
                           },
                           {});
    game.parse->FindPlayer(nullptr, "nobody", [&](const auto& player) { diary.push_back(player ? "?" : "none"); }, {});
    // The three entries are the id from the event, the numbers of the player found, and "none" for
    // the unknown id. The two searches may be answered in either order, but the event has to come
    // before the callback of its own search.
    ASSERT_TRUE(game.Until([&] { return diary.size() == 3; }));
    EXPECT_THAT(diary, testing::IsSupersetOf({std::string("none"), std::string("7 5 3")}));
    EXPECT_LT(std::ranges::find(diary, game.cloud->playerId), std::ranges::find(diary, "7 5 3"));
    EXPECT_EQ(game.Player()["GDPR"], false) << "the caller's value";

    game.cloud->playerId.clear();
    bool isRefused = false;
    game.parse->UpdatePlayer(nullptr, {{"diamonds", 5}}, [&](bool isDone) { isRefused = !isDone; });
    // Without a player id no request goes out, yet the refusal is not given inside the call
    // either; it comes with the next frame.
    EXPECT_FALSE(Http::IsBusy() || isRefused);
    World::Frames(1);
    EXPECT_TRUE(isRefused) << "nobody to change";
}

TEST(Parse, DevicesAreFoundByTheirId) {
    Online game;
    // Built from the new player's id, so that a device row left by another test cannot match.
    game.cloud->deviceIFA = "device of " + game.cloud->playerId;
    Store::SetText("Static.deviceUniqueID", game.cloud->deviceIFA);
    std::string news;
    // Clears news and waits until a callback fills it, so an empty result means that neither
    // callback spoke. The flag of the second callback separates a search that found nothing from
    // one that failed.
    auto look = [&] {
        news.clear();
        game.parse->IsDeviceIFAinDB(
            nullptr, [&](const DeviceData& device) { news = device.playerId.objectId; },
            [&](bool isUnknown) { news = isUnknown ? "unknown" : "failed"; });
        game.Until([&] { return !news.empty(); });
        return news;
    };
    EXPECT_EQ(look(), "unknown");
    game.parse->CreateNewDevice(nullptr, [&](const auto& device) { game.cloud->currentDevice = device->objectId; });
    ASSERT_TRUE(game.Until([&] { return !game.cloud->currentDevice.empty(); }));
    EXPECT_EQ(look(), game.cloud->playerId);
    // A server error has to be told apart from "unknown", which is the answer of a search that
    // worked and found no row.
    game.peer.Misbehave({{"status", 500}});
    EXPECT_EQ(look(), "failed");
    game.peer.Misbehave(Json::object());
    bool isGone = false;
    game.parse->RemoveDevice(nullptr, game.cloud->currentDevice, [&](bool isDone) { isGone = isDone; });
    ASSERT_TRUE(game.Until([&] { return isGone; }));
    EXPECT_EQ(look(), "unknown");
}

TEST(Parse, ScoresGoInBatchesAndComeBackAmongFriends) {
    Online game;
    std::string friendId = "fb-" + game.cloud->playerId;
    // The zero score of level 900 must not be stored: 61 entries go in and 60 rows are expected.
    std::vector<LevelScoreData> scores = {{.levelNum = 900, .scores = 0}};
    for (int level = 1; level <= 60; ++level) scores.push_back({.levelNum = level, .scores = level * 10});
    game.parse->CreateNewScoreData(scores);
    ASSERT_TRUE(game.Until([&] { return game.peer.Rows("LevelData", game.OfPlayer()).size() == 60; }));

    bool isLinked = false;
    // Scores among friends are asked for by Facebook id, so the player is given one first and then
    // counts as its own friend.
    game.parse->UpdatePlayer(nullptr, {{"fbId", friendId}, {"fbActive", true}},
                             [&](bool isDone) { isLinked = isDone; });
    ASSERT_TRUE(game.Until([&] { return isLinked; }));
    FriendsList& friends = game.cloud->Friends();
    bool isLoaded = false;
    game.cloud->EventFriendsLevelsScoresLoaded.Add(nullptr, [&] { isLoaded = true; });
    // Loads level 7 anew and returns its score, or -1 if the load did not finish or gave anything
    // but one row. The id "somebody" must add no row. The first answer is 70 because level 7 was
    // stored with 7 * 10.
    auto ask = [&] {
        isLoaded = false;
        friends.GetCloudScoresByLevelNumWithinFriends(7, {friendId, "somebody"});
        const auto* rows = game.Until([&] { return isLoaded; }) ? friends.GetPreLoadedScoreDataByLevel(7) : nullptr;
        return rows && rows->size() == 1 ? rows->front().scores : -1;
    };
    EXPECT_EQ(ask(), 70);
    // Copied rather than referenced, because each later ask loads this list again.
    LevelsData row = friends.GetPreLoadedScoreDataByLevel(7)->front();
    EXPECT_EQ(row.playerId.objectId, game.cloud->playerId);
    game.parse->UpdateScoreData({{.levelNum = 7, .scores = 99, .lvlID = row.objectId}});
    // UpdateScoreData is given no callback here, so the question is repeated until the new score
    // appears.
    EXPECT_TRUE(game.Until([&] { return ask() == 99; }));
}

TEST(Parse, ConsentStaysUntilItIsStored) {
    Online game;
    game.parse->SendAdsConsentResult(true);
    EXPECT_THAT(game.cloud->consentLogs, SizeIs(1)) << "nobody knows this device yet";
    game.cloud->currentDevice = "device1";
    // Two more results follow while the first is still waiting. Three rows show that the waiting
    // one was sent too, and that sends under way together stored none of them twice.
    game.parse->SendAdsConsentResult(false);
    game.parse->SendAdsConsentResult(true);
    ASSERT_TRUE(game.Until([&] { return game.cloud->consentLogs.empty(); }));
    std::vector<Json> rows = game.peer.Rows("Consent", game.OfPlayer());
    ASSERT_THAT(rows, SizeIs(3)) << "each once";
    EXPECT_EQ(rows[0]["deviceId"]["objectId"], "device1");
}

TEST(Parse, ABatchForgetsOnlyWhatWasStored) {
    Online game;
    // Whatever is asked, this server answers as a Parse batch does, with one result for each
    // request in the same order: the first is stored, the second refused. Entry "a" is therefore
    // forgotten and "b" stays.
    LocalServer server([](const std::string&) {
        std::string body = R"([{"success":{"objectId":"1"}},{"error":{"code":119,"error":"no"}}])";
        return "HTTP/1.1 200 OK\r\nContent-Length: " + std::to_string(body.size()) + "\r\n\r\n" + body;
    });
    // Changed only now, because the constructor needed the peer to make the player.
    AppSettings::Instance().backendUrl = server.Url();
    game.cloud->consentLogs = {{.state = true, .date = "a"}, {.state = false, .date = "b"}};
    game.cloud->currentDevice = "device1";
    game.parse->SendConsentBatch();
    ASSERT_TRUE(game.Until([&] { return game.cloud->consentLogs.size() < 2; }));
    EXPECT_EQ(game.cloud->consentLogs[0].date, "b");
}

TEST(Parse, RowsThatMustNotBeLostWaitForTheBackend) {
    Online game;
    std::string player = game.cloud->playerId;
    Json ofPlayer = game.OfPlayer();
    game.peer.Misbehave({{"down", true}});
    // Settling after each row gives its attempt time to fail before the next is saved. The numbers
    // must later come out as 1, 2, 3 in order of creation.
    for (int i : {1, 2, 3}) {
        game.parse->SaveEconomyData({{"number", i}});
        Peer::Settle();
    }
    game.parse->SaveResetProgressData();
    // Victories are not kept for later, so this row is expected to be missing at the end.
    game.parse->SaveVictoryData({{"number", 1}});
    Peer::Settle();
    // Takes the place of the reset still waiting, so one row arrives instead of two.
    game.parse->SaveResetProgressData();
    game.parse->SaveIapData({{"product", "x"}});
    Peer::Settle();

    game.StartAgain(Clock::UtcNow());
    // The peer has to work again before Begin, so that rows kept from the earlier run do not meet
    // the fault once more.
    game.peer.Connect();
    game.peer.Misbehave(Json::object());
    game.Begin();
    int purchases = 0;
    game.parse->OnNewIAPSaved.Add(nullptr, [&] { ++purchases; });
    // The purchase was saved last, so its arrival is taken as the sign that the rows waiting
    // before it have been sent as well.
    ASSERT_TRUE(game.Until([&] { return purchases == 1; }));
    std::vector<Json> rows = game.peer.Rows("GameEconomy", ofPlayer);
    // Parse writes createdAt as ISO 8601 text in UTC, so sorting the text sorts by time.
    std::ranges::sort(rows, {}, [](const Json& row) { return row["createdAt"].get<std::string>(); });
    ASSERT_THAT(rows, SizeIs(3));
    for (int i = 0; i < 3; ++i) EXPECT_EQ(rows[i]["number"], i + 1);
    EXPECT_THAT(game.peer.Rows("ResetProgress", ofPlayer), SizeIs(1)) << "the newest stands for all";
    EXPECT_THAT(game.peer.Rows("Victories", ofPlayer), IsEmpty());
}

TEST(Parse, APurchaseWhoseAnswerWasLostIsStoredOnce) {
    Online game;
    // The backend stores the purchase but the game hears nothing, so the game sends it again. That
    // second sending must be recognised: one row, and one report that it was saved.
    game.peer.Misbehave({{"lost", true}});
    game.parse->SaveIapData({{"product", "x"}});
    Peer::Settle();
    game.peer.Misbehave(Json::object());
    int purchases = 0;
    game.parse->OnNewIAPSaved.Add(nullptr, [&] { ++purchases; });
    ASSERT_TRUE(game.Until([&] { return purchases == 1; }));
    EXPECT_THAT(game.peer.Rows("IAPs", game.OfPlayer()), SizeIs(1));
}

// Not once more on each connection that was kept.
TEST(Parse, ARowWhoseConnectionBreaksOffIsSentOnce) {
    Online game;
    int answers = 0;
    // Four requests overlap so that more than one connection can be open and kept before the fault
    // is set.
    for (int i = 0; i < 4; ++i) game.parse->GetTimeStamp(nullptr, [&](int64_t) { ++answers; }, {});
    ASSERT_TRUE(game.Until([&] { return answers == 4; }));
    game.peer.Misbehave({{"lost", true}});
    game.parse->SaveVictoryData({{"number", 1}});
    Peer::Settle();
    game.peer.Misbehave(Json::object());
    // The row itself arrives although its answer is lost, so one is expected rather than none.
    EXPECT_THAT(game.peer.Rows("Victories", game.OfPlayer()), SizeIs(1));
}

TEST(Parse, ARowOfAPlayerToComeWaitsForThatPlayer) {
    Online game;
    // Takes the id away but remembers it, so the purchase is saved while the game has no player.
    std::string player = std::exchange(game.cloud->playerId, "");
    game.parse->SaveIapData({{"product", "early"}});
    Peer::Settle();
    // Searches the purchases of all players, since a row sent too early would belong to nobody the
    // filter could name. Rows without a product count as an empty text.
    for (const Json& row : game.peer.Rows("IAPs")) EXPECT_NE(row.value("product", ""), "early");
    // Nothing is saved again: the id alone must be enough to release the waiting row, and the row
    // must then carry that id.
    game.cloud->playerId = player;
    ASSERT_TRUE(game.Until([&] { return !game.peer.Rows("IAPs", game.OfPlayer()).empty(); }));
}

TEST(Parse, TheBackendUnderstandsWhateverTheGameTellsIt) {
    Online game;
    ParseDB& parse = *game.parse;
    std::vector<std::string> failures;
    // Many calls below have no callback, so their failures can be seen only in the log, as
    // messages with ", err:" in them. The listener captures nothing and gets the vector through
    // the void pointer.
    int listening = Log::Listen(
        [](void* all, const LogMessage& message) {
            if (message.text.find(", err:") != std::string::npos)
                static_cast<std::vector<std::string>*>(all)->push_back(message.text);
        },
        &failures);
    // Comes first because the two device updates below need the id of a stored device.
    parse.CreateNewDevice(nullptr, [&](const auto& device) { game.cloud->currentDevice = device->objectId; });
    game.Until([&] { return !game.cloud->currentDevice.empty(); });
    parse.UpdateDevice(nullptr, game.cloud->currentDevice, {});
    parse.UpdateDeviceName(nullptr, game.cloud->currentDevice, {});
    parse.UpdateConsentData();

    // A letter outside ASCII, quotes, a line break and an array test the encoding on the way out;
    // the text is compared with the stored one at the end.
    Json row = {{"levelNum", 3}, {"text", "Ґ \"x\" \n"}, {"parts", Json::array({1, 2})}};
    parse.SaveVictoryData(row);
    parse.SaveFailureData(row);
    parse.SaveEventData(row);
    parse.SaveTasksData(row);
    parse.SaveEconomyData(row);
    parse.SaveIapData(row);
    parse.SaveResetProgressData();
    parse.SaveFreeBonusData(row);
    parse.SaveErrorData(12, "message", 5, "name", {}, "text");
    parse.SaveCollectedFoodParts(4);
    parse.AddDialogLoggingDataInGlobalBoard(nullptr, {.dialogType = "type", .dialogName = "name"}, {});
    parse.LogSession();
    parse.LogDecoration(3, "lamp_1", "coins", 100, "2");
    parse.SaveFbConnectData(2);
    parse.SaveInvitesData({"friend"}, "map", -1);
    parse.AddABGroup(nullptr, 15, 2, {}, {});
    parse.AddLeaderboardDataInGlobalBoard(nullptr, {.maxDoneLevel = 8, .name = "Ada"}, {});

    Peer::Settle();
    World::Frames(2);
    // Has to happen before failures goes out of scope, because the listener holds its address.
    Log::StopListening(listening);
    EXPECT_THAT(failures, IsEmpty());
    // A call that silently sent nothing would log no failure either, so each of these tables must
    // also hold exactly one row of this player.
    for (const char* table :
         {"Device", "Victories", "Failures", "Events", "Tasks", "GameEconomy", "IAPs", "ResetProgress", "FreeBonus",
          "Errors", "FeedingCollectedFoodParts", "DialogsShowing", "Session_data", "DecorationEvent", "FbUsers",
          "Invites", "abTestsSegmentations", "GlobalBoard"})
        EXPECT_THAT(game.peer.Rows(table, game.OfPlayer()), SizeIs(1)) << table;
    EXPECT_EQ(game.peer.Rows("Victories", game.OfPlayer())[0]["text"], row["text"]);
}

TEST(Parse, OneRowTellsOfFullDisks) {
    Online game;
    std::vector<std::string> rows;
    // Returns true once the callback has added the id of the row used; comparing with the earlier
    // size keeps the answers of previous calls from counting.
    auto tell = [&](const std::string& id, bool noSpace) {
        size_t before = rows.size();
        game.parse->LogNotEnoughSpace(nullptr, id, noSpace, [&](const std::string& row) { rows.push_back(row); });
        return game.Until([&] { return rows.size() > before; });
    };
    // The first two calls name no row and must still end in the same one; the third names it and
    // changes the flag to false. The && runs them in order and stops before rows[0] is read if the
    // first got no answer.
    ASSERT_TRUE(tell("", true) && tell("", true) && tell(rows[0], false));
    EXPECT_THAT(rows, testing::Each(rows[0]));
    std::vector<Json> stored = game.peer.Rows("NoSpace", game.OfPlayer());
    ASSERT_THAT(stored, SizeIs(1));
    EXPECT_EQ(stored[0]["noSpace"], false);
    game.cloud->playerId.clear();
    game.parse->LogNotEnoughSpace(nullptr, "", true, {});
    EXPECT_FALSE(Http::IsBusy()) << "it would take a stranger's row";
}

TEST(Parse, CorrectionsAreTakenOnce) {
    Online game;
    // The client does not know the field "somethingNew", so the search must leave that row out:
    // three are posted and two are found.
    for (const char* field : {"diamonds", "extraB2", "somethingNew"}) {
        Json row = game.OfPlayer();
        row.update({{"ActionType", "Set"}, {"FieldType", field}, {"ActionValue", "5"}});
        game.peer.Ask("POST", "parse/classes/ForcePlayerTransactions", row);
    }
    std::optional<std::vector<PlayerForceTransaction>> found;
    auto find = [&] {
        found.reset();
        game.parse->FindForceTransactions(nullptr, game.cloud->playerId, [&](const auto& rows) { found = rows; }, {});
        game.Until([&] { return found.has_value(); });
        return found->size();
    };
    ASSERT_EQ(find(), 2u) << "one is for a later build";
    int diamonds = game.cloud->DiamondCount();
    for (const PlayerForceTransaction& transaction : *found) transaction.ApplyToPlayer();
    EXPECT_EQ(game.cloud->DiamondCount(), diamonds + 5);
    // The second round deletes rows that are already gone and must still report both as done, so
    // that a delete can be repeated.
    for (int i : {1, 2}) {
        std::optional<BatchResponse> response;
        game.parse->RemoveForceTransactions(nullptr, {found->at(0).objectId, found->at(1).objectId},
                                            [&](const BatchResponse& r) { response = r; });
        ASSERT_TRUE(game.Until([&] { return response.has_value(); }));
        EXPECT_THAT(response->isDone, ElementsAre(true, true)) << i << ": gone is gone";
    }
    EXPECT_EQ(find(), 0u);
}

TEST(Parse, PlacesOnBoardsAndInGroups) {
    Online game;
    std::string heard;
    // Empties heard as it returns it, so the next wait cannot take an old answer for a new one.
    // This is why the callbacks write a word such as "none" instead of leaving the text empty.
    auto wait = [&] {
        EXPECT_TRUE(game.Until([&] { return !heard.empty(); }));
        return std::exchange(heard, "");
    };
    auto place = [&](const std::optional<LeaderBoardData>& found) {
        heard = found ? found->name + " " + std::to_string(found->maxDoneLevel) : "none";
    };
    game.parse->GetLeaderboardDataOfLocalPlayerInGlobalBoard(nullptr, place, {});
    EXPECT_EQ(wait(), "none");
    // Far above the 8 that another test puts on the shared board, so that first place below
    // belongs to this player.
    LeaderBoardData own{.maxDoneLevel = 100'000, .name = "Ada"};
    game.parse->AddLeaderboardDataInGlobalBoard(nullptr, own,
                                                [&](const auto& row) { heard = row ? row->objectId : "none"; });
    EXPECT_NE(wait(), "none");
    game.parse->GetLeaderboardDataOfLocalPlayerInGlobalBoard(nullptr, place, {});
    EXPECT_EQ(wait(), "Ada 100000");
    for (const char* friendId : {"nobody", game.cloud->playerId.c_str()}) {
        std::string where = JsonText({{"$or", Json::array({{{"playerId", ParseForms::PlayerPointer(friendId)}}})}});
        game.parse->GetAllLeaderboardDataFromGlobalBoard(
            nullptr, {{"order", "-maxDoneLevel"}}, where,
            [&](const std::vector<LeaderBoardData>& places) { heard = std::to_string(places.size()); }, {});
        // The conversion to std::string makes this a comparison of text; two plain char pointers
        // would be compared by address.
        EXPECT_EQ(wait(), friendId == std::string("nobody") ? "0" : "1");
    }
    // Waited for before the sorted board is requested, so that the new row can be on it.
    game.parse->ForceUpdateFilteredLeaderboard(nullptr, [&] { heard = "updated"; });
    wait();
    game.parse->GetGlobalLeaderBoardSorted(nullptr, {{"limit", "5"}}, [&](const std::vector<LeaderBoardData>& places) {
        heard = std::to_string(places.at(0).position) + places[0].playerId.objectId;
    });
    EXPECT_EQ(wait(), "1" + game.cloud->playerId);

    game.parse->UpdateCompetition(nullptr, {.eventId = 4, .collected = 9, .league = 1, .group = -1, .playerName = "Al"},
                                  [&](const Json& reply) { heard = JsonText(reply["result"][0]["playerName"]); }, {});
    // The name comes back as UTF-16 bytes, low byte first: "A" is 65, 0 and "l" is 108, 0.
    EXPECT_EQ(wait(), "[65,0,108,0]");
    game.parse->AddABGroup(nullptr, 15, 2, [&] { heard = "added"; }, {});
    wait();
    game.parse->RequestABGroups(
        nullptr,
        [&](const std::vector<UserABGroupingModel>& groups) { heard = std::to_string(groups.at(0).abTestGroup); }, {});
    EXPECT_EQ(wait(), "2");
}

TEST(Parse, WhoJoinTogetherFillOneGroupAfterTheOther) {
    Online game;
    std::string self = game.cloud->playerId;
    size_t answers = 0;
    // Player "a" asks twice but keeps one row, so six answers leave five rows. With a limit of 2
    // these fill the groups as 0, 0, 1, 1, 2.
    for (const char* player : {"a", "b", "a", "c", "d", "e"}) {
        // Each request must take the id it finds when called, because the loop changes it without
        // waiting, which also lets the requests overlap.
        game.cloud->playerId = player;
        game.parse->UpdateCompetition(nullptr, {.eventId = 5, .collected = 9, .league = 1, .group = -1, .limit = 2},
                                      [&](const Json&) { ++answers; }, {});
    }
    game.cloud->playerId = self;
    EXPECT_TRUE(game.Until([&] { return answers == 6; }));
    std::vector<int> groups;
    // Selected by event alone, since the rows belong to five players; the other competition test
    // uses event 4.
    for (const Json& row : game.peer.Rows("Competition", {{"eventId", 5}})) groups.push_back(row["group"]);
    // Overlapping requests may be served in any order, so only the sizes of the groups are fixed,
    // not who is in which.
    EXPECT_THAT(groups, UnorderedElementsAre(0, 0, 1, 1, 2));
}

TEST(Parse, WhatIsNoAnswerIsAFailure) {
    Online game;
    // Pairs a fault with the error text the failure callback must give: the body if the fault
    // supplies one, otherwise 404. Status 200 alone is no success: a sign-in page, a bare true, an
    // empty body and JSON that is cut off all count as failures.
    for (auto [fault, error] : std::vector<std::pair<Json, std::string>>{
             {{{"down", true}}, "404"},
             {{{"half", true}}, "404"},
             {{{"status", 502}, {"body", "<html>Bad gateway</html>"}}, "<html>Bad gateway</html>"},
             {{{"status", 200}, {"body", "<html>Sign in to this network</html>"}},
              "<html>Sign in to this network</html>"},
             {{{"status", 200}, {"body", "true"}}, "true"},
             {{{"status", 200}, {"body", ""}}, "404"},
             {{{"status", 200}, {"body", "{\"result\":"}}, "{\"result\":"}}) {
        game.peer.Misbehave(fault);
        std::string heard;
        game.parse->GetTimeStamp(nullptr, [&](int64_t) { heard = "a time"; }, [&](const std::string& e) { heard = e; });
        EXPECT_THAT(heard, IsEmpty()) << "never inside the call";
        game.Until([&] { return !heard.empty(); });
        EXPECT_EQ(heard, error);
    }
}

TEST(Parse, WithoutABackendNothingIsSentOrKept) {
    Online game;
    AppSettings::Instance().backendUrl.clear();
    bool hasFailed = false;
    // With no address this row must be dropped, not queued for later.
    game.parse->SaveEconomyData({{"number", 1}});
    game.parse->GetConfig(nullptr, {}, [&] { hasFailed = true; });
    // As with other refusals, the failure is not reported inside the call but one frame later.
    EXPECT_FALSE(Http::IsBusy() || hasFailed);
    World::Frames(1);
    EXPECT_TRUE(hasFailed);
    game.peer.Connect();
    game.parse->SaveEconomyData({{"number", 2}});
    Peer::Settle();
    World::Frames(400);  // longer than a queued row would wait
    Peer::Settle();
    // Both saves would give two rows; one shows that the first was not kept, even after the long
    // wait.
    EXPECT_THAT(game.peer.Rows("GameEconomy", game.OfPlayer()), SizeIs(1));
}
