#include "shop/store/StoreController.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "ShopGame.h"
#include "engine/ui/Label.h"
#include "foundation/localisation/Language.h"
#include "foundation/localisation/TextTranslator.h"
#include "shop/store/PurchaseItem.h"
#include "shop/store/StoreDialog.h"
#include "views/dialogs/GameBlockerDialog.h"
#include "views/dialogs/OkDialog.h"

using testing::ElementsAre;
using testing::IsEmpty;
using enum StorePurchaseType;

namespace {

std::string Told() {
    auto* dialog = ShopGame::Open<OkDialog>();
    // The text's key is compared, not its translation, so the checks don't depend on the language.
    return dialog ? dialog->infoText->originText : "nothing";
}

// An offer that the catalogue lacks until a test passes it to UpdatePurchases. It brings 3000
// diamonds, so 500 become 3500.
StoreData::Entry NewOffer() {
    return std::make_shared<StorePurchaseData>(Json{{"storeId", "wv_offer"},
                                                    {"price", 2.99},
                                                    {"purchaseType", "SpecialOffer1"},
                                                    {"isSuperDeal", false},
                                                    {"items", {{{"itemType", "Diamonds"}, {"count", 3000}}}}});
}

}  // namespace

TEST(Purchase, BringsItsItemsOnce) {
    ShopGame game;
    game.Buy(DiamondsPack1);
    EXPECT_TRUE(game.store->Busy());
    game.Buy(DiamondsPack2);  // ignored
    ShopGame::Agree();
    EXPECT_THAT(game.bought, ElementsAre("wv_diamonds_1"));
    EXPECT_EQ(ShopGame::Diamonds(), 1500);
    EXPECT_EQ(App::SaveData().purchasesCount.Value(), 1);
    EXPECT_TRUE(UserData::IsPaidUser());
    EXPECT_EQ(Told(), "purchase_success");
    EXPECT_FALSE(game.store->Busy());

    // The list outlives the restart, so it is emptied first; anything in it afterwards would be a
    // second delivery.
    game.bought.clear();
    game.StartAgain();
    EXPECT_THAT(game.bought, IsEmpty());
    EXPECT_EQ(ShopGame::Diamonds(), 1500);
}

TEST(Purchase, ThatFailsTellsWhyAndGivesNothing) {
    struct Case {
        const char* answer;
        PurchaseFailureReason reason;
        const char* text;
    };
    using enum PurchaseFailureReason;
    for (const Case& each : {Case{"cancelled", UserCancelled, "purchase_failed_desc2"},
                             {"duplicate", DuplicateTransaction, "purchase_incomplete"},
                             {"declined", PaymentDeclined, "purchase_failed_desc1"}}) {
        ShopGame game;
        // This has to follow the constructor, which sets the answer to "bought".
        StandIn::SetAnswer("shop", each.answer);
        game.Buy(CommonPack1);
        // The cancelled purchase ends without a tap on the buy button; the other two are refused
        // after it.
        if (each.reason != UserCancelled) ShopGame::Agree();
        ShopGame::Pass(1);
        EXPECT_THAT(game.failed, ElementsAre(each.reason)) << each.answer;
        EXPECT_EQ(Told(), each.text);
        EXPECT_FALSE(game.store->Busy());
        EXPECT_EQ(ShopGame::Diamonds(), 500);
        EXPECT_FALSE(UserData::IsPaidUser());
    }
}

TEST(Purchase, ThatTheGameHasn_tHeardOfArrivesAtTheNextStart) {
    ShopGame game;
    StandIn::SetAnswer("shop", "unfinished");
    game.Buy(DiamondsPack1);
    ShopGame::Agree();
    // The player has paid, but no event has come. The shop's books keep the purchase for the next
    // start.
    EXPECT_THAT(game.bought, IsEmpty());
    game.StartAgain();
    EXPECT_THAT(game.bought, ElementsAre("wv_diamonds_1"));
    // The list still holds the first delivery, so one element after this further start means that
    // nothing came again.
    game.StartAgain();
    EXPECT_THAT(game.bought, ElementsAre("wv_diamonds_1"));
    EXPECT_EQ(ShopGame::Diamonds(), 1500);
}

TEST(Purchase, IsGrantedOnceAlsoWhenItsEndIsLost) {
    ShopGame game;
    StandIn::SetAnswer("shop", "unfinished");
    game.Buy(DiamondsPack1);
    ShopGame::Agree();
    std::string books = Files::DataFolder() + "/shop.json";
    // A copy of the books while the purchase is still unfinished. Writing it back later offers the
    // same purchase a second time, to a game that has already granted it.
    std::string paid = *Files::Read(books);
    game.StartAgain();
    Files::Write(books, paid);  // the game was killed before the service had it
    game.StartAgain();
    EXPECT_EQ(ShopGame::Diamonds(), 1500);
    // The repeated purchase has to be finished as well, although it grants nothing; otherwise it
    // would come back at each start.
    EXPECT_THAT(*Files::Read(books), testing::HasSubstr("\"unfinished\":[]"));
}

TEST(Purchase, OfAnOfferWaitsForItsConfiguration) {
    ShopGame game;
    App::Models().store->UpdatePurchases({NewOffer()});
    ShopGame::Pass(1);
    StandIn::SetAnswer("shop", "unfinished");
    game.Buy(SpecialOffer1);
    ShopGame::Agree();
    // A restart drops the offer from the catalogue while the paid purchase stays in the books. It
    // is kept back without a message until the offer is known again.
    game.StartAgain();
    EXPECT_EQ(Told(), "nothing") << "the catalogue doesn't have it yet, and nobody has just bought it";
    EXPECT_EQ(ShopGame::Diamonds(), 500);
    App::Models().store->UpdatePurchases({NewOffer()});
    ShopGame::Pass(1);
    EXPECT_EQ(ShopGame::Diamonds(), 3500);
}

// The configuration comes while the player pays: the service starts again, and the purchase goes on.
TEST(Purchase, OutlivesANewStartOfTheService) {
    ShopGame game;
    game.Buy(DiamondsPack1);
    // Two causes for a new start at once, a second Initialize and a changed catalogue, both while
    // the purchase screen is open. The shop must stay busy and deliver exactly once.
    game.store->Initialize();
    App::Models().store->UpdatePurchases({NewOffer()});
    ShopGame::Pass(2);
    EXPECT_TRUE(game.store->Busy());
    ShopGame::Agree();
    EXPECT_THAT(game.bought, ElementsAre("wv_diamonds_1"));
    EXPECT_EQ(ShopGame::Diamonds(), 1500);
}

TEST(Purchase, WaitsForTheService) {
    ShopGame game;
    game.StartAgain("silent");
    game.Buy(DiamondsPack1);
    // Together with the second in Buy this makes 12 seconds, by which the wait has been given up
    // and the shop is free for another try.
    ShopGame::Pass(11);
    EXPECT_TRUE(ShopGame::Open<NoInternetDialog>());
    EXPECT_FALSE(game.store->Busy());
}

// A configuration brings another one while the shop is open.
TEST(Prices, AreShownAsTheyAreCharged) {
    ShopGame game;
    Ref<StoreDialog> shop = game.store->OpenStoreDialog(StatisticLogLocations::LEVEL_MAP);
    ShopGame::Pass(2);
    // The reference follows the label, so the second check reads what the same label shows after
    // the update.
    const std::string& price = shop->items.front()->priceLabel->text;
    EXPECT_EQ(price, "$1.99");
    // A copy with the same store id and another price, so the update replaces the entry instead of
    // adding one.
    auto dearer = std::make_shared<StorePurchaseData>(*App::Models().store->GetDataByType(DiamondsPack1));
    dearer->defaultPriceString = 2.99;
    App::Models().store->UpdatePurchases({dearer});
    ShopGame::Pass(1);
    EXPECT_EQ(price, "$2.99");
}

TEST(Prices, LookAsInThePlayer_sStore) {
    ShopGame game;
    struct Case {
        LanguagesList language;
        const char* price;
        const char* old;
    };
    using enum LanguagesList;
    for (const Case& each : {Case{Eng, "$4.99", "$9.98"},
                             {Ger, "4,99\u00a0€", "9,98\u00a0€"},
                             {Kor, "₩6,500", "₩13,000"},
                             {Ukr, "199,99\u00a0₴", "399,98\u00a0₴"}}) {
        Language::SetTranslations(each.language);
        EXPECT_EQ(game.store->GetLocalizedPriceString("wv_diamonds_2"), each.price);
        // The old price is what the current one was before a discount of 50 percent: 4.99 / 0.5 =
        // 9.98.
        EXPECT_EQ(game.store->GetLocalizedOldPriceString(50, "wv_diamonds_2"), each.old);
    }
    Language::SetTranslations(Eng);
    // A discount of 100 percent has no old price, since the division would be by zero; the text
    // stays empty.
    EXPECT_EQ(game.store->GetLocalizedOldPriceString(100, "wv_diamonds_2"), "");
    EXPECT_EQ(game.store->GetLocalizedPriceString("nothing of ours"), "0.00$");
    EXPECT_EQ(game.store->GetLocalizedOldPriceString(50, "nothing of ours"), "");
    App::Models().store->UpdatePurchases({NewOffer()});
    EXPECT_EQ(game.store->GetLocalizedPriceString("wv_offer"), "2.99$") << "the service doesn't know it yet";
    // Until the service has answered, the catalogue's own number is shown with the sign behind it.
    // Afterwards the service's text takes its place.
    ShopGame::Pass(1);
    EXPECT_EQ(game.store->GetLocalizedPriceString("wv_offer"), "$2.99");
}

TEST(Shop, ClosesWhenThePurchaseWasWaitedFor) {
    using enum StatisticLogLocations;
    for (auto [from, closes] : {std::pair(LEVEL_MAP, false),
                                {PRE_DEFEAT_DIALOG, true},
                                {PRE_DEFEAT_SQUIRELL_DIALOG, true},
                                {DECO_PREDEFEAT_DIALOG, true}}) {
        ShopGame game;
        game.store->OpenStoreDialog(from);
        game.Pass(3);
        // Overwriting the location after the opening shows that the dialog goes by the place it
        // was opened from, not by the current value of this field.
        game.store->currentPurchaseLocation = DECO_IN_LEVEL;  // a level of the station says so in each frame
        game.store->PurchaseSucceedEvent("wv_diamonds_1");
        EXPECT_EQ(game.Open<StoreDialog>() == nullptr, closes) << static_cast<int>(from);
    }
}
