/*
 * Drives AdsController through simulated time and checks what it shows, whom it answers and how it
 * counts. A test makes its game first, because that clears the save, then sets the save, the
 * network and the scripted answer, and lets frames pass so that loads and answers can arrive. Most
 * results are read from a diary of events, which checks their order as well as their number.
 */
#include "ads/AdsController.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "AdsGame.h"
#include "backend/VellCloudMain.h"
#include "data/AppConfig.h"
#include "data/AppData.h"
#include "data/LocalSaveData.h"
#include "data/SettingsData.h"
#include "data/config/AdsConfigData.h"
#include "views/DialogsQueue.h"

using testing::ElementsAre;

namespace {

using Diary = std::vector<std::string>;

// A game with two configured video placements. The save's level 5 just meets the startLevel of
// LevelMap, whose count of 2 is small enough to use up; DailyBonus is left out, for the check of a
// missing placement.
struct VideoGame : AdsGame {
    VideoGame() {
        AppConfig::RewardedAdConfigData() =
            RewardedAdConfigData({{"levelMap", {{"startLevel", 5}, {"count", 2}, {"reward", 100}}},
                                  {"moreLives", {{"startLevel", 0}, {"count", 9}, {"reward", 1}}}});
        App::SaveData().maxDoneLevel.SetValue(5);
        ads.OnAdShow.Add(nullptr, [this](bool shows) { diary.push_back(shows ? "on" : "off"); });
        ads.Initialize();
    }
    // The callbacks run after this has returned, so they copy the name. It goes before each
    // answer, to tell overlapping videos apart.
    void Watch(RewardedAd placement, const std::string& name = "") {
        ads.ShowRewardedAd(
            placement, [=, this](RewardType, int) { diary.push_back(name + "granted"); },
            [=, this] { diary.push_back(name + "declined"); }, [=, this] { diary.push_back(name + "unavailable"); });
    }
    Diary diary;
};

}  // namespace

TEST(AdsController, FillsTheScreenOnlyWhenAllAllowsIt) {
    // The interval is in seconds and must be exceeded: exactly 60 s after the last one the answer
    // is no, after 61 s it is yes.
    const Json kEnhance = {{"interval", 60}, {"networks", {{"en"}}}};
    struct Case {
        const char* what;
        std::function<void()> prepare;
        Json placement;
        bool shows;
    };
    // The cases start from a state in which the advertisement shows, and most change one
    // condition, so a failure points at its rule.
    const Case kCases[] = {
        {"nine levels are done", [] {}, kEnhance, true},
        {"eight are", [] { App::SaveData().maxDoneLevel.SetValue(8); }, kEnhance, false},
        {"the player has paid", [] { VellCloudHelper::Cloud().wasAnyPurchase = true; }, kEnhance, false},
        {"the last one was a minute ago",
         [] { App::SaveData().lastInterstitialAdTime.SetValue(Clock::UtcNow() - TimeSpan(0, 1, 0)); }, kEnhance, false},
        {"it was longer ago",
         [] { App::SaveData().lastInterstitialAdTime.SetValue(Clock::UtcNow() - TimeSpan(0, 1, 1)); }, kEnhance, true},
        {"the clock was ahead, and has been right for two minutes",
         [] {
             App::SaveData().lastInterstitialAdTime.SetValue(Date(2099, 1, 1));
             // The saved time lies far ahead. The case expects a call at the present time to put
             // it right, so that 120 s later the interval of 60 has passed.
             AdsController().ShowAdOnComplete(false);
             Clock::SetDate(Clock::UtcNow() + TimeSpan(0, 2, 0));
         },
         kEnhance, true},
        {"not in the first run",
         [] { App::Models().settings->isFirstLaunch = true; },
         {{"interval", 60}, {"notonfirst", true}, {"networks", {{"en"}}}},
         false},
        {"no other game of ours is known", [] {}, {{"interval", 60}, {"networks", {Json::array()}}}, false},
        {"the moment isn't configured", [] {}, nullptr, false},
    };
    for (const Case& each : kCases) {
        AdsGame game;
        game.ads.Initialize();
        // Gives the first load time to arrive; without it a refusal could merely mean that nothing
        // was ready.
        game.Pass(2);
        App::SaveData().maxDoneLevel.SetValue(9);
        // A null placement skips this and leaves the "gameover" entry unset.
        if (each.placement.is_object())
            App::Models().adsConfig->SetAdsData({{"gameover", FSAdsItemData(each.placement)}});
        // Runs after the common setup, so that a case can override it, as the one with eight
        // levels does.
        each.prepare();
        EXPECT_EQ(game.ads.ShowAdOnComplete(false), each.shows) << each.what;
        // Holds for all cases: what was refused stays refused, and what was shown has just begun a
        // new interval.
        EXPECT_FALSE(game.ads.ShowAdOnComplete(false)) << each.what << ", but it has just been shown";
    }
}

TEST(AdsController, WaitsForANetworkAndForWhatCanBeShown) {
    AdsGame game;
    // Comes after the game is made, whose constructor switches the network on.
    Device::SetNetwork(NetworkReach::None);
    game.ads.Initialize();
    game.Pass(3);
    EXPECT_FALSE(game.ads.IsInitialized());
    StandIn::SetAnswer("ads", "none");
    Device::SetNetwork(NetworkReach::Local);
    game.Pass(8.5);
    // Consent and the choice about selling data must come before "initialize". The second load is
    // the retry after the first found nothing.
    EXPECT_THAT(StandIn::TakeAsked("ads"), ElementsAre("consent false", "do_not_sell true", "initialize",
                                                       "load interstitial", "load interstitial"));
    StandIn::SetAnswer("ads", "watched");
    // Long enough for the next retry, which now finds something.
    game.Pass(6);
    EXPECT_TRUE(game.ads.IsInterstitialReady());
}

TEST(AdsController, EveryTenthBringsTheOfferToRemoveThem) {
    AdsGame game;
    Diary diary;
    game.ads.OnInterstitialAdShow.Add(nullptr, [&](bool shows) { diary.push_back(shows ? "on" : "off"); });
    game.ads.OnOfferRemoveAds.Add(nullptr, [&](DialogsQueueBaseController&) { diary.push_back("offer"); });
    game.ads.Initialize();
    // The eleventh round shows that the offer belongs to the tenth and doesn't stay on afterwards.
    for (int i = 1; i <= 11; ++i) {
        game.Pass(2);
        ASSERT_TRUE(game.ads.ShowMediationInterstitial()) << i;
        game.Pass(6);
        // Emptying the diary lets each round be compared alone. The offer is expected while the
        // advertisement is still on, before "off".
        EXPECT_EQ(std::exchange(diary, {}), i == 10 ? Diary({"on", "offer", "off"}) : Diary({"on", "off"})) << i;
    }
}

TEST(AdsController, AVideoEndsOnceWithItsAnswer) {
    // A broken video has come on, so it must also go off and counts as declined; with "none"
    // nothing was shown, and no "on" or "off" may appear.
    const std::pair<const char*, Diary> kCases[] = {{"watched", {"on", "granted", "off"}},
                                                    {"declined", {"on", "declined", "off"}},
                                                    {"broken", {"on", "declined", "off"}},
                                                    {"none", {"unavailable"}}};
    for (const auto& [answer, expected] : kCases) {
        VideoGame game;
        StandIn::SetAnswer("ads", answer);
        game.Watch(RewardedAd::LevelMap);
        game.Pass(10);
        EXPECT_EQ(game.diary, expected) << answer;
    }
}

TEST(AdsController, VideosAreCountedByPlaceAndDay) {
    VideoGame game;
    // One below the startLevel of 5.
    App::SaveData().maxDoneLevel.SetValue(4);
    EXPECT_FALSE(game.ads.IsRewardedAdAvailable(RewardedAd::LevelMap)) << "the player hasn't come far enough";
    App::SaveData().maxDoneLevel.SetValue(5);
    EXPECT_FALSE(game.ads.IsRewardedAdAvailable(RewardedAd::DailyBonus)) << "it isn't configured";
    VellCloudHelper::Cloud().wasAnyPurchase = true;  // payers may watch, too
    // Two videos use up the day's count for LevelMap; MoreLives keeps its own count and stays
    // available.
    for (int i = 0; i < 2; ++i) {
        EXPECT_TRUE(game.ads.IsRewardedAdAvailable(RewardedAd::LevelMap));
        game.Watch(RewardedAd::LevelMap);
        game.Pass(10);
    }
    EXPECT_FALSE(game.ads.IsRewardedAdAvailable(RewardedAd::LevelMap));
    EXPECT_TRUE(game.ads.IsRewardedAdAvailable(RewardedAd::MoreLives));
    // The game starts at noon, so twelve hours lead into the next date.
    Clock::PassDate(TimeSpan::FromHours(12));
    EXPECT_TRUE(game.ads.IsRewardedAdAvailable(RewardedAd::LevelMap)) << "a new day";
    game.Watch(RewardedAd::LevelMap);
    game.Pass(10);
    // The second video of this day is still running when the date changes. It counts on the day it
    // ends, as one of two; counted with the earlier one it would have used up the limit.
    game.Watch(RewardedAd::LevelMap);
    Clock::PassDate(TimeSpan::FromDays(1));
    game.Pass(10);
    EXPECT_TRUE(game.ads.IsRewardedAdAvailable(RewardedAd::LevelMap)) << "one that ends after midnight is the first";
}

TEST(AdsController, TheBannerComesWhenItCanAndGoesWithTheFirstPurchase) {
    AdsGame game;
    Diary diary;
    game.ads.OnBannerToggle.Add(nullptr, [&](bool shows) { diary.push_back(shows ? "on" : "off"); });
    StandIn::SetAnswer("ads", "none");
    // Asked for before Initialize: the wish must be remembered until a banner can be loaded.
    game.ads.ShowBannerAd();
    game.ads.Initialize();
    game.Pass(3);
    EXPECT_THAT(diary, ElementsAre());
    StandIn::SetAnswer("ads", "watched");
    // Time for a retry after the empty answer; the banner then comes without being asked for
    // again.
    game.Pass(8);
    EXPECT_THAT(diary, ElementsAre("on"));
    game.ads.HideBannerAd();
    game.ads.ShowBannerAd("large");
    game.Pass(2);
    EXPECT_THAT(diary, ElementsAre("on", "off", "on"));
    // The purchase itself takes the banner down, and the request after it must not bring it back:
    // the diary gains a single "off".
    VellCloudHelper::Cloud().MakePaidUser();
    game.ads.ShowBannerAd();
    game.Pass(8);
    EXPECT_THAT(diary, ElementsAre("on", "off", "on", "off"));
}

// The first one has ended, and waits for a late reward, while the second begins.
TEST(AdsController, QuickVideosKeepTheirOwnAnswers) {
    VideoGame game;
    StandIn::SetAnswer("ads", "broken");
    game.Watch(RewardedAd::LevelMap, "first ");
    // Four frames: enough for the first to break, too few for its wait to be over.
    game.Pass(0.2);
    StandIn::SetAnswer("ads", "watched");
    game.Watch(RewardedAd::MoreLives, "second ");
    game.Pass(10);
    // Both come on, but "off" is expected once, after the second. The names prove that the late
    // answer of the first didn't go to the callbacks of the second.
    EXPECT_THAT(game.diary, ElementsAre("on", "on", "first declined", "second granted", "off"));
}
