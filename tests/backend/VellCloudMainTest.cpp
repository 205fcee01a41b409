/*
 * Drives the cloud object through a simulated backend and checks what ends up in its tables. Each
 * test starts a sync, lets time pass so that the player's row exists, then acts and reads the row
 * or table back. Restarts in between show what the device itself has stored.
 */
#include "backend/VellCloudMain.h"

#include <gtest/gtest.h>

#include "ParseWorld.h"
#include "data/AppSettings.h"
#include "engine/scene/StandIn.h"

TEST(Backend, KnowsWhoHasPaidWhateverHappensToTheMessage) {
    for (bool hasBackend : {true, false}) {
        SCOPED_TRACE(hasBackend);
        ParseWorld game;
        game.Cloud().StartSync(true);
        game.Pass(5);
        int disabled = 0;
        int errors = 0;
        game.Cloud().EventDisableAds.Add(nullptr, [&] { ++disabled; });
        game.Cloud().EventDiamondsSyncError.Add(nullptr, [&] { ++errors; });
        // The message about the payment gets lost, so the device has to remember the purchase and
        // tell it again after the restart.
        game.tables.isLost = true;
        if (!hasBackend) AppSettings::Instance().backendUrl.clear();
        game.Cloud().MakePaidUser();
        game.Cloud().MakePaidUser();
        game.Pass(1);
        EXPECT_EQ(disabled, 1);
        EXPECT_EQ(errors, hasBackend ? 1 : 0);
        if (!hasBackend) continue;
        game.tables.isLost = false;
        game.Restart();
        EXPECT_TRUE(game.Cloud().wasAnyPurchase);
        game.Cloud().StartSync(true);
        game.Pass(5);
        EXPECT_EQ(game.Player()["isPaid"], true);
    }
}

TEST(Backend, WritesDownPurchasesOfADealApart) {
    ParseWorld game;
    game.Cloud().StartSync(true);
    game.Pass(5);
    game.Cloud().getCurrentDeal = [] { return CurrentDeal{"chest", "AwesomePack", 1.99}; };
    // The product matches the current deal, so the row takes the deal's name and price, 1.99
    // instead of 4.99. "lives" doesn't match and keeps its own.
    game.Cloud().LogIAPs({{"product", "chest"}, {"price", 4.99}});
    game.Cloud().LogIAPs({{"product", "lives"}, {"price", 0.99}});
    game.Pass(1);
    std::map<std::string, double> prices;
    for (const auto& [id, row] : game.tables.classes["IAPs"]) prices[row["product"]] = row["price"];
    EXPECT_EQ(prices, (std::map<std::string, double>{{"AwesomePack_awesome", 1.99}, {"lives", 0.99}}));
    // The row now counts 118 + 2 = 120, and a sync must not bring it down to the 2 known here.
    game.Player()["IAPs"] = 118 + game.Player()["IAPs"].get<int>();  // of an earlier installation
    game.Sync();
    EXPECT_EQ(game.Player()["IAPs"], 120);
}

TEST(Backend, HearsOfTheAdvertisingIdAsLongAsThePlayerLetsIt) {
    ParseWorld game;
    StandIn::SetAnswer("advertisingId", "ad-1");
    game.Cloud().StartSync(true);
    game.Pass(5);
    EXPECT_EQ(game.tables.Only("Device")["adId"], "ad-1");
    game.StartAgain(Clock::UtcNow());
    StandIn::SetAnswer("advertisingId", "refused");
    game.Begin();
    // The stored id still stands right after the start. Only the sync that follows hears of the
    // refusal and empties it in the row.
    EXPECT_EQ(game.Cloud().adID, "ad-1");
    game.Pass(5);
    EXPECT_EQ(game.tables.Only("Device")["adId"], "");
}
