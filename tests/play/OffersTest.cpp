// What is on offer for some time, as the player meets it.

#include <gmock/gmock.h>

#include "backend/VellCloudMain.h"
#include "play/MapPlayer.h"

namespace {

constexpr const char* kOffer = "Offers/Pack";
constexpr const char* kDeal = "Offers/Deal";

struct OffersPlayer : MapPlayer {
    // The changes go into the braces as further members, without braces of their own. They can't
    // be empty, as a comma stands before them.
    explicit OffersPlayer(const std::string& changes) : MapPlayer(21) {
        // Live events would come before them.
        Do("config " LEVELS R"(/../tools/backend/config.json {"EventLevelUpConfig": {"enabled": false}, )"
           R"("EventStorySaleConfig": {"enabled": false}, "EventIceSculptureConfig": {"enabled": false}, )" +
           changes + "}");
        // The offer opens by itself some time after the map, so the player waits for it; the tests
        // begin with its dialog open.
        robot.Until([this] { return !Dialog().empty(); }, 9, "the offer");
        Do("wait 1");
    }
    // The time left, as the button on the map shows it.
    std::string Until(const std::string& name) { return Text(name + "/Pill/Text"); }
};

}  // namespace

TEST(Offers, AStarterPackIsOnTheMapAndInTheShopUntilItsTimeIsOver) {
    // Null takes the deal out of the configuration, so that the starter pack is the offer that
    // comes.
    OffersPlayer player(R"("AwesomeDealConfig": null)");
    EXPECT_EQ(player.Dialog(), "StarterPackDialog");
    player.Do("click StarterPackDialog/Panel/Close");
    player.Do("wait 2");
    // The seconds run on while the test does, so only hours and minutes are compared: a little
    // less than 24 hours.
    EXPECT_THAT(player.Until(kOffer), testing::StartsWith("23:59:"));
    player.Do("click " + std::string(kOffer));
    player.Do("wait 1");
    EXPECT_EQ(player.Dialog(), "StarterPackDialog");
    player.Do("dialog StoreDialog");
    EXPECT_EQ(player.Text("StoreDialog/Panel/Offer/Card/StarterPack/Diamonds"), "1500");
    // 86400 seconds are the whole 24 hours. The shop is open meanwhile and has to drop the card by
    // itself.
    player.Do("away 86400");
    player.Do("wait 1");
    EXPECT_FALSE(player.IsSeen("StoreDialog/Panel/Offer/Card/StarterPack"));
    EXPECT_FALSE(player.IsSeen(kOffer));
}

// A configuration changes it while the player looks at it.
TEST(Offers, AStarterPackShowsWhatItBringsAndCostsNow) {
    OffersPlayer player(R"("AwesomeDealConfig": null)");
    player.Do(
        "config " LEVELS
        "/../tools/backend/config.json "
        R"({"AwesomeDealConfig": null, "starterPacksOffers": {)"
        R"("Offers": [{"Id": 0, "Type": "StarterPack1", "Duration": "24:00:00", "Delay": "12:00:00", )"
        R"("Price": "2.99", "NewPrice": "2.99", "Discount": 50, "Items": [{"Type": "Diamonds", "Count": 900}]}]}})");
    auto showsNewPack = [&] { return player.Text("StarterPackDialog/Panel/Pack/Diamonds") == "900"; };
    // The new configuration takes effect a little later, so the test waits for its 900 diamonds.
    // The dialog is not opened again, and once the count has changed the price must have changed
    // with it.
    player.robot.Until(showsNewPack, 9, "the other pack");
    EXPECT_EQ(player.Text("StarterPackDialog/Panel/Pack/Prices/New"), "$2.99");
    EXPECT_EQ(player.Text("StarterPackDialog/Panel/Pack/Buy/Text"), "Buy");
}

TEST(Offers, TheDealOpensByItselfOnceAndFromTheMapAlways) {
    OffersPlayer player(R"("AwesomeDealConfig": {"end": "2026/03/03"})");
    // In the first round the dialog has opened by itself, in the second by the click at the end of
    // the first. Both times it must stay closed after Close until the button is clicked.
    for (int i = 0; i < 2; ++i) {
        EXPECT_EQ(player.Dialog(), "AwesomeDealDialog");
        player.Do("click AwesomeDealDialog/Panel/Close");
        player.Do("wait 3");
        EXPECT_EQ(player.Dialog(), "");
        EXPECT_THAT(player.Until(kDeal), testing::StartsWith("11:59:"));
        player.Do("click " + std::string(kDeal));
        player.Do("wait 1");
    }
    // 43200 seconds are 12 hours, all that the deal had when its button showed 11:59.
    player.Do("away 43200");
    player.Do("wait 3");
    EXPECT_FALSE(player.IsSeen(kDeal));
}

TEST(Offers, WhatIsNoLongerDueWhenItsTurnComesStaysAway) {
    // Not a MapPlayer, as that would be on the map already: the configuration and the full queue
    // have to be there before Play is clicked.
    GamePlayer player;
    player.Do("set Data.MaxDoneLevel 25");
    player.Do("config " LEVELS
              R"(/../tools/backend/config.json {"EventLevelUpConfig": null, "EventStorySaleConfig": null,
        "EventIceSculptureConfig": null, "EventKitchenConfig": null, "DecorationEventConfig": null,
        "AwesomeDealConfig": null})");
    // Counts three dialogs as shown whenever the queue starts, so nothing opens by itself on this
    // visit. It lasts until End below.
    Subscription others = FillEachVisit();
    player.Do("wait 1");
    player.Do("click Play");
    player.Do("wait 5");
    ASSERT_EQ(player.Dialog(), "");
    // The player opens the pot by hand, so it need not come again when the queue gets to it.
    player.Do("click Offers/Pot");
    player.Do("wait 1");
    ASSERT_EQ(player.Dialog(), "GoldenPotEventDialog");
    player.Do("key Escape");
    // From now on the starter pack is not due either. Both reasons arise while the two are
    // waiting, so the queue must ask again when it is their turn.
    VellCloudHelper::Cloud().wasAnyPurchase = true;
    others.End();
    // With the others gone and the count begun anew there is room for a dialog, so an empty screen
    // means that none was due.
    App::Controllers().mainMenuDialogsQueue->CountAnew();
    player.Do("wait 5");
    EXPECT_EQ(player.Dialog(), "") << "neither the pot once more nor a pack for who has paid";
}

TEST(Offers, TheDailyBonusOfTheNextDayComesToTheOpenMap) {
    MapPlayer player(21);
    player.Do("bonus 3");
    // One minute later it is still the same day, and after ten more the next one has begun. The
    // map stays open throughout, so nothing but the clock can bring the bonus.
    player.Do("away 60");
    player.Do("wait 2");
    EXPECT_EQ(player.Dialog(), "");
    player.Do("away 600");
    player.Do("wait 2");
    EXPECT_EQ(player.Dialog(), "DailyBonusDialog");
}

TEST(Offers, TheDailyBonusIsTakenOnceADay) {
    MapPlayer player(21);
    player.Do("bonus 3");
    // Opening and closing another dialog gives the queue the occasion to show the bonus.
    player.Do("click Settings");
    player.Do("wait 1");
    player.Do("click SettingsDialog/Panel/Close");
    player.Do("wait 5");
    EXPECT_EQ(player.Dialog(), "DailyBonusDialog");
    player.Do("click Take");
    player.Do("wait 8");
    EXPECT_EQ(player.Dialog(), "");
    // The third bonus brings 300: 500 + 300 = 800.
    EXPECT_EQ(player.Text("CoinsPanelView(Clone)/Safe/Panel/Counter/Text"), "800");
}

TEST(Offers, TheNextDialogWaitsUntilTheDailyBonusHasLanded) {
    MapPlayer player(21);
    player.Do("bonus 3");
    player.Do("click Settings");
    player.Do("wait 1");
    player.Do("click SettingsDialog/Panel/Close");
    player.Do("wait 5");
    // The events come while the bonus is open, so their dialog has to wait behind it.
    player.Do("events");
    player.Do("click Take");
    // After 4 seconds the reward is still on its way and nothing may cover the map; after 9 the
    // next dialog has come.
    player.Do("wait 4");
    EXPECT_EQ(player.Dialog(), "");
    player.Do("wait 5");
    EXPECT_EQ(player.Dialog(), "LevelUpGameEventDialog");
}

// The next start may hear of the payment, and nothing of the server.
TEST(Offers, APaidPackBringsWhatItHadWhenItWasSold) {
    // Declared first, so that it is destroyed after the player, but used only once the pack is
    // sold.
    AbsentBackend backend;
    OffersPlayer player(R"("AwesomeDealConfig": null, "starterPacksOffers": {)"
                        R"("Offers": [{"Id": 0, "Type": "StarterPack1", "Duration": "24:00:00", "Delay": "12:00:00", )"
                        R"("Price": "1.99", "NewPrice": "1.99", "Discount": 50, )"
                        R"("Items": [{"Type": "Diamonds", "Count": 7777}]}]})");
    // The shop leaves the payment unfinished and the game is quit right after it, so the diamonds
    // can come only with the next start.
    for (const char* command :
         {"service network on", "service shop unfinished", "wait 1", "click StarterPackDialog/Panel/Pack/Buy", "wait 1",
          "click StandInDialog/Panel/Buttons/Buy", "wait 1", "quit"})
        player.Do(command);
    backend.Use();
    // The server refuses the configuration, so the pack's contents must be what was kept at the
    // sale. 7777 is like no other pack here and shows where the number came from.
    backend.tables.refused = "GET config";
    player.Do("wait 6");
    EXPECT_EQ(player.Diamonds(), 500 + 7777);
}
