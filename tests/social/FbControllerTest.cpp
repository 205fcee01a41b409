// What the player sees of connecting and disconnecting an account.

#include "social/accounts/FbController.h"

#include <gtest/gtest.h>

#include "backend/ServerTime.h"
#include "engine/scene/StandIn.h"
#include "engine/ui/Button.h"
#include "foundation/localisation/TextTranslator.h"
#include "shop/gifts/BatchDialog.h"
#include "social/CompetitionRows.h"
#include "social/DialogWorld.h"
#include "social/competition/CompetitionManager.h"
#include "views/dialogs/ConfirmDialog.h"
#include "views/dialogs/StandInDialog.h"

namespace {

struct ConnectedWorld : DialogWorld {
    ConnectedWorld() {
        StandIn::SetAnswer("facebook", "allowed");
        Begin();
    }
    void Begin() {
        facebook = App::Controllers().fbController;
        Cloud().StartSync(true);
        facebook->Initialize();
        Pass(10);
    }
    void BeginAgain() {
        Restart();
        Begin();
    }
    // One button serves both ways: without an account it leads to the StandInDialog of the login,
    // with one to a ConfirmDialog that asks before leaving.
    void Press() {
        facebook->FBConnectDisconnect(StatisticLogLocations::SETTINGS);
        Pass(2);
    }
    // ASSERT_TRUE ends just this method when no dialog opens; the test that called it goes on and
    // fails at its own expectations.
    void Connect() {
        Press();
        ASSERT_TRUE(Open<StandInDialog>());
        Open<StandInDialog>()->allowButton->Click();
        Pass(15);
    }
    // From now on, one request fails: it doesn't get there, or only its answer gets lost.
    void Lose(int which, bool onlyAnswer) {
        // The counter lives in the lambda and starts at 0, so which = 0 is the first request after
        // this call. Delay and refusal are set anew at every request, which limits the fault to
        // one of them. A request whose answer is late, by 20 instead of 0.1, still reaches the
        // backend.
        tables.onAsked = [this, which, onlyAnswer, count = 0](const std::string& request) mutable {
            bool isLost = count++ == which;
            tables.delay = isLost && onlyAnswer ? 20 : 0.1f;
            tables.refused = isLost && !onlyAnswer ? request : "";
        };
    }
    // Writes of the player pass until the reward has been asked for, so the connection itself
    // succeeds. From then on the refusal stays in force until a test clears both onAsked and
    // refused.
    void RefuseReward() {
        tables.onAsked = [this](const std::string&) {
            if (!Cloud().fbRewardAskedFor.empty()) tables.refused = "PUT Player";
        };
    }
    // With the gift that waits at home.
    int Diamonds() const {
        // The reward is either in the count already or still stored as a gift that nobody has
        // opened. Both must give the same sum, or a restart between the two would look like a
        // loss.
        return Cloud().DiamondCount() + (Store::GetText("BatchDialogQueue.gifts") == "[0:500]" ? 500 : 0);
    }
    std::shared_ptr<FbController> facebook;
};

}  // namespace

TEST(FbController, TheFirstConnectionBringsDiamonds) {
    ConnectedWorld game;
    game.Connect();
    EXPECT_TRUE(game.facebook->IsConnected());
    EXPECT_EQ(game.Told(), "");
    EXPECT_EQ(game.Cloud().DiamondCount(), ParseWorld::kStartDiamonds + 500);
    EXPECT_EQ(game.Player()["fbReward"], true);
    EXPECT_EQ(game.tables.Only("GameEconomy")["location"], StatisticLogLocations::FB_REWARD_SETTING);
}

// Leaving gives the device a new player with the diamonds of a start. Connecting again must lead
// back to the old id, whose 500 are already in its count; a second reward would make it 1000 above
// the start.
TEST(FbController, TheAccountKeepsItsProgressUntilItIsConnectedAgain) {
    ConnectedWorld game;
    game.Connect();
    game.Open<BatchDialog>()->Close();
    std::string account = game.Cloud().playerId;
    game.Press();
    game.Open<ConfirmDialog>()->confirmButton->Click();
    game.Pass(10);
    EXPECT_FALSE(game.facebook->IsConnected());
    EXPECT_NE(game.Cloud().playerId, account);
    EXPECT_EQ(game.Cloud().DiamondCount(), ParseWorld::kStartDiamonds);
    // Whatever leaving has left open is closed first, so that the next Connect finds the dialog of
    // its own login.
    UIManager::DialogManager().CloseAll();
    game.Connect();
    EXPECT_TRUE(game.facebook->IsConnected());
    EXPECT_EQ(game.Cloud().playerId, account);
    EXPECT_EQ(game.Cloud().DiamondCount(), ParseWorld::kStartDiamonds + 500) << "the reward comes once";
}

// A refused write of the reward must not undo the connection. The player is told of the success in
// an OkDialog instead of getting the gift, and the text is compared by its key, not by its
// translation.
TEST(FbController, ConnectedWithoutTheRewardIsConnected) {
    ConnectedWorld game;
    game.RefuseReward();
    game.Connect();
    EXPECT_TRUE(game.facebook->IsConnected());
    EXPECT_EQ(game.Told(), "TXT_SuccConnect");
    EXPECT_EQ(game.Cloud().DiamondCount(), ParseWorld::kStartDiamonds);
}

TEST(FbController, ACancelledLoginSaysSo) {
    ConnectedWorld game;
    StandIn::SetAnswer("facebook", "cancelled");
    game.Press();
    game.Pass(3);
    EXPECT_FALSE(game.facebook->IsConnected());
    EXPECT_EQ(game.Told(), "connect_facebook_desc_2");
}

// Each request is lost in two ways: even rounds delay the answer, odd ones refuse the request.
// Round 7, for example, refuses request 3, the fourth one after the login dialog has opened. Lose
// comes after Press for that reason: what is asked before the dialog doesn't count.
TEST(FbController, TheRewardComesOnceWhateverGetsLost) {
    constexpr int kRequests = 10;
    for (int lost = 0; lost < 2 * kRequests; ++lost) {
        SCOPED_TRACE(lost);
        ConnectedWorld game;
        game.Press();
        game.Lose(lost / 2, lost % 2 == 0);
        game.Open<StandInDialog>()->allowButton->Click();
        // This outlasts the delay of 20, so a late answer arrives before the restarts. If the loss
        // has prevented the connection, the player connects by hand below, and the sum must still
        // hold one reward.
        game.Pass(60);
        for (int i = 0; i < 2; ++i) game.BeginAgain();
        if (!game.facebook->IsConnected()) game.Connect();
        EXPECT_EQ(game.Diamonds(), ParseWorld::kStartDiamonds + 500);
    }
}

// This device has asked for the reward without getting its write through. Then the backend's row
// says that it was given, with 500 diamonds more. The restarts must take that row as it is; giving
// the reward here again would end at 1000 above the start.
TEST(FbController, ARewardThatAnotherDeviceMayHaveGotIsntGivenHere) {
    ConnectedWorld game;
    game.RefuseReward();
    game.Connect();
    game.tables.onAsked = {};
    game.tables.refused.clear();
    game.Player()["fbReward"] = true;
    game.PlayElsewhere(0, ParseWorld::kStartDiamonds + 500);
    for (int i = 0; i < 2; ++i) game.BeginAgain();
    EXPECT_EQ(game.Diamonds(), ParseWorld::kStartDiamonds + 500);
}

// What was earned while the network was gone, too.
TEST(FbController, AnAccountThatIsLeftHasAllThatWasEarned) {
    ConnectedWorld game;
    game.Connect();
    game.Open<BatchDialog>()->Close();
    // Taken before leaving, because playerId names another player afterwards. As a reference it
    // also shows what is written to the row later. The 600 at the end are the reward of 500 and
    // the 100 earned without a network.
    const Json& account = game.tables.classes["Player"][game.Cloud().playerId];
    game.tables.isLost = true;
    game.Win(3);
    game.Cloud().Diamonds().AddDiamondsToUser(100);
    game.Pass(1);
    game.tables.isLost = false;
    game.Press();
    game.Open<ConfirmDialog>()->confirmButton->Click();
    game.Pass(10);
    EXPECT_FALSE(game.facebook->IsConnected());
    EXPECT_EQ(account["maxDoneLevel"], 3);
    EXPECT_EQ(account["diamonds"], ParseWorld::kStartDiamonds + 600);
}

TEST(FbController, AnAccountThatIsLeftHasItsPointsOfTheCompetition) {
    ConnectedWorld game;
    game.Connect();
    game.Open<BatchDialog>()->Close();
    SceneObject::Create("time").Add<ServerTime>();
    game.tables.Add("CompetitionConfig", EventRow(1, "2024-12-20T12:00:00.000Z", "2024-12-22T12:00:00.000Z"));
    Json told;
    // Each update overwrites what was told before, so the test sees the last one. The 180 points
    // are collected while the network is gone; they must be sent for the old account before the
    // new player starts with 0.
    game.tables.functions["competitionUpdate"] = [&](const Json& body) {
        told = body;
        return Json::array({Place(game.Cloud().playerId, body["collected"], 0)});
    };
    CompetitionManager& competition = *App::CompetitionManager();
    competition.Init(CompetitionConfig::Config{.enabled = true, .leagues = {{1, 30, 31, 10}}});
    for (int i = 0; i < 4; ++i) {
        competition.Update();
        game.Pass(0.5f);
    }
    game.tables.isLost = true;
    competition.CheatAddCollected(180);
    game.Pass(1);
    game.tables.isLost = false;
    game.Press();
    game.Open<ConfirmDialog>()->confirmButton->Click();
    game.Pass(10);
    EXPECT_FALSE(game.facebook->IsConnected());
    EXPECT_EQ(told["collected"], 180);
    EXPECT_EQ(competition.Collected(), 0);
}

TEST(FbController, AnAnswerThatComesAfterLeavingBringsNobodyBack) {
    ConnectedWorld game;
    game.Connect();
    std::string account = game.Cloud().playerId;
    game.Restart();
    // Set between Restart and Begin, so that the login at this start is the one whose answer comes
    // late. The player leaves while it is pending, and the long Pass lets it arrive at a player
    // who no longer has an account.
    StandIn::SetAnswer("facebook", "late");
    game.Begin();
    game.Press();
    game.Open<ConfirmDialog>()->confirmButton->Click();
    game.Pass(30);
    EXPECT_FALSE(game.facebook->IsConnected());
    EXPECT_EQ(game.Cloud().facebookUserId, "");
    EXPECT_NE(game.Cloud().playerId, account);
}
