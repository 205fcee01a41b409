// From a login at Facebook to the player whom the backend knows by it.

#include "social/accounts/FbManager.h"

#include <gtest/gtest.h>

#include "backend/CloudManager.h"
#include "backend/ParseWorld.h"
#include "engine/scene/StandIn.h"
#include "engine/ui/Button.h"
#include "social/DialogWorld.h"
#include "social/accounts/FbHelper.h"
#include "social/facebook/FacebookApi.h"
#include "views/dialogs/StandInDialog.h"

namespace {

constexpr const char* kRobin = "7001000";  // who is logged in at the stand-in

// Collects the events of the manager and the cloud in one string, in the order in which they come.
// Each word ends with a space, so tests can compare the whole course or just its end.
struct FacebookWorld : ParseWorld {
    FacebookWorld() {
        Win(3);
        Cloud().StartSync(true);
        Pass(5);
        Files::Write(Files::DataFolder() + "/facebook.json", "{}");
        StandIn::SetAnswer("facebook", "allowed");
        Cloud().EventFBRewardReceived.Add(nullptr, [this] { told += "reward "; });
        Cloud().EventFBConnectFinalize.Add(nullptr, [this](bool) { told += "finalized "; });
        manager.connect.OnLoginSuccess.Add(nullptr, [this] { told += "login "; });
        manager.connect.OnLinked.Add(nullptr, [this] { told += "linked "; });
        manager.connect.OnFailed.Add(nullptr, [this] { told += "failed "; });
    }
    void Connect() {
        manager.LoginToFacebook(StatisticLogLocations::SETTINGS);
        Pass(20);
    }

    FbManager manager;
    std::string told;
};

}  // namespace

// The order matters here: the login succeeds, the reward follows and the finalizing comes last.
// "linked" must not appear, as no player had this account before.
TEST(FbManager, ANewAccountIsWrittenToThePlayer) {
    FacebookWorld game;
    game.Connect();
    EXPECT_EQ(game.told, "login reward finalized ");
    EXPECT_EQ(game.Player()["fbId"], kRobin);
    EXPECT_EQ(game.Player()["fbActive"], true);
    EXPECT_EQ(game.tables.Only("FbUsers")["location"], 12);
    EXPECT_EQ(game.Cloud().facebookName, "Robin");
}

// Both listeners write to the same string, which proves the order: first the game takes on the id
// it found, then it asks to remove the player it had. The other way round, a failure in between
// could leave the game with a player who is gone.
TEST(FbManager, ThePlayerWhoHadTheAccountGoesOnHere) {
    FacebookWorld game;
    std::string before = game.Cloud().playerId;
    std::string found = game.tables.Add(
        "Player", {{"fbId", kRobin}, {"fbActive", true}, {"fbReward", true}, {"maxDoneLevel", 3}, {"diamonds", 500}});
    std::string order;
    game.Cloud().Manager().OnNewPlayerId.Add(nullptr, [&](const std::string& id) { order += id + " "; });
    game.tables.onAsked = [&](const std::string& request) {
        if (request == "removePlayer") order += request;
    };
    game.Connect();
    EXPECT_EQ(order, found + " removePlayer");
    EXPECT_EQ(game.Cloud().playerId, found);
    EXPECT_FALSE(game.tables.classes["Player"].contains(before));
}

// Whatever happened before the failure may differ, so just the end of the events is compared. With
// "silent" no answer comes at all, and the failure has to be reported within the 20 that Connect
// passes. Nothing of the attempt may remain, neither in the cloud nor in the player's row.
TEST(FbManager, WhatGoesWrongConnectsNobody) {
    for (const char* fault : {"profile", "lookup", "silent"}) {
        SCOPED_TRACE(fault);
        FacebookWorld game;
        if (fault == std::string("profile")) StandIn::SetAnswer("facebook", "broken");
        if (fault == std::string("lookup")) game.tables.refused = "findPlayersByFbIds";
        if (fault == std::string("silent")) StandIn::SetAnswer("facebook", "silent");
        game.Connect();
        EXPECT_TRUE(game.told.ends_with("failed ")) << game.told;
        EXPECT_FALSE(game.Cloud().isFBConnectedByApi);
        EXPECT_FALSE(FacebookApi::Instance().IsLoggedIn()) << "the next start would connect by itself";
        EXPECT_EQ(game.Cloud().facebookUserId, "");
        EXPECT_FALSE(game.Player().contains("fbActive") && game.Player()["fbActive"] == true);
    }
}

// With two rows for one account there is no telling which one to go on with. The three rows are
// these two and the game's own; none may be removed or merged.
TEST(FbManager, TwoPlayersWithOneAccountStayAsTheyAre) {
    FacebookWorld game;
    for (int i = 0; i < 2; ++i) game.tables.Add("Player", {{"fbId", kRobin}, {"fbActive", true}});
    game.Connect();
    EXPECT_EQ(game.told, "login failed ");
    EXPECT_EQ(game.tables.classes["Player"].size(), 3u);
    EXPECT_FALSE(game.Cloud().isFBConnectedByApi) << "leaving the account would leave the progress behind";
}

// The same broken answer that fails a login by hand must not cost an account at a start: there the
// account is already known, and a bad connection is no reason to leave it.
TEST(FbManager, AStartWithoutAnswersKeepsTheAccount) {
    FacebookWorld game;
    game.Cloud().isFBConnectedByApi = true;
    game.Cloud().facebookUserId = kRobin;
    StandIn::SetAnswer("facebook", "broken");
    FacebookApi::Instance().Initialize();
    game.Pass(5);
    EXPECT_TRUE(game.Cloud().isFBConnectedByApi);
    EXPECT_EQ(game.Cloud().facebookUserId, kRobin);
}

TEST(FbManager, WhoHasAnAccountHearsOfAFailedLoginToo) {
    for (const char* fault : {"refused", "silent"}) {
        SCOPED_TRACE(fault);
        FacebookWorld game;
        game.Cloud().isFBConnectedByApi = true;
        game.Cloud().facebookUserId = kRobin;
        Files::Delete(Files::DataFolder() + "/facebook.json");  // the login has expired
        StandIn::SetAnswer("facebook", fault);
        game.Connect();
        if (fault == std::string("refused")) game.Connect();  // the first one has only started the service
        EXPECT_TRUE(game.told.ends_with("failed ")) << game.told;
    }
}

// The first page holds 3 friends, and the other 2 come after it. The second request is sent before
// the answers break, so its first page still arrives; the callback must then get those 3 instead
// of nothing.
TEST(FbManager, FriendsComeFromAllPages) {
    FacebookWorld game;
    FacebookApi::Instance().Initialize();
    game.Pass(1);
    std::vector<FbUserData> friends;
    FacebookApi::Instance().friends.GetFriendList([&](const auto& list) { friends = list; });
    game.Pass(2);
    ASSERT_EQ(friends.size(), 5u);
    EXPECT_EQ(friends.front().name, "Mina Holm");
    EXPECT_EQ(friends.back().id, "7001005");

    FacebookApi::Instance().friends.GetFriendList([&](const auto& list) { friends = list; });
    StandIn::SetAnswer("facebook", "broken");  // from the second page on
    game.Pass(2);
    EXPECT_EQ(friends.size(), 3u);
}

TEST(FbManager, OnlyFriendsWhoWereChosenAreInvited) {
    for (const char* answer : {"allowed", "cancelled"}) {
        SCOPED_TRACE(answer);
        DialogWorld game;
        game.Sync();
        StandIn::SetAnswer("facebook", answer);
        FbHelper::InviteFacebookFriends("MAP");
        game.Pass(0.3f);
        if (answer == std::string("allowed")) game.Open<StandInDialog>()->allowButton->Click();
        game.Pass(3);
        EXPECT_EQ(game.tables.classes["Invites"].size(), answer == std::string("allowed") ? 2u : 0u);
    }
}
