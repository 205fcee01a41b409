/*
 * Checks when special offers appear, which one comes and what ends it. The tests step through the
 * hours with OffersGame::At; with the default configuration an offer needs 72 hours since the last
 * purchase, lasts 24 hours from the moment it was first seen, and is followed by a pause of 48.
 * The order of the At calls therefore matters, since each may start or end an offer. The last
 * tests cover the catalogue entries made from offers and the choice of packs by past purchases.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "OffersGame.h"
#include "shop/offers/SpecialOffersPaidDialog.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {

std::vector<std::string> Ids(const IAPDataController::Packs& packs) {
    std::vector<std::string> ids;
    // Cuts off the first three characters without comparing them; substr throws for an id shorter
    // than that.
    for (const auto& pack : packs) ids.push_back(pack->storeId.substr(std::string("wv_").size()));
    return ids;
}

}  // namespace

TEST(SpecialOffers, FollowEachOtherThroughTheGroups) {
    OffersGame game;
    game.Configure();
    EXPECT_EQ(game.At(100), "") << "nothing was bought yet";
    // 9.99 lies in the group from 5.01 to 20, so the row starts there with "c".
    game.Remember("wv_diamonds_3", 9.99);
    EXPECT_EQ(game.At(71.9), "");
    // First seen at 73, so it ends at 97, and the pause lasts until 145. The same sum then gives
    // "a" until 169, "b" from 217 to 241 and "a" again at 289.
    EXPECT_EQ(game.At(73), "c");
    EXPECT_EQ(game.At(96.9), "c");
    EXPECT_EQ(game.At(97.1), "");
    EXPECT_EQ(game.At(144.9), "");
    EXPECT_EQ(game.At(145), "a") << "the next lower group";
    // The running offer and its beginning have to survive a new run: it still ends at 169.
    game.Restart();
    EXPECT_EQ(game.At(146), "a");
    EXPECT_EQ(game.At(170), "");
    EXPECT_EQ(game.At(217), "b");
    EXPECT_EQ(game.At(242), "");
    EXPECT_EQ(game.At(289), "a") << "the lowest group begins again";
}

TEST(SpecialOffers, AreForWhoHasPaidEnoughAndComeFarEnough) {
    struct Case {
        double price;
        int level;
        const char* changes;
        const char* offer;
    };
    // 49.99 is above the highest group, so nothing is offered; level 19 is one short of the 20
    // that the configuration asks for.
    for (const Case& each : {Case{4.99, 50, "{}", "a"},
                             {19.99, 50, "{}", "c"},
                             {49.99, 50, "{}", ""},
                             {4.99, 19, "{}", ""},
                             {4.99, 50, R"({"enabled": false})", ""}}) {
        OffersGame game;
        game.Configure(each.changes);
        OffersGame::Win(each.level);
        game.Remember("p", each.price);
        EXPECT_EQ(game.At(80), each.offer) << each.price << each.changes;
    }
}

// The average tells the group, or the last purchase when that was more.
TEST(SpecialOffers, GoByTheLargerAmount) {
    OffersGame game;
    game.Configure();
    for (int i = 0; i < 3; ++i) game.Remember("p", 4.99, i);
    EXPECT_EQ(game.At(80), "a");
    // The average is now 34.96 / 4 = 8.74 and the last purchase 19.99, both in the upper group.
    // Still "b" follows "a", because this purchase came with the history and no purchase event was
    // raised in this run.
    game.Remember("p", 19.99, 80);
    EXPECT_EQ(game.At(110), "");
    EXPECT_EQ(game.At(160), "b") << "the group is chosen anew only after a purchase here";
}

TEST(SpecialOffers, EndWhenTheyAreBought) {
    OffersGame game;
    game.Configure();
    game.Remember("p", 4.99);
    ASSERT_EQ(game.At(80), "a");
    // The event ends the offer at once, before the backend knows of the purchase.
    App::Controllers().store->PurchaseSucceedEvent("a");
    EXPECT_EQ(game.At(81), "");
    // The wait counts from this purchase: 80 + 72 = 152. Its 19.99 is more than the average of
    // 12.49 and leads to the upper group.
    game.Remember("a", 19.99, 80);
    EXPECT_EQ(game.At(151.9), "");
    EXPECT_EQ(game.At(153), "c");
}

TEST(SpecialOffers, OutliveOtherPurchases) {
    OffersGame game;
    game.Configure();
    game.Remember("p", 4.99);
    ASSERT_EQ(game.At(80), "a");
    App::Controllers().store->PurchaseSucceedEvent("wv_diamonds_4");
    game.Remember("wv_diamonds_4", 19.99, 81);
    // Another product's purchase leaves the offer its full 24 hours, until 104. The next needs
    // both the pause, over at 152, and 72 hours since the purchase at 81, over at 153; it comes
    // from the newly chosen group.
    EXPECT_EQ(game.At(103), "a");
    EXPECT_EQ(game.At(105), "");
    EXPECT_EQ(game.At(154), "c");
}

// The answer was on its way when the player bought something, so it doesn't know of that.
TEST(SpecialOffers, DontTrustAnOlderHistory) {
    OffersGame game;
    game.Configure();
    game.Remember("p", 4.99);
    ASSERT_EQ(game.At(80), "a");
    // Makes room for a purchase between request and answer: the request goes out, half a second
    // later "a" is bought, and the answer that comes after it lists only "p".
    game.delay = 1;
    game.offers->SyncIAPs();
    OffersGame::Pass(0.5);
    App::Controllers().store->PurchaseSucceedEvent("a");
    OffersGame::Pass(1);
    EXPECT_EQ(game.At(81), "");
    game.Remember("a", 4.99, 80);
    // Remember waits just as long as the delay is now, so more time is needed for the answer to be
    // in.
    OffersGame::Pass(2);
    EXPECT_EQ(game.At(153), "a");
}

TEST(SpecialOffers, BeginNowWhenAWrongClockBeganThem) {
    OffersGame game;
    game.Configure();
    game.Remember("p", 4.99);
    ASSERT_EQ(game.At(9000), "a");
    // The stored beginning now lies in the future, so the offer begins anew at 80 and ends at 104.
    EXPECT_EQ(game.At(80), "a");
    EXPECT_EQ(game.At(103.9), "a");
    EXPECT_EQ(game.At(104.1), "");
    ASSERT_EQ(game.At(9000), "b");
    ASSERT_EQ(game.At(9030), "");
    // The end stored by the wrong clock is in the future as well. The pause starts over at 110 and
    // is over at 158, when "a" follows "b".
    EXPECT_EQ(game.At(110), "");
    EXPECT_EQ(game.At(157.9), "") << "the pause began anew";
    EXPECT_EQ(game.At(158.1), "a");
}

TEST(SpecialOffers, EndWithTheirConfiguration) {
    OffersGame game;
    game.Configure();
    game.Remember("p", 4.99);
    ASSERT_EQ(game.At(80), "a");
    game.Configure(R"({"enabled": false})");
    EXPECT_EQ(game.At(81), "");
}

TEST(SpecialOffers, LeaveNoEmptyDialogWithoutAConfiguration) {
    OffersGame game;
    game.Configure();
    game.Remember("p", 4.99);
    // Starts the offer; the dialog has nothing to show before that.
    game.At(80);
    ASSERT_TRUE(game.offers->ShowSpecialOfferDialog());
    OffersGame::Pass(2);
    EXPECT_TRUE(OffersGame::Open<SpecialOffersPaidDialog>());
    game.offers->SetSpecialOffers(nullptr);
    OffersGame::Pass(1);
    EXPECT_FALSE(OffersGame::Open<SpecialOffersPaidDialog>());
}

TEST(SpecialOffers, AreSoldFromTheCatalogue) {
    OffersGame game;
    game.Configure(R"({"groups": [{"id": 0, "from": 0, "to": 5, "offers": [
        {"product": "1", "price": 2.99, "discount": 40, "diamond": 500, "bow": 2, "lives": 60, "glow": 0}, {"product": "2"},
        {"product": "3"}, {"product": "4"}, {"product": "5"}, {"product": "6"}, {"product": "7"}, {"product": "8"}]},
        {"id": 1, "offers": [{"product": "9"}, {"product": "10"}, {"product": "11"}]}]})");
    const StoreData& store = *App::Models().store;
    auto first = store.GetDataByType(StorePurchaseType::SpecialOffer1);
    ASSERT_TRUE(first);
    EXPECT_EQ(first->storeId, "1");
    EXPECT_EQ(first->defaultPriceString, 2.99);
    EXPECT_EQ(first->CountOf(ItemType::HummerBooster), 2);
    EXPECT_FALSE(first->items.Contains(ItemType::VerticalBombBooster));
    // The types are handed out across the groups, so the second group's "10" gets the tenth. The
    // eleventh product finds none left and is dropped from its group too, which leaves two there.
    EXPECT_EQ(store.GetDataByType(StorePurchaseType::SpecialOffer10)->storeId, "10");
    EXPECT_FALSE(store.GetDataById("11")) << "there is no type for it";
    EXPECT_EQ(game.offers->SpecialOffersData()->groups[1].offers.size(), 2u);
}

TEST(ShopPacks, SuitWhatThePlayerHasPaid) {
    struct Case {
        const char* product;  // that was bought
        std::vector<std::string> common;
        std::vector<std::string> diamonds;
    };
    // A product that the catalogue doesn't know counts like no purchase. Otherwise the choice
    // starts around the bought pack and stays inside the list: after the sixth common pack the
    // last two are shown. The price is the same in all cases, so the product alone makes the
    // difference.
    for (const Case& each : {Case{"", {"common_1", "common_2"}, {"diamonds_1", "diamonds_2", "diamonds_3"}},
                             {"gone", {"common_1", "common_2"}, {"diamonds_1", "diamonds_2", "diamonds_3"}},
                             {"wv_diamonds_3", {"common_3", "common_4"}, {"diamonds_3", "diamonds_4", "diamonds_5"}},
                             {"wv_common_2", {"common_2", "common_3"}, {"diamonds_2", "diamonds_3", "diamonds_4"}},
                             {"wv_common_6", {"common_5", "common_6"}, {"diamonds_4", "diamonds_5", "diamonds_6"}}}) {
        OffersGame game;
        if (*each.product) game.Remember(each.product, 1);
        EXPECT_EQ(Ids(game.offers->GetBestCommonPacks(false)), each.common) << each.product;
        EXPECT_EQ(Ids(game.offers->GetBestDiamondsPacks()), each.diamonds) << each.product;
        EXPECT_EQ(game.offers->GetBestCommonPacks(true).size(), 1u);
    }
}
