// The dialogs of lives: how many there are, and the ways to get more.

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "ads/AdsController.h"
#include "app/App.h"
#include "app/AppControllers.h"
#include "data/AppConfig.h"
#include "data/AppData.h"
#include "data/LivesData.h"
#include "data/UserData.h"
#include "data/config/RewardedAdConfigData.h"
#include "engine/base/Device.h"
#include "play/MapPlayer.h"
#include "screens/lives/MoreLivesDialog.h"
#include "views/UIManager.h"

namespace {

// Looks the lives up in the running app at each call, so it needs a player and doesn't hold on to
// data from before a quit.
LivesData& Lives() { return *App::Models().user->lives; }

struct LivesPlayer : MapPlayer {
    // The base brings the player to the map first, so diamonds and lives change while the map is
    // already open.
    explicit LivesPlayer(int lives, int diamonds = 500) : MapPlayer(6) {
        SetDiamonds(diamonds);
        // The number is what is left, not what is taken: LivesPlayer(3) shows a count of 3.
        LoseLives(lives);
    }
    ~LivesPlayer() {
        // Both settings are global and would otherwise reach the next test.
        AppConfig::RewardedAdConfigData() = {};
        Device::SetNetwork({});
    }
    void OpenLives() {
        Do("click LivesPanelView(Clone)/Safe/Panel/Counter/Add");
        Do("wait 1");
    }
    void OfferVideos() {
        // Nine videos are more than a test here watches, so a missing offer is not due to the
        // count.
        AppConfig::RewardedAdConfigData() =
            RewardedAdConfigData(Json::parse(R"({"moreLives": {"startLevel": 1, "count": 9, "reward": 2}})"));
        Do("service network on");
        App::Controllers().ads->Initialize();
        Do("wait 1");
    }
};

}  // namespace

TEST(LivesDialogs, SuitTheLivesThatThereAre) {
    LivesPlayer player(5);
    player.OpenLives();
    EXPECT_EQ(player.Dialog(), "MoreLivesFullDialog");
    player.Do("key Escape");
    player.Do("wait 1");
    Lives().AddUnlimitedTime(1, false);
    player.OpenLives();
    EXPECT_EQ(player.Dialog(), "MoreLivesUnlimitedDialog");
    // 62 seconds outlast the one minute added above. Nobody reopens the dialog: it has to be
    // replaced while it is open.
    player.Do("wait 62");
    EXPECT_EQ(player.Dialog(), "MoreLivesFullDialog") << "the time is over";
}

TEST(LivesDialogs, ALifeThatComesBackIsNoticed) {
    LivesPlayer player(0);
    player.OpenLives();
    EXPECT_TRUE(player.IsSeen("Refill"));
    // Half an hour gives back one life, from 0 to 1, under the open dialog, and whoever has a life
    // is offered no refill.
    player.Do("away 1800");
    player.Do("wait 2");
    EXPECT_EQ(player.Dialog(), "MoreLivesDialog");
    EXPECT_EQ(player.Text("MoreLivesDialog/Panel/Night/Heart/Count"), "1");
    EXPECT_FALSE(player.IsSeen("Refill"));
}

TEST(LivesDialogs, OnlyWhoHasNoneCanBuySome) {
    LivesPlayer player(3);
    player.OpenLives();
    EXPECT_EQ(player.Text("MoreLivesDialog/Panel/Night/Heart/Count"), "3");
    EXPECT_FALSE(player.IsSeen("Refill"));
    EXPECT_FALSE(player.IsSeen("Pack"));
    EXPECT_FALSE(player.IsSeen("CoinsPanelView(Clone)/Safe"));
    player.Do("click Ok");
    player.Do("wait 1");
    EXPECT_EQ(player.Dialog(), "");
}

TEST(LivesDialogs, ARefillIsPaidOnce) {
    LivesPlayer player(0, 2000);
    player.OpenLives();
    EXPECT_EQ(player.Text("MoreLivesDialog/Panel/Refill/Button/Price"), "900");
    player.Do("click Refill/Button");
    // The second click follows without a wait. Paid once, 2000 - 900 leaves 1100; paid twice, it
    // would be 200.
    player.robot.Do("click Refill/Button");
    player.Do("wait 2");
    EXPECT_EQ(player.Diamonds(), 1100);
    EXPECT_EQ(Lives().Lives(), 5);
    EXPECT_EQ(player.Dialog(), "MoreLivesFullDialog");
}

TEST(LivesDialogs, WhoCantPayIsLedToTheShop) {
    // One diamond short of the price of 900.
    LivesPlayer player(0, 899);
    player.OpenLives();
    player.Do("click Refill/Button");
    player.Do("wait 1");
    EXPECT_EQ(player.Dialog(), "StoreDialog");
    EXPECT_EQ(player.Diamonds(), 899);
    EXPECT_EQ(Lives().Lives(), 0);
}

TEST(LivesDialogs, OneVideoAtEachVisitToTheMapBringsWhatItPromises) {
    LivesPlayer player(2);
    player.OfferVideos();
    player.OpenLives();
    EXPECT_EQ(player.Text("Ways/Video/Button/Text"), "+2");
    player.Do("click Ways/Video/Button");
    player.Do("wait 1");
    // The video still runs at this point. Its two lives must arrive without the dialog that
    // started it: 2 + 2 = 4.
    UIManager::CloseDialog<MoreLivesDialog>();
    player.Do("wait 12");
    EXPECT_EQ(Lives().Lives(), 4) << "although the dialog was closed meanwhile";
    player.OpenLives();
    EXPECT_FALSE(player.IsSeen("Ways/Video"));
    // No move is made in the level, so leaving it asks for no confirmation. The return is a new
    // visit to the map, and the offer is back.
    player.Do("level 2");
    player.Do("click Pause");
    player.Do("wait 0.5");
    player.Do("click PauseDialog/Panel/Leave");
    player.Do("wait 4");
    player.OpenLives();
    EXPECT_TRUE(player.IsSeen("Ways/Video"));
}

TEST(Lives, WhoClosesTheGameBeforeTheFirstMoveLosesNone) {
    for (bool hasActed : {false, true}) {
        MapPlayer player(6);
        for (const char* command : {"click Play", "wait 2", "click PreLevelDialog/Panel/Play", "wait 6"})
            player.Do(command);
        // A booster counts as the first move just as a swap would, so from here on quitting costs
        // a life: 5 - 1 = 4.
        if (hasActed) player.Do("booster HummerBooster 0 3");
        player.Do("settle");
        player.Do("quit");
        player.Do("wait 1");
        EXPECT_EQ(Lives().Lives(), hasActed ? 4 : 5);
    }
}
