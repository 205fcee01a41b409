/*
 * Checks the list of episodes, which of them is current, and the downloadable bundles that go with
 * them. EpisodesGame starts a saved game with the real assets and initializes the manager; the
 * tests then move maxDoneLevel and watch what follows. The current episode changes only when told,
 * while questions about bundles follow the progress directly. The bundle tests fill the shared
 * BundlesDataScriptableObject themselves and let a frame pass after CheckBundlesData.
 */
#include <gtest/gtest.h>

#include "app/AppControllers.h"
#include "app/ClearProgressController.h"
#include "data/AppConfig.h"
#include "data/SavedGame.h"
#include "data/bundles/BundlesDataScriptableObject.h"
#include "engine/base/Device.h"
#include "engine/draw/Picture.h"
#include "engine/scene/Resources.h"
#include "engine/scene/World.h"
#include "screens/episodes/EpisodesManager.h"

namespace {

struct EpisodesGame : SavedGame {
    EpisodesGame() {
        Resources::AddRoot(ASSETS);
        episodes.Init();
    }
    ~EpisodesGame() { Resources::RemoveRoot(ASSETS); }

    EpisodesManager& episodes = *App::EpisodesManager();
};

}  // namespace

TEST(Episodes, HoldAllLevelsWithoutAGap) {
    EpisodesGame game;
    // One level past the last still belongs to an episode, so maxDoneLevel + 1 has one even when
    // all levels are done.
    for (int level = 1; level <= AppConfig::LevelCount + 1; ++level)
        EXPECT_TRUE(game.episodes.EpisodeOf(level)) << level;
    EXPECT_FALSE(game.episodes.EpisodeOf(0));
    int id = 0;
    for (const EpisodeData& episode : game.episodes.Episodes()) {
        EXPECT_EQ(episode.id, ++id);
        EXPECT_TRUE(Resources::Load<Picture>("Episodes/" + episode.mainBackgroundName)) << id;
        // An episode that begins beyond the last level needs its background but no preview.
        if (episode.firstLevel <= AppConfig::LevelCount)
            EXPECT_TRUE(Resources::Load<Picture>("Episodes/Previews/Episode" + std::to_string(id))) << id;
    }
}

TEST(Episodes, FollowOneAnother) {
    EpisodesGame game;
    const EpisodesManager& episodes = game.episodes;
    EXPECT_EQ(episodes.GetNextEpisode(*episodes.EpisodeById(1))->id, 2);
    EXPECT_EQ(episodes.GetNextEpisode({.id = 99})->id, 1) << "of one that isn't known";
    EXPECT_FALSE(episodes.GetNextEpisode(episodes.Episodes().back()));
    EXPECT_TRUE(episodes.IsLastEpisode(episodes.Episodes().back()));
    EXPECT_FALSE(episodes.IsLastEpisode(episodes.Episodes().front()));
}

TEST(Episodes, TheCurrentOneWaitsForWhoeverMovesItOn) {
    EpisodesGame game;
    int changes = 0;
    Subscription changed = game.episodes.OnEpisodesChange.Add([&] { ++changes; });
    // Twenty done levels put the player on 21, the first of episode 2, yet the current id stays
    // until it is set or UpdateCurrentEpisodeId works it out.
    game.save->maxDoneLevel.SetValue(20);
    EXPECT_EQ(game.episodes.CurrentEpisodeId(), 1);
    game.episodes.SetCurrentEpisodeId(2);
    EXPECT_EQ(game.episodes.CurrentEpisodeData()->firstLevel, 21);
    // An id without an episode is announced, too, which makes the count 2; only its data is null.
    game.episodes.SetCurrentEpisodeId(99);
    EXPECT_FALSE(game.episodes.CurrentEpisodeData());
    EXPECT_EQ(changes, 2);
    game.episodes.UpdateCurrentEpisodeId();
    EXPECT_EQ(game.episodes.CurrentEpisodeId(), 2);
    App::Controllers().clearProgress->ClearProgressData();
    EXPECT_EQ(game.episodes.CurrentEpisodeId(), 1);
}

TEST(Episodes, PlayWaitsForTheNextOneOnlyOnTheLastLevel) {
    EpisodesGame game;
    EpisodeBundles& bundles = *game.episodes.bundles;
    auto& data = BundlesDataScriptableObject::Instance();
    EXPECT_TRUE(bundles.IsChecking());
    data.bundlesData = {{BundleType::Episodes, {{.name = "episode1"}, {.name = "episode2"}, {.name = "episode3"}}}};
    // The triggers become 0, 18 and 36.
    for (int i : {0, 1, 2})
        data.bundlesData[0].bundles[static_cast<size_t>(i)].downloadTrigger.value = std::to_string(i * 18);
    data.CheckBundlesData();
    World::Frames(1);
    EXPECT_FALSE(bundles.IsChecking());
    EXPECT_FALSE(bundles.CheckCurrentBundle());
    auto& all = data.bundlesData[0].bundles;
    all[0].alreadyDownloaded = true;
    EXPECT_TRUE(bundles.CheckCurrentBundle());
    EXPECT_FALSE(bundles.NextToLoad()) << "not due yet";
    // The level to be played counts, done levels plus one: 17 done make the trigger of 18 due.
    game.save->maxDoneLevel.SetValue(17);
    EXPECT_EQ(bundles.NextToLoad(), &all[1]);
    EXPECT_FALSE(bundles.IsGameplayBlocked());
    // Level 20 is now to be played, the last of episode 1, and the second bundle is needed right
    // after it. Two levels earlier the same lack didn't block.
    game.save->maxDoneLevel.SetValue(19);
    EXPECT_TRUE(bundles.IsGameplayBlocked());
    all[1].alreadyDownloaded = true;
    EXPECT_FALSE(bundles.IsGameplayBlocked());
    // With 39 done the former 36 would be due, so only the text of the trigger holds this bundle
    // back.
    all[2].downloadTrigger.value = "soon";
    game.save->maxDoneLevel.SetValue(39);
    EXPECT_FALSE(bundles.NextToLoad()) << "a trigger that nobody understands";
    all[2] = {.name = "lost", .downloadTrigger = {.value = "0"}};
    EXPECT_FALSE(bundles.NextToLoad()) << "no episode has it";
    bundles.DownloadAllBundlesAfterUpdatedGame();
    EXPECT_FALSE(bundles.ShowDownloadingAllDataDialog());
}

TEST(Episodes, WhatCantBeFetchedNowComesLater) {
    EpisodesGame game;
    auto& data = BundlesDataScriptableObject::Instance();
    data.bundlesData = {{BundleType::Episodes, {{.name = "episode1"}}}};
    data.CheckBundlesData();
    World::Frames(1);
    for (NetworkReach reach : {NetworkReach::None, NetworkReach::Local}) {
        data.bundlesData[0].bundles[0].alreadyDownloaded = false;
        Device::SetNetwork(reach);
        // A picture loaded earlier could still be found in memory, so the unused ones are released
        // along with the root.
        Resources::RemoveRoot(ASSETS);
        Resources::ReleaseUnused();
        game.episodes.bundles->DownloadCurrentBundle();
        World::Frames(60);
        EXPECT_FALSE(game.episodes.bundles->CheckCurrentBundle());
        Resources::AddRoot(ASSETS);
        // In the second pass the network was there already, and only the assets come back. No new
        // call is made: the next attempt has to come by itself within the 300 frames.
        Device::SetNetwork(NetworkReach::Local);
        World::Frames(5 * 60);
        EXPECT_TRUE(game.episodes.bundles->CheckCurrentBundle());
    }
    Device::SetNetwork({});
}

TEST(Episodes, TestersFetchAllAtOnce) {
    EpisodesGame game;
    auto& data = BundlesDataScriptableObject::Instance();
    data.bundlesData = {{BundleType::Episodes, {{.name = "episode1"}, {.name = "episode2"}, {.name = "episode3"}}}};
    data.CheckBundlesData();
    World::Frames(1);
    // Cleared first, so that a mark seen below comes from ForceDownloadAll. No trigger is set, and
    // all three are fetched without one.
    for (BundleDataModel& bundle : data.bundlesData[0].bundles) bundle.alreadyDownloaded = false;
    game.episodes.bundles->ForceDownloadAll();
    World::Frames(60);
    for (const BundleDataModel& bundle : data.bundlesData[0].bundles) EXPECT_TRUE(bundle.alreadyDownloaded);
}
