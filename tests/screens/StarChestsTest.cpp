/*
 * Checks the chests that fill as levels are won, one for each episode, and the gift on the way.
 * ChestGame mounts the assets, initializes the cloud and then the managers; Win raises
 * maxDoneLevel, and the chest follows it. CalmRewardsFromOpenedChest pays out and moves both chest
 * and episode on, so a full chest keeps its episode current until it is opened.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "app/AppControllers.h"
#include "app/ClearProgressController.h"
#include "backend/VellCloudMain.h"
#include "data/BoosterData.h"
#include "data/SavedGame.h"
#include "data/UserData.h"
#include "engine/scene/Resources.h"
#include "screens/chests/StarChestsManager.h"
#include "screens/episodes/EpisodesManager.h"

namespace {

struct ChestGame : SavedGame {
    ChestGame() {
        Resources::AddRoot(ASSETS);
        VellCloudMain::Instance().Initialize({});
        Begin();
    }

    // Called again after StartAgain, which is why the manager is fetched anew. The episodes are
    // initialized before the chests.
    void Begin() {
        App::EpisodesManager()->Init();
        chests = App::StarChestsManager();
        chests->Init();
    }
    // Goes level by level, so that whoever listens to the value hears of each win.
    void Win(int levels) const {
        for (int i = 0; i < levels; ++i) save->maxDoneLevel.SetValue(save->maxDoneLevel.Value() + 1);
    }
    static int Diamonds() { return VellCloudMain::Instance().DiamondCount(); }

    StarChestsManager* chests = nullptr;
};

}  // namespace

TEST(StarChests, FillWithWonLevelsAndGoOnWhenOpened) {
    ChestGame game;
    StarChestsManager& chests = *game.chests;
    // A copy, because the current chest becomes another one below.
    const StarChestsData first = *chests.CurrentStarChestData();
    EXPECT_EQ(first.episodeId, 1);
    game.Win(first.starsGoal - 1);
    EXPECT_EQ(chests.GetStarsInCurrentChest(), first.starsGoal - 1);
    EXPECT_FALSE(chests.IsCurrentChestRewardAvailable());
    game.Win(1);
    EXPECT_TRUE(chests.IsCurrentChestRewardAvailable());
    EXPECT_EQ(chests.CurrentStarChestData()->episodeId, 1) << "full, but not opened";

    int before = ChestGame::Diamonds();
    chests.CalmRewardsFromOpenedChest();
    EXPECT_EQ(ChestGame::Diamonds() - before, first.awards[0].count);
    EXPECT_EQ(chests.CurrentStarChestData()->episodeId, 2);
    EXPECT_EQ(chests.GetStarsInCurrentChest(), 0);
    chests.CalmRewardsFromOpenedChest();
    EXPECT_EQ(ChestGame::Diamonds() - before, first.awards[0].count) << "the next one isn't full";
}

TEST(StarChests, AFullOneWaitsForTheNextRun) {
    ChestGame game;
    game.Win(game.chests->CurrentStarChestData()->starsGoal);
    // The first pass restarts with the chest full and opens it only at the end, the second
    // restarts after that. The opening in the second pass finds nothing to give.
    for (bool isOpened : {false, true}) {
        game.StartAgain(Clock::UtcNow());
        game.Begin();
        EXPECT_EQ(game.chests->IsCurrentChestRewardAvailable(), !isOpened);
        EXPECT_EQ(App::EpisodesManager()->CurrentEpisodeId(), isOpened ? 2 : 1);
        game.chests->CalmRewardsFromOpenedChest();
    }
    // Progress that came from elsewhere must leave no full chest to be opened after the restart.
    game.save->maxDoneLevel.SetValue(45);
    VellCloudMain::Instance().EventOtherProgressApply();  // of another device
    game.StartAgain(Clock::UtcNow());
    game.Begin();
    EXPECT_FALSE(game.chests->IsCurrentChestRewardAvailable());
}

TEST(StarChests, GiftOnTheWayIsGivenOnce) {
    ChestGame game;
    StarChestsManager& chests = *game.chests;
    int due = chests.CurrentStarChestData()->middleGiftOnLevel;
    // The gift falls due when the level it names has been won, not when that level is reached.
    game.Win(due - 1);
    EXPECT_FALSE(chests.IsMiddleGiftAvailable());
    game.Win(1);
    EXPECT_TRUE(chests.IsMiddleGiftAvailable());
    BoosterData& hammers = *App::Models().user->GetBoosterData(BoosterType::HummerBooster);
    int before = hammers.count.Value();
    chests.CalmRewardsFromMiddleGift();
    chests.CalmRewardsFromMiddleGift();
    EXPECT_EQ(hammers.count.Value() - before, 1);
    EXPECT_FALSE(chests.IsMiddleGiftAvailable());
}

TEST(StarChests, FollowReplacedProgress) {
    ChestGame game;
    game.save->maxDoneLevel.SetValue(45);
    game.save->ClearSavedData(false);
    // The save was cleared directly, so the notice that makes the managers follow is given by
    // hand.
    App::Controllers().clearProgress->OnClearedProgressData();
    EXPECT_EQ(game.chests->CurrentStarChestData()->episodeId, 1);
    EXPECT_EQ(game.chests->GetStarsInCurrentChest(), 0);
}

TEST(StarChests, EveryEpisodeHasOneOfItsOwnLength) {
    ChestGame game;
    const auto& episodes = App::EpisodesManager()->Episodes();
    const auto& chests = game.chests->StarChests();
    // The loop uses one index for both lists, so unequal lengths have to end the test here.
    ASSERT_EQ(chests.size(), episodes.size());
    for (size_t i = 0; i < chests.size(); ++i) {
        EXPECT_EQ(chests[i].episodeId, episodes[i].id);
        // Both ends count: levels 1 to 20 give a goal of 20.
        EXPECT_EQ(chests[i].starsGoal, episodes[i].lastLevel - episodes[i].firstLevel + 1) << episodes[i].id;
        if (!chests[i].middleGiftGot) EXPECT_TRUE(episodes[i].Has(chests[i].middleGiftOnLevel)) << episodes[i].id;
    }
}
