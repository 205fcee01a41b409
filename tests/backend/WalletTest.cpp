/*
 * Checks the wallet on the device alone, without a sync. A purse starts with ten free diamonds and
 * records each count that the wallet shows and each answer to a purchase. The wallet works on the
 * counts of the cloud object, so the tests act on the one and read the other. Frames have to pass
 * between an earning and a purchase.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "backend/VellCloudMain.h"
#include "backend/wallet/SyncedDiamonds.h"
#include "data/SavedGame.h"
#include "data/UserData.h"
#include "engine/scene/World.h"

using testing::ElementsAre;
using testing::IsEmpty;
using enum UseDiamondsCallbackResult;

namespace {

struct Purse : SavedGame {
    // The cloud object gets its counts before the wallet starts on them. Listening begins last, so
    // only later changes are recorded.
    Purse() {
        cloud.Initialize({.startDiamondCount = 10});
        wallet.Initialize();
        wallet.UpdateEvent.Add(nullptr, [this](const UpdateDiamondsData& data) { shown.push_back(data.value); });
    }
    void Use(int count) {
        wallet.UseDiamonds(count, [this](UseDiamondsCallbackResult result) { results.push_back(result); });
    }

    VellCloudMain& cloud = VellCloudMain::Instance();
    SyncedDiamonds& wallet = *App::Models().user->coins;
    std::vector<int> shown;
    std::vector<UseDiamondsCallbackResult> results;
};

}  // namespace

TEST(Wallet, FreeDiamondsGoFirst) {
    Purse purse;
    purse.wallet.AddRealDiamonds(5);
    EXPECT_THAT(purse.shown, ElementsAre(15)) << "at once";
    // Ends the counting of the earning; a purchase before that gives Error, as the next test
    // shows.
    World::Frames(1);
    purse.Use(16);
    EXPECT_THAT(purse.results, ElementsAre(NotEnought));
    // Of 10 free and 5 paid diamonds, 12 take all 10 free ones and 2 paid ones, leaving 3.
    purse.Use(12);
    EXPECT_EQ(purse.cloud.Diamonds().virtDiamondsCount, 0);
    EXPECT_EQ(purse.cloud.Diamonds().realDiamondCount, 3);
    World::Frames(1);
    EXPECT_THAT(purse.results, ElementsAre(NotEnought, NoInternet)) << "which counts as paid";
    EXPECT_EQ(purse.wallet.ViewValue(), 3);
}

TEST(Wallet, TakesNothingWhileItIsBeingCounted) {
    Purse purse;
    purse.wallet.AddDiamonds(5);
    purse.Use(1);
    EXPECT_THAT(purse.results, ElementsAre(Error));
    // The refused purchase took nothing: 10 + 5 is still 15.
    EXPECT_EQ(purse.cloud.DiamondCount(), 15);
}

TEST(Wallet, IsStored) {
    Purse purse;
    purse.wallet.AddDiamonds(90);
    purse.StartAgain(Clock::UtcNow());
    VellCloudMain::Instance().Initialize({.startDiamondCount = 10});
    App::Models().user->coins->Initialize();
    // The stored 10 + 90 wins over the start count, which is given again here.
    EXPECT_EQ(App::Models().user->coins->ViewValue(), 100);
    EXPECT_EQ(VellCloudMain::Instance().Diamonds().extraDiamondCount, 90) << "which the backend hasn't heard of";
}

TEST(Backend, ClearedProgressKeepsTheWallet) {
    Purse purse;
    purse.wallet.AddDiamonds(90);
    purse.cloud.facebookName = "Ada";
    purse.cloud.ClearProgressData();
    // Clearing progress keeps diamonds and name; clearing everything returns to the start count of
    // 10.
    EXPECT_EQ(purse.cloud.DiamondCount(), 100);
    EXPECT_EQ(purse.cloud.facebookName, "Ada");
    purse.cloud.ClearAllData();
    EXPECT_EQ(purse.cloud.DiamondCount(), 10);
    EXPECT_THAT(purse.cloud.facebookName, IsEmpty());
}
