/*
 * Checks a timed deal that lowers the price of one product. Announce puts a deal into the special
 * offers model, IsOnOfferAt moves the clock and asks the controller, and the tests then look at
 * the price, the dialog and the change event. The last test covers how a crossed-out old price is
 * rounded and when there is none.
 */
#include <gtest/gtest.h>

#include "OffersGame.h"
#include "data/config/IAPSaleData.h"
#include "engine/ui/Label.h"
#include "foundation/build/BuildConfig.h"
#include "foundation/localisation/Language.h"
#include "shop/offers/AwesomeDealDialog.h"
#include "shop/offers/SpecialOffersController.h"
#include "shop/offers/SpecialOffersHelper.h"

namespace {

void Announce(const std::string& changes) {
    // The start has no zone and is read as UTC; the end is an hour ahead of UTC, so it means 19:00
    // UTC. The patch overrides single fields and leaves the others as they are.
    Json deal =
        *ParseJson(R"({"product": "wv_diamonds_2", "start": "2026-03-02 18:10:00", "end": "2026-03-02T20:00:00+01:00",
        "oldprice": 9.99, "newprice": 4.99, "discount": 50})");
    deal.merge_patch(*ParseJson(changes));
    App::Models().specialOffers->awesomeDeal = std::make_shared<IAPSaleData>(deal);
}

bool IsOnOfferAt(int hour, int minute, int second) {
    Clock::SetDate(Date(2026, 3, 2, hour, minute, second, 0, DateKind::Utc));
    return App::Controllers().specialOffers->GetCurrentAwesomeDeal() != nullptr;
}

}  // namespace

TEST(AwesomeDeal, HoldsBetweenItsMoments) {
    OffersGame game;
    Announce("{}");
    // Neither end belongs to the deal: it is off at exactly 18:10:00, on a second later, and off
    // again at exactly 19:00:00.
    EXPECT_FALSE(IsOnOfferAt(18, 10, 0));
    EXPECT_TRUE(IsOnOfferAt(18, 10, 1));
    EXPECT_TRUE(IsOnOfferAt(18, 59, 59));
    EXPECT_FALSE(IsOnOfferAt(19, 0, 0));
}

TEST(AwesomeDeal, CostsWhatItSaysWhileItLasts) {
    OffersGame game;
    Announce(R"({"product": "wv_diamonds_3"})");
    for (const auto& [hour, price] : {std::pair{18, "$4.99"}, {19, "$9.99"}}) {
        // Called to move the clock; the price shows whether the deal is on.
        IsOnOfferAt(hour, 30, 0);
        EXPECT_EQ(game.store->GetLocalizedPriceString("wv_diamonds_3"), price) << hour;
    }
}

TEST(AwesomeDeal, CrossesOutWhatTheShopAsksOnOtherDays) {
    OffersGame game;
    Announce(R"({"product": "wv_diamonds_3"})");
    IsOnOfferAt(18, 30, 0);
    Language::SetTranslations(LanguagesList::Jap);
    AwesomeDealDialog* dialog = App::Controllers().specialOffers->ShowPreferredSpecialOffer({}, false);
    EXPECT_EQ(dialog->newPriceText->text, "¥750");
    EXPECT_EQ(dialog->oldPriceText->text, "¥1,500");
    // The language is shared by the tests, so English is put back.
    Language::SetTranslations(LanguagesList::Eng);
}

TEST(AwesomeDeal, IsForThoseWhomItNames) {
    OffersGame game;
    BuildConfig::Instance().versionAndroid = {0, 0, 5};
    // Limits include their own value: the player is at level 50 and the version ends in 5, so 50
    // and 5 pass while 51 and 6 don't.
    for (const auto& [changes, isOffered] : {std::pair{R"({"allusers": false})", false},
                                             {R"({"minLevel": 50})", true},
                                             {R"({"minLevel": 51})", false},
                                             {R"({"minAndroidVersion": 6})", false},
                                             {R"({"minAndroidVersion": 5})", true}}) {
        Announce(changes);
        EXPECT_EQ(IsOnOfferAt(18, 30, 0), isOffered) << changes;
    }
}

TEST(AwesomeDeal, SaysWhenItComesAndGoes) {
    OffersGame game;
    std::vector<bool> told;
    App::Models().specialOffers->OnAwesomeDealAvailabilityChanged.Add(nullptr, [&](bool is) { told.push_back(is); });
    Announce("{}");
    // The three seconds run from 18:00:58, 18:11:58 and 18:59:58, so the last stretch crosses the
    // end at 19:00. Being off at first isn't told, and neither is a state that stays the same.
    for (int minute : {0, 11, 59}) {
        Clock::SetDate(Date(2026, 3, 2, 18, minute, 58, 0, DateKind::Utc));
        OffersGame::Pass(3);
    }
    EXPECT_EQ(told, (std::vector<bool>{true, false}));
}

TEST(OldPrice, EndsAsPricesDo) {
    // A small price goes to the .99 below when its cents are 20 or less, otherwise to the .99
    // above: 4.20 gives 3.99, 4.21 gives 4.99. Large ones become whole, with a half going to the
    // even number, so 149.50 and 150.50 both give 150.
    for (const auto& [price, rounded] :
         {std::pair{4.50, 4.99}, {4.20, 3.99}, {4.21, 4.99}, {149.50, 150}, {150.50, 150}})
        EXPECT_DOUBLE_EQ(SpecialOffersHelper::RoundPrice(price), rounded) << price;
    OffersGame game;
    EXPECT_EQ(SpecialOffersHelper::GetOldPrice("wv_diamonds_1", 50), "$3.99");
    EXPECT_EQ(SpecialOffersHelper::GetOldPrice("wv_diamonds_1", 100), "");
    EXPECT_EQ(SpecialOffersHelper::GetOldPrice("wv_diamonds_1", 0), "");
}
