/*
 * Checks that a booster bought in its dialog costs its price once and adds one to the count,
 * however taps and answers fall. BoosterShop starts a ShopGame, opens the dialog on one catalogue
 * item and remembers the booster count, so that the tests can compare diamonds and boosters before
 * and after. The price follows from the numbers: 2000 less 1400 is 600.
 */
#include "shop/store/BuyBoosterDialog.h"

#include <gtest/gtest.h>

#include "ShopGame.h"
#include "data/AppSettings.h"
#include "data/BoosterData.h"
#include "engine/net/Http.h"
#include "engine/scene/FrameLoop.h"
#include "shop/catalogue/BoosterStoreData.h"
#include "shop/store/StoreDialog.h"

namespace {

struct BoosterShop : ShopGame {
    explicit BoosterShop(int diamonds, BoosterType type = BoosterType::HummerBooster) : ShopGame(diamonds) {
        dialog = UIManager::OpenDialog<BuyBoosterDialog>();
        dialog->Initialize(App::Models().boosterStore->GetItemByBoosterType(type));
        Pass(1);
    }
    static int Hammers() { return App::Models().user->GetBoosterData(BoosterType::HummerBooster)->count.Value(); }

    Ref<BuyBoosterDialog> dialog;
    // Member initialisers run after the base class and before the constructor's body, so this is
    // the count of the fresh game, taken before the dialog opens.
    int before = Hammers();
};

}  // namespace

TEST(BuyBooster, TakesItsPriceOnce) {
    BoosterShop game(2000);
    game.dialog->buyButton->Click();
    game.dialog->buyButton->Click();
    BoosterShop::Pass(1);
    EXPECT_EQ(BoosterShop::Diamonds(), 1400);
    EXPECT_EQ(BoosterShop::Hammers(), game.before + 1);
    EXPECT_FALSE(game.dialog);
}

// The backend's answers outlast the blocker, and the player taps again.
TEST(BuyBooster, TakesItsPriceOnceHoweverLongItTakes) {
    BoosterShop game(2000);
    Http::SetServer([](const HttpRequest&, const Http::Answer& answer) {
        constexpr const char* kPlayer = R"({"results": [{"objectId": "player", "diamonds": 2000, "realDiamond": 0}]})";
        // The answer is copied into the delayed call, since the parameter is a reference and the
        // handler has long returned by then.
        Answers::PostAfter(4, [answer] { answer({.status = 200, .text = kPlayer}); });
    });
    AppSettings::Instance().backendUrl = "http://backend.test/";
    VellCloudMain::Instance().playerId = VellCloudMain::Instance().currentDevice = "player";
    // With a delay of 4 several taps fall into one wait. The limit of 30 makes a dialog that stays
    // open end in a failed check instead of an endless loop.
    for (int second = 0; second < 30 && game.dialog; ++second) {
        game.dialog->buyButton->Click();
        BoosterShop::Pass(1);
    }
    BoosterShop::Pass(30);
    EXPECT_EQ(BoosterShop::Hammers(), game.before + 1);
    EXPECT_EQ(BoosterShop::Diamonds(), 1400);
    // The address and the server are global and would otherwise reach the tests that run
    // afterwards.
    AppSettings::Instance().backendUrl.clear();
    Http::SetServer({});
}

TEST(BuyBooster, LeadsToTheShopWithoutEnoughDiamonds) {
    // One diamond less than the price of 600.
    BoosterShop game(599);
    game.dialog->buyButton->Click();
    BoosterShop::Pass(2);
    EXPECT_EQ(BoosterShop::Diamonds(), 599);
    ASSERT_TRUE(BoosterShop::Open<StoreDialog>());
    EXPECT_EQ(game.store->currentPurchaseLocation, StatisticLogLocations::BUY_BOOSTERS_DIALOG);
    game.Buy(StorePurchaseType::DiamondsPack1);
    BoosterShop::Agree();
    EXPECT_FALSE(BoosterShop::Open<StoreDialog>()) << "back to the booster that was wanted";
    EXPECT_TRUE(game.dialog);
}

TEST(BuyBooster, SpendsNothingOnceItHasClosed) {
    BoosterShop game(2000);
    game.dialog->buyButton->Click();
    // No frame passes between the tap and the closing, so the purchase is still pending when its
    // dialog goes.
    game.dialog->ForceClose();
    BoosterShop::Pass(1);
    EXPECT_EQ(BoosterShop::Diamonds(), 2000);
    EXPECT_EQ(BoosterShop::Hammers(), game.before);
}
