// What the player sees of connecting and disconnecting an account.

#include "social/accounts/FbController.h"

#include <gtest/gtest.h>

#include "engine/scene/StandIn.h"
#include "engine/ui/Button.h"
#include "foundation/localisation/TextTranslator.h"
#include "shop/gifts/BatchDialog.h"
#include "social/DialogWorld.h"
#include "views/dialogs/ConfirmDialog.h"
#include "views/dialogs/StandInDialog.h"

namespace {

struct ConnectedWorld : DialogWorld {
    ConnectedWorld() {
        StandIn::SetAnswer("facebook", "allowed");
        Cloud().StartSync(true);
        facebook->Initialize();
        Pass(5);
    }
    void Press() {
        facebook->FBConnectDisconnect(StatisticLogLocations::SETTINGS);
        Pass(2);
    }
    void Connect() {
        Press();
        ASSERT_TRUE(Open<StandInDialog>());
        Open<StandInDialog>()->allowButton->Click();
        Pass(15);
    }
    std::shared_ptr<FbController> facebook = App::Controllers().fbController;
};

}  // namespace

TEST(FbController, TheFirstConnectionBringsDiamonds) {
    ConnectedWorld game;
    game.Connect();
    EXPECT_TRUE(game.facebook->IsConnected());
    EXPECT_EQ(game.Told(), "");
    EXPECT_EQ(game.Cloud().DiamondCount(), ParseWorld::kStartDiamonds + 500);
    EXPECT_EQ(game.Player()["fbReward"], true);
}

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
    UIManager::DialogManager().CloseAll();
    game.Connect();
    EXPECT_TRUE(game.facebook->IsConnected());
    EXPECT_EQ(game.Cloud().playerId, account);
    EXPECT_EQ(game.Cloud().DiamondCount(), ParseWorld::kStartDiamonds + 500) << "the reward comes once";
}

TEST(FbController, ConnectedWithoutTheRewardIsConnected) {
    ConnectedWorld game;
    game.tables.onAsked = [&](const std::string& request) {
        if (request == "POST FbUsers") return;
        if (game.Cloud().wasFinishedParseFBConnect && game.facebook->IsConnected()) game.tables.refused = "PUT Player";
    };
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
