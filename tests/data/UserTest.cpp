/*
 * Checks two events of the user model: gifts that are read from a text of "[type:count]" parts,
 * and the change to a paying user. Listeners collect what they are told, and the tests compare
 * that.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "backend/VellCloudMain.h"
#include "data/SavedGame.h"
#include "data/UserData.h"
#include "engine/base/Error.h"
#include "shop/items/ItemTransaction.h"

using testing::ElementsAre;

TEST(User, GiftsComeOneByOne) {
    SavedGame game;
    UserData& user = *App::Models().user;
    std::vector<std::pair<ItemType, int>> gifts;
    user.OnGift.Add(nullptr, [&](const std::shared_ptr<ItemTransaction>& item) {
        gifts.emplace_back(item->itemType, item->count.Value());
    });
    user.OnTakeGift("");
    // The first part is valid, yet the list below holds it once: nothing is given unless the whole
    // text can be read.
    EXPECT_THROW(user.OnTakeGift("[1:3][0:many]"), Error);
    user.OnTakeGift("[1:3][0:100]");
    EXPECT_THAT(gifts, ElementsAre(std::pair(ItemType::HummerBooster, 3), std::pair(ItemType::Diamonds, 100)));
}

TEST(User, HearsOfTheFirstPurchase) {
    SavedGame game;
    int calls = 0;
    // Adds 1 for true and 0 for false, so only news of a paid user counts.
    App::Models().user->UserIsPaidChanged.Add(nullptr, [&](bool isPaid) { calls += isPaid; });
    VellCloudMain::Instance().EventDisableAds();
    EXPECT_EQ(calls, 1);
}
