/*
 * Checks the cycle of starter packs for players who haven't paid. StarterGame hands two packs to
 * the controller on top of the offers fixture; PopsUp sets the hour, asks what is to be shown and
 * shows it, while Current just reads which pack is on. Showing a pack is what starts its time, so
 * the hours in a test count from the PopsUp that returned it. Two tests also look at what the
 * packs share with the catalogue and the special offers.
 */
#include <gtest/gtest.h>

#include "OffersGame.h"
#include "data/config/StarterPacksConfigData.h"
#include "shop/offers/StarterPacksController.h"

namespace {

// The first one for a day, a pause of a day, then the second for two days.
struct StarterGame : OffersGame {
    StarterGame() { Take(); }

    // Must be called again after a Restart, which sets up new controllers; the pointer kept here
    // would still lead to the old one.
    void Take() {
        packs = App::Controllers().starterPacksController;
        // Durations read as days, then hours, minutes and seconds: "1.00:00:00" is one day. The
        // second pack has no pause after it, and its price is deliberately no number.
        StarterPacksConfigData config(*ParseJson(R"({"AvailableFromLevel": 12, "Offers": [
            {"Id": 0, "Type": "StarterPack1", "Duration": "1.00:00:00", "Delay": "1.00:00:00", "Price": "1.49", "NewPrice": "1.49",
             "Discount": 50, "Items": [{"Type": "Diamonds", "Count": 700}]},
            {"Id": 1, "Type": "StarterPack2", "Duration": "2.00:00:00", "Delay": "0:00:00", "Price": "x", "NewPrice": "",
             "Discount": 60, "Items": [{"Type": "Lives", "Count": 1}]}]})"));
        packs->Initialize(config.starterPacksOffers);
        packs->Begin();
    }

    // What pops up at that hour; -1 for nothing.
    int PopsUp(double hour) {
        Clock::SetDate(kBegin + TimeSpan::FromHours(hour));
        auto pack = packs->HasStarterPackOfferToShow();
        if (pack) packs->ShowStarterPack(*pack, false);
        return pack ? pack->id : -1;
    }
    int Current() const {
        auto pack = packs->TryGetCurrentOffer();
        return pack ? pack->id : -1;
    }

    std::shared_ptr<StarterPacksController> packs;
};

}  // namespace

TEST(StarterPacks, ComeOneAfterTheOther) {
    StarterGame game;
    EXPECT_EQ(game.Current(), -1);
    EXPECT_EQ(game.PopsUp(0), 0);
    EXPECT_EQ(game.PopsUp(1), -1) << "once in each run";
    EXPECT_EQ(game.Current(), 0);
    EXPECT_EQ(game.PopsUp(25), -1);
    EXPECT_EQ(game.Current(), -1);
    // The first pack ends at 24 and its pause at 48. The second then lasts 48 hours without a
    // pause, so the first is due again at 96.
    EXPECT_EQ(game.PopsUp(48), 1);
    EXPECT_EQ(game.Current(), 1);
    EXPECT_EQ(game.PopsUp(96), 0) << "after the last the first";
}

TEST(StarterPacks, BeginAgainInARunWithinAPause) {
    StarterGame game;
    EXPECT_EQ(game.PopsUp(0), 0);
    // Hour 30 is inside the pause from 24 to 48, so the new run starts while no pack is on.
    Clock::SetDate(StarterGame::kBegin + TimeSpan::FromHours(30));
    game.Restart();
    game.Take();
    EXPECT_EQ(game.PopsUp(30), 0) << "its time is over";
    EXPECT_EQ(game.Current(), -1);
    EXPECT_EQ(game.PopsUp(30), 0);
    EXPECT_EQ(game.Current(), 0);
}

TEST(StarterPacks, AreForPlayersWhoHaveNeverPaid) {
    StarterGame game;
    OffersGame::Win(11);
    EXPECT_EQ(game.PopsUp(0), -1);
    OffersGame::Win(12);
    EXPECT_EQ(game.PopsUp(0), 0);
    VellCloudMain::Instance().MakePaidUser();
    // Paying takes away a pack that is already running, not just the coming ones.
    EXPECT_EQ(game.Current(), -1);
}

TEST(StarterPacks, WriteTheirPricesIntoTheCatalogue) {
    StarterGame game;
    game.Restart();
    // Take isn't used here, as it would hand over the configuration again and hide whether the
    // stored one can be read.
    game.packs = App::Controllers().starterPacksController;
    game.packs->Init();  // as they were stored
    game.packs->Begin();
    const StoreData& store = *App::Models().store;
    auto first = store.GetDataByType(StorePurchaseType::StarterPack1);
    EXPECT_EQ(first->defaultPriceString, 1.49);
    EXPECT_EQ(first->discount, 50);
    EXPECT_EQ(first->CountOf(ItemType::Diamonds), 700);
    // A price that can't be parsed leaves the catalogue's own in place.
    EXPECT_EQ(store.GetDataByType(StorePurchaseType::StarterPack2)->defaultPriceString, 3.99) << "\"x\" is no price";
    ASSERT_EQ(game.PopsUp(0), 0);
    EXPECT_EQ(game.packs->GetExpireTime(game.packs->StarterPacksOffers()->packs[0]), TimeSpan::FromDays(1));
}

TEST(StarterPacks, AreGoneWhileASpecialOfferHasTheirProduct) {
    StarterGame game;
    ASSERT_EQ(game.PopsUp(0), 0);
    auto pack = App::Models().store->GetDataByType(StorePurchaseType::StarterPack1);
    // The pack's own id is put into the Json, so a special offer and the starter pack now claim
    // the same product. The starter pack gives way, although its day has just begun.
    game.Configure(R"({"groups": [{"id": 0, "offers": [{"product": ")" + pack->storeId + R"("}]}]})");
    EXPECT_EQ(game.Current(), -1);
    EXPECT_EQ(game.PopsUp(1), -1);
    // The shop must still open and run its frames while the pack is withdrawn.
    EXPECT_TRUE(game.store->OpenStoreDialog(StatisticLogLocations::LEVEL_MAP));
    OffersGame::Pass(2);
}

// A day or less may be a journey.
TEST(StarterPacks, BeginNowWhenAWrongClockBeganThem) {
    // Twelve hours ahead is tolerated: the pack began at 12, ends at 36 and so has 36 hours left
    // at 0. A year ahead isn't, so the pack begins now with its full 24.
    for (const auto& [hoursAhead, hoursLeft] : {std::pair{12, 36}, {24 * 365, 24}}) {
        StarterGame game;
        ASSERT_EQ(game.PopsUp(hoursAhead), 0);
        Clock::SetDate(OffersGame::kBegin);
        auto pack = game.packs->TryGetCurrentOffer();
        ASSERT_TRUE(pack);
        EXPECT_EQ(game.packs->GetExpireTime(*pack), TimeSpan::FromHours(hoursLeft));
    }
}
