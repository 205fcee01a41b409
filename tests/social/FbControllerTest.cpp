// What the player sees of connecting and disconnecting an account.

#include "social/accounts/FbController.h"

#include <gtest/gtest.h>

#include "app/AppControllers.h"
#include "backend/ParseWorld.h"
#include "backend/SyncedDiamonds.h"
#include "data/UserData.h"
#include "engine/draw/Camera.h"
#include "engine/scene/Resources.h"
#include "engine/scene/StandIn.h"
#include "engine/ui/Button.h"
#include "foundation/localisation/TextTranslator.h"
#include "views/UIManager.h"
#include "views/dialogs/ConfirmDialog.h"
#include "views/dialogs/GameBlockerDialog.h"
#include "views/dialogs/OkDialog.h"
#include "views/dialogs/StandInDialog.h"

namespace {

struct ConnectedWorld : ParseWorld {
    ConnectedWorld() {
        Resources::AddRoot(ASSETS);
        SceneObject::Create("Camera").Add<Camera>();
        App::Models().user->coins->Initialize();
        StandIn::SetAnswer("facebook", "allowed");
        Cloud().StartSync(true);
        facebook->Initialize();
        Pass(5);
    }
    ~ConnectedWorld() { Resources::RemoveRoot(ASSETS); }
    template <class Dialog>
    static Dialog* Open() {
        for (BaseDialog* dialog : UIManager::DialogManager().Dialogs())
            if (auto* found = dynamic_cast<Dialog*>(dialog); found && !found->IsClosing()) return found;
        return nullptr;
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
    // The text that ends it all; the game isn't covered any more.
    static std::string Told() {
        EXPECT_FALSE(Open<GameBlockerDialog>());
        auto* dialog = Open<OkDialog>();
        return dialog ? dialog->infoText->originText : "";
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
