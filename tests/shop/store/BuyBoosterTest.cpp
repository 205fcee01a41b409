#include "shop/store/BuyBoosterDialog.h"

#include <gtest/gtest.h>

#include "ShopGame.h"
#include "data/BoosterData.h"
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

TEST(BuyBooster, LeadsToTheShopWithoutEnoughDiamonds) {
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
    game.dialog->ForceClose();
    BoosterShop::Pass(1);
    EXPECT_EQ(BoosterShop::Diamonds(), 2000);
    EXPECT_EQ(BoosterShop::Hammers(), game.before);
}
