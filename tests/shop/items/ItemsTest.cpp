/*
 * Follows items from text and rewards to the player: how counts are written, how a gift string of
 * the backend is parsed, and what RewardsManager does with a claim. A claim changes the balances
 * at once and also joins a list of rewards to animate, which is emptied separately by type. The
 * translations and the VellCloudMain state are shared by the whole process.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "backend/VellCloudMain.h"
#include "backend/wallet/CloudDiamondsManager.h"
#include "data/BoosterData.h"
#include "data/LivesData.h"
#include "data/SavedGame.h"
#include "data/UserData.h"
#include "engine/base/Error.h"
#include "foundation/localisation/Language.h"
#include "shop/items/ItemHelper.h"
#include "shop/items/ItemTransaction.h"
#include "shop/items/RewardsManager.h"

using testing::ElementsAre;

TEST(Items, CountsReadAsPlayersSeeThem) {
    Language::SetTranslations(LanguagesList::Eng, {{"hour", {" h"}}, {"min", {" min"}}});
    auto text = [](ItemType type, int count, const char* prefix) {
        return ItemHelper::FormatItemCount(type, count, prefix);
    };
    EXPECT_EQ(text(ItemType::Diamonds, 12500, "+"), "+12500");
    EXPECT_EQ(text(ItemType::HummerBooster, 3, "x"), "x3");
    EXPECT_EQ(text(ItemType::LivesUnlimited, 45, "+"), "+45 min");
    // Timed items count in minutes: 90 is split into 1 hour and 30 minutes, while 120 leaves no
    // minutes and so shows the hours alone.
    EXPECT_EQ(text(ItemType::LivesUnlimited, 90, "+"), "+1 h 30 min");
    EXPECT_EQ(text(ItemType::EnergyUnlimited, 120, ""), "2 h");
    // Translations outlive the test, so they are cleared for the next ones.
    Language::SetTranslations(LanguagesList::Eng, {});
}

TEST(Items, GiftsOfTheBackendAreRead) {
    auto read = [](const char* text) {
        std::vector<std::pair<int, int>> items;
        for (const auto& item : ItemHelper::GetItemsFromGift(text))
            items.emplace_back(static_cast<int>(item->itemType), item->count.Value());
        return items;
    };
    using Item = std::pair<int, int>;
    EXPECT_THAT(read("[1:3][0:100]"), ElementsAre(Item(1, 3), Item(0, 100)));
    // Blanks before a count and text between the brackets are skipped, and a type number without a
    // name here, 99, is still passed on.
    EXPECT_THAT(read("[1: 3] and [99:1]"), ElementsAre(Item(1, 3), Item(99, 1)));
    EXPECT_THAT(read("[2:1][3:1][4:1][40:1][52:1]"), ElementsAre(Item(52, 1))) << "players can't own the others";
    for (const char* none : {"", "1:3", "[1:3:5]", "[", "]["}) EXPECT_THAT(read(none), ElementsAre()) << none;
    // One unreadable count fails the whole gift, even though the pair before it is good. A count
    // too large for an int fails as well.
    EXPECT_THROW(read("[0:100][1:x]"), Error);
    EXPECT_THROW(read("[1:99999999999]"), Error);
}

TEST(Rewards, ReachThePlayerAtOnce) {
    SavedGame game;
    VellCloudMain::Instance().Initialize({.startDiamondCount = 500});
    const UserData& user = *App::Models().user;
    RewardsManager& rewards = *App::RewardManager();
    auto claim = [&](ItemType type, int count, bool bought = false) {
        return rewards.ClaimAward(std::make_shared<Award>(Award{.type = type, .count = count, .realPurchase = bought}),
                                  true);
    };
    EXPECT_TRUE(claim(ItemType::Diamonds, 100));
    EXPECT_TRUE(claim(ItemType::Diamonds, 50, true));
    // 500 at the start and 100 awarded make 600; the 50 that were bought go to a balance of their
    // own.
    EXPECT_EQ(VellCloudMain::Instance().Diamonds().virtDiamondsCount, 600);
    EXPECT_EQ(VellCloudMain::Instance().Diamonds().realDiamondCount, 50);

    int hammers = user.GetBoosterData(BoosterType::HummerBooster)->count.Value();
    EXPECT_TRUE(claim(ItemType::HummerBooster, 2));
    EXPECT_EQ(user.GetBoosterData(BoosterType::HummerBooster)->count.Value(), hammers + 2);
    EXPECT_TRUE(claim(ItemType::SwapBooster, 1)) << "which players can't own";

    VellCloudMain::Instance().livesCount = 0;
    VellCloudMain::Instance().livesLastUsedDate = Clock::UtcNow();
    EXPECT_TRUE(claim(ItemType::Lives, 1));
    EXPECT_EQ(user.lives->Lives(), 5) << "all of them";
    EXPECT_FALSE(claim(ItemType::Stars, 3));

    EXPECT_EQ(rewards.GetCountToAnimate(ItemType::Diamonds), 150);
    EXPECT_TRUE(claim(ItemType::Diamonds, 100));
    // The two different diamond awards, the hammers, the swap booster, the lives and the refused
    // stars make six; the second award of 100 equals the first and adds none. Animating diamonds
    // removes both of theirs, which leaves four.
    EXPECT_EQ(rewards.RewardsToAnimate().size(), 6u) << "equal ones once";
    rewards.AwardAnimated(ItemType::Diamonds);
    EXPECT_EQ(rewards.GetCountToAnimate(ItemType::Diamonds), 0);
    EXPECT_EQ(rewards.RewardsToAnimate().size(), 4u);
}
