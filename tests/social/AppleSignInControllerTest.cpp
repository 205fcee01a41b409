// Linking an Apple account to the player whom the backend knows by it, and taking it off again.

#include "social/accounts/AppleSignInController.h"

#include <gtest/gtest.h>

#include "backend/CloudManager.h"
#include "engine/scene/StandIn.h"
#include "engine/ui/Button.h"
#include "foundation/localisation/TextTranslator.h"
#include "social/DialogWorld.h"
#include "social/accounts/FbController.h"
#include "views/dialogs/ConfirmDialog.h"
#include "views/dialogs/StandInDialog.h"

namespace {

struct AppleWorld : DialogWorld {
    explicit AppleWorld(const char* answer = "allowed") {
        StandIn::SetAnswer("apple", answer);
        // Answers with the players whose row carries the first id asked for. None means a new
        // account, one means an owner, and two can't be told apart.
        tables.functions["findPlayersByAppleUIDs"] = [this](const Json& body) {
            Json found = Json::array();
            for (const auto& [id, player] : tables.classes["Player"])
                if (player.value("appleUID", Json()) == body["appleUIDs"][0]) found.push_back(player);
            return found;
        };
        Win(3);
        Cloud().StartSync(true);
        Pass(5);
        apple->Init();
    }
    void Connect() {
        apple->Connect();
        Pass(1);
        // Some answers bring no card to tap, so its absence is accepted here.
        if (auto* card = Open<StandInDialog>()) card->allowButton->Click();
        Pass(5);
    }
    // And closes what tells of it.
    void BeConnected() {
        Connect();
        // Told reads the open message, so this one has to go before a test waits for the next.
        Open<OkDialog>()->Close();
        Pass(1);
    }
    void Disconnect() {
        apple->Disconnect();
        Pass(1);
        Open<ConfirmDialog>()->confirmButton->Click();
        Pass(5);
    }
    // Somebody else with the same account.
    std::string AddOwner() {
        // The owner's row; its id is returned. Level 3 equals the game's own progress, so a test
        // that must tell the two apart changes it.
        return tables.Add("Player",
                          {{"appleUID", kUser}, {"appleActive", true}, {"maxDoneLevel", 3}, {"diamonds", 500}});
    }

    static constexpr const char* kUser = "001234.desktop.5678";
    std::shared_ptr<AppleSignInController> apple = App::Controllers().appleSignInController;
};

}  // namespace

TEST(AppleSignIn, ANewAccountIsWrittenToThePlayer) {
    AppleWorld game;
    game.Connect();
    EXPECT_EQ(game.Told(), "apple_sign_in_login");
    EXPECT_TRUE(game.apple->IsConnected());
    EXPECT_EQ(game.Player()["appleUID"], game.kUser);
    EXPECT_EQ(game.Player()["appleActive"], true);
    // A synchronisation reads the row again, so the link has to be in the row and not just on the
    // device.
    game.Sync();
    EXPECT_TRUE(game.apple->IsConnected());
}

TEST(AppleSignIn, TwoTapsAskOnce) {
    AppleWorld game;
    // No frame passes between this call and the next, so the second comes before any card is
    // shown. One tap then has to leave no card behind.
    game.apple->Connect();
    game.Connect();
    EXPECT_FALSE(game.Open<StandInDialog>());
    EXPECT_EQ(game.Told(), "apple_sign_in_login");
}

TEST(AppleSignIn, ThePlayerWhoHadTheAccountGoesOnHere) {
    AppleWorld game;
    std::string before = game.Cloud().playerId;
    std::string owner = game.AddOwner();
    game.Connect();
    EXPECT_EQ(game.Told(), "apple_sign_in_login");
    EXPECT_EQ(game.Cloud().playerId, owner);
    // The device goes on as the owner, and the row it had before is deleted instead of being left
    // without a player.
    EXPECT_FALSE(game.tables.classes["Player"].contains(before));
}

// The player's row doesn't know of the account yet.
TEST(AppleSignIn, ASynchronisationMeanwhileForgetsNothing) {
    // The synchronisation starts with a delay of 1 or 2 seconds and the permission follows half a
    // second later with a delay of 1, so the two run into each other in different orders.
    for (float seconds : {1.f, 2.f}) {
        SCOPED_TRACE(seconds);
        AppleWorld game;
        game.apple->Connect();
        game.Pass(1);
        game.tables.delay = seconds;
        game.Cloud().StartSync(false);
        game.Pass(0.5f);
        game.tables.delay = 1;
        game.Open<StandInDialog>()->allowButton->Click();
        game.Pass(8);
        EXPECT_EQ(game.Told(), "apple_sign_in_login");
        EXPECT_TRUE(game.apple->IsConnected());
        EXPECT_EQ(game.Player()["appleUID"], game.kUser);
    }
}

TEST(AppleSignIn, AGameThatIsKilledWhileConnectingHarmsNoProgress) {
    // Stopping at the halves falls between the answers: 0.5 is before the first, 1.5 between the
    // first and the second.
    for (float seconds : {0.5f, 1.5f, 2.5f, 3.5f, 4.5f}) {  // each answer takes one
        SCOPED_TRACE(seconds);
        AppleWorld game;
        // A reference into the table, so the check at the end sees whatever the restarted game has
        // written to the owner's row.
        Json& owner = game.tables.classes["Player"][game.AddOwner()];
        owner["maxDoneLevel"] = 9;
        game.apple->Connect();
        game.Pass(1);
        game.tables.delay = 1;
        game.Open<StandInDialog>()->allowButton->Click();
        game.Pass(seconds);
        game.Restart();
        game.Cloud().StartSync(true);
        game.Pass(10);
        EXPECT_EQ(owner["maxDoneLevel"], 9);
        EXPECT_EQ(App::SaveData().maxDoneLevel.Value(), 3) << "the player hasn't chosen yet";
    }
}

TEST(AppleSignIn, BeforeTheBackendKnowsThePlayerItIsLinkedAfterwards) {
    AppleWorld game;
    game.tables.classes["Player"].clear();
    game.tables.classes["Device"].clear();
    // With its rows and ids gone, the game has no player to link. It has to get one first and
    // write the account to that one.
    game.Cloud().Manager().SetPlayerId("");
    game.Cloud().currentDevice.clear();
    game.Connect();
    EXPECT_EQ(game.Told(), "apple_sign_in_login");
    EXPECT_EQ(game.Player()["appleUID"], game.kUser);
}

TEST(AppleSignIn, WhatGoesWrongLinksNobody) {
    for (const char* fault : {"cancelled", "revoked", "lookup", "row", "two players"}) {
        SCOPED_TRACE(fault);
        // The name of the fault is passed as the sign-in's answer too. The first two faults come
        // from there, the others from the tables below.
        AppleWorld game(fault);
        if (fault == std::string("lookup")) game.tables.refused = "findPlayersByAppleUIDs";
        if (fault == std::string("row")) game.tables.refused = "PUT Player";
        if (fault == std::string("two players"))
            for (int i = 0; i < 2; ++i) game.AddOwner();
        std::string before = game.Cloud().playerId;
        game.Connect();
        EXPECT_EQ(game.Told(), "apple_sign_in_not_connected");
        EXPECT_EQ(game.Cloud().playerId, before);
        EXPECT_FALSE(game.apple->IsConnected());
        game.tables.refused.clear();
        // With the refusal lifted, a synchronisation mustn't complete the failed link afterwards.
        game.Sync();
        EXPECT_FALSE(game.apple->IsConnected());
    }
}

TEST(AppleSignIn, DisconnectingLeavesTheAccountItsProgress) {
    AppleWorld game;
    game.BeConnected();
    std::string account = game.Cloud().playerId;
    game.Disconnect();
    const Json& left = game.tables.classes["Player"][account];
    EXPECT_FALSE(game.apple->IsConnected());
    EXPECT_EQ(left["appleActive"], false);
    EXPECT_EQ(left["maxDoneLevel"], 3);
    // The device gets another player and starts from level 0, while the account's row keeps level
    // 3 and is marked inactive.
    EXPECT_NE(game.Cloud().playerId, account);
    EXPECT_EQ(App::SaveData().maxDoneLevel.Value(), 0);
}

TEST(AppleSignIn, AGameThatIsKilledWhileDisconnectingLeavesTheAccountItsProgress) {
    for (float seconds : {1.5f, 2.5f, 3.5f}) {  // each answer takes one
        SCOPED_TRACE(seconds);
        AppleWorld game;
        game.BeConnected();
        // The id is kept because the device may belong to another player after the restart; the
        // check has to read the account's own row.
        std::string account = game.Cloud().playerId;
        game.apple->Disconnect();
        game.Pass(1);
        game.tables.delay = 1;
        game.Open<ConfirmDialog>()->confirmButton->Click();
        game.Pass(seconds);
        game.Restart();
        game.Cloud().StartSync(true);
        game.Pass(10);
        EXPECT_EQ(game.tables.classes["Player"][account]["maxDoneLevel"], 3);
    }
}

TEST(AppleSignIn, ASlowDisconnectIsntAskedForTwice) {
    AppleWorld game;
    game.BeConnected();
    game.apple->Disconnect();
    game.Pass(1);
    game.tables.delay = 6;
    game.Open<ConfirmDialog>()->confirmButton->Click();
    // With 6 seconds for an answer, the blocker has gone while the disconnecting still runs. The
    // three requests that follow must open nothing, or the player could start a second change in
    // the middle of the first.
    game.Pass(11);
    EXPECT_FALSE(game.Open<GameBlockerDialog>());
    game.apple->Disconnect();
    game.apple->Connect();
    App::Controllers().fbController->FBConnectDisconnect(StatisticLogLocations::SETTINGS);
    game.Pass(0.5f);
    EXPECT_FALSE(game.Open<ConfirmDialog>() || game.Open<StandInDialog>() || game.Open<GameBlockerDialog>());
    game.Pass(20);
    EXPECT_EQ(App::SaveData().maxDoneLevel.Value(), 0);
}

TEST(AppleSignIn, AFailedDisconnectKeepsEverything) {
    AppleWorld game;
    game.BeConnected();
    // The request that is refused here fails the disconnecting before anything has been taken off.
    game.tables.refused = "getDeviceCountAppleSignIn";
    game.Disconnect();
    EXPECT_EQ(game.Told(), "Services_logout_desc_fail");
    EXPECT_TRUE(game.apple->IsConnected());
    EXPECT_EQ(App::SaveData().maxDoneLevel.Value(), 3);
}

TEST(AppleSignIn, WithoutANewPlayerTheProgressStays) {
    AppleWorld game;
    game.BeConnected();
    // Without a new player's row the device can't start over. The later synchronisation mustn't
    // write an empty game over the level 3 in the row either.
    game.tables.refused = "POST Player";
    game.Disconnect();
    game.tables.refused.clear();
    game.Sync();
    EXPECT_EQ(game.Told(), "Services_logout_desc_fail");
    EXPECT_EQ(App::SaveData().maxDoneLevel.Value(), 3);
    EXPECT_EQ(game.Player()["maxDoneLevel"], 3);
}

TEST(AppleSignIn, AnAccountThatNoLongerAllowsItIsForgottenAtTheStart) {
    AppleWorld game;
    game.Connect();
    game.Restart();
    StandIn::SetAnswer("apple", "revoked");
    // The controller is fetched again, because the member of the world still holds the one from
    // before the restart. The answer has to be set before Init, which asks whether the account
    // still allows the link.
    App::Controllers().appleSignInController->Init();
    game.Pass(1);
    EXPECT_FALSE(App::Controllers().appleSignInController->IsConnected());
    EXPECT_EQ(game.Player()["appleActive"], false);
}
