/*
 * Checks that ServerTime follows the backend's clock through lost and late answers and through
 * absences, and that unlimited time keeps its length meanwhile. The device begins at 19:00 and the
 * backend answers 18:00 unless a test replaces "timestamp", so Ahead() shows which clock counts:
 * near 3600 it is the device's, near 0 the backend's.
 */
#include "backend/ServerTime.h"

#include <gtest/gtest.h>

#include "ParseWorld.h"
#include "data/LivesData.h"
#include "data/UnlimitedTime.h"
#include "data/UserData.h"
#include "engine/base/Device.h"
#include "engine/scene/Scene.h"
#include "engine/scene/SceneObject.h"

namespace {

const Date kBackendTime(2024, 12, 20, 18, 0, 0, 0, DateKind::Utc);

struct TimedGame : ParseWorld {
    // The device's clock is an hour ahead.
    TimedGame() {
        Clock::SetDate(kBackendTime + TimeSpan::FromHours(1));
        SceneObject::Create("[ServerTime]").Add<ServerTime>();
    }
    // Runs no frame itself, so whatever the return asks for is answered in the next Pass at the
    // earliest.
    static void Leave(double seconds) {
        Scene::NotifyPause(true);
        Clock::PassDate(TimeSpan::FromSeconds(seconds));
        Scene::NotifyPause(false);
        Scene::NotifyFocus(true);
    }
    static double Ahead() { return (ServerTime::UtcNow() - kBackendTime).TotalSeconds(); }
};

}  // namespace

TEST(ServerTime, IsTheBackendsAsSoonAsThatAnswers) {
    TimedGame game;
    game.tables.isLost = true;
    game.Pass(3);
    EXPECT_FALSE(ServerTime::IsUpdated());
    // An hour ahead, and the three seconds that have passed.
    EXPECT_NEAR(game.Ahead(), 3603, 1);
    game.tables.isLost = false;
    game.Pass(4);
    EXPECT_TRUE(ServerTime::IsUpdated());
    EXPECT_LT(game.Ahead(), 4);
}

// By the device's clock they have been over for ten minutes.
TEST(ServerTime, IsWaitedForBeforeUnlimitedLivesEnd) {
    for (bool isLost : {false, true}) {
        TimedGame game;
        game.tables.isLost = isLost;
        LivesData& lives = *App::Models().user->lives;
        // From 17:50 for 60 minutes is until 18:50: over at the device's 19:00, but with 50
        // minutes left at the backend's 18:00.
        game.Cloud().livesUnlimitedStart = kBackendTime - TimeSpan::FromMinutes(10);
        game.Cloud().livesUnlimitedCount = 60;
        game.Cloud().livesUnlimitedLeft = 50;
        lives.UpdateUnlimitedLivesState();
        EXPECT_EQ(lives.State(), LivesState::UNLIMITED);
        game.Pass(1);
        lives.UpdateUnlimitedLivesState();
        EXPECT_NEAR(lives.UnlimitedTime(), isLost ? 0 : 50 * 60, 2);
        game.tables.isLost = false;
        game.Pass(6);
        lives.UpdateUnlimitedLivesState();
        EXPECT_NEAR(lives.UnlimitedTime(), 50 * 60, 8) << "one lost answer takes nothing";
    }
}

// Two hours behind. Those that were begun by the backend's time have run since.
TEST(ServerTime, WhatASlowClockBeganLastsItsWholeTime) {
    for (bool isBegunOnline : {false, true}) {
        SCOPED_TRACE(isBegunOnline);
        TimedGame game;
        Clock::SetDate(kBackendTime - TimeSpan::FromHours(2));
        ServerTime::SetNow(Clock::UtcNow());
        // Offline the hour begins at the device's 16:00, online at the backend's 18:00. Ten
        // minutes away then leave 50 of the 60 in both cases.
        if (!isBegunOnline) Device::SetNetwork(NetworkReach::None);
        game.Pass(1);
        App::Models().user->lives->AddUnlimitedTime(60, false);
        game.Restart();
        Device::SetNetwork(NetworkReach::None);
        SceneObject::Create("[ServerTime]").Add<ServerTime>();
        game.Pass(1);
        game.Leave(600);
        game.tables.functions["timestamp"] = [](const Json&) { return 1734717600000 + 10 * 60 * 1000; };
        Device::SetNetwork(NetworkReach::Local);
        game.Pass(6);
        LivesData& lives = *App::Models().user->lives;
        lives.UpdateUnlimitedLivesState();
        EXPECT_NEAR(lives.UnlimitedTime(), 50 * 60, 20);
    }
}

// And whose gift is taken before the backend has told how long it was.
TEST(ServerTime, WhatBeginsAfterAnAbsenceLastsItsWholeTime) {
    TimedGame game;
    game.Pass(1);
    constexpr int kAway = 8 * 3600;
    game.tables.functions["timestamp"] = [](const Json&) { return 1734717600000 + kAway * 1000; };
    game.Leave(kAway);
    LivesData& lives = *App::Models().user->lives;
    UnlimitedTime hats("hats");
    // No frame has run since the return, so the backend's new time, eight hours on, can't be known
    // yet.
    lives.AddUnlimitedTime(60, false);
    hats.Add(60);
    game.Pass(1);
    ASSERT_TRUE(ServerTime::IsUpdated());
    lives.UpdateUnlimitedLivesState();
    EXPECT_NEAR(lives.UnlimitedTime(), 60 * 60, 5);
    EXPECT_NEAR(hats.Left().TotalMinutes(), 60, 0.1);
}

TEST(ServerTime, CountsAnAbsenceWithoutANetworkOnce) {
    TimedGame game;
    game.Pass(1);
    Device::SetNetwork(NetworkReach::None);
    double before = game.Ahead();
    game.Leave(600);
    game.Pass(20);
    // 600 seconds away and 20 in frames; an absence counted twice would give 1220.
    EXPECT_NEAR(game.Ahead(), before + 620, 1);
}

TEST(ServerTime, CountsWhatAMachineSleepsWhoeverAnswers) {
    for (bool isLost : {true, false}) {
        TimedGame game;
        game.Pass(1);
        game.tables.isLost = isLost;
        double before = game.Ahead();
        Clock::PassDate(TimeSpan::FromHours(8));
        game.Pass(1);
        // Nobody announced a pause here, the date just jumped. Without an answer the eight hours
        // count; with one they don't, because the backend still says 18:00.
        EXPECT_NEAR(game.Ahead(), before + (isLost ? 8 * 3600 : 0), 2);
    }
}

TEST(ServerTime, AnAnswerFromBeforeAnAbsenceIsOutdated) {
    TimedGame game;
    game.Pass(1);
    game.tables.delay = 2;
    game.tables.asked.clear();
    game.Leave(0);
    game.Pass(1);
    game.tables.isLost = true;  // from now on
    game.Leave(600);
    game.Pass(1.5f);
    EXPECT_FALSE(ServerTime::IsUpdated());
    // Lost requests never reach Handle and aren't in `asked`, so this one is from before the
    // absence. Its answer was due two seconds after it at the latest, within the 1 and 1.5 seconds
    // passed, and yet must not count as an update.
    EXPECT_EQ(game.tables.Count("timestamp"), 1);
    game.Pass(3);
    EXPECT_GT(game.Ahead(), 600);
}
