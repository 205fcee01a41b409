/*
 * Tests how lives are used, come back with time and give way to unlimited time. LivesGame puts a
 * count and a last-used date into the cloud save, and Pass moves the clock by hand and has
 * LivesData recalculate, so no test waits. A level is played as UseLive, then RestoreLive if it
 * was won, then ResetUsedLives, which settles it. After StartAgain the tests take the cloud save
 * and the lives anew, since the references in LivesGame were bound in the earlier run.
 */
#include "data/LivesData.h"

#include <gtest/gtest.h>

#include "SavedGame.h"
#include "backend/VellCloudMain.h"
#include "data/UserData.h"

namespace {

constexpr int kLife = LivesData::RESTORE_DURATION;

// A player with so many lives, the last of which was used so many seconds ago.
struct LivesGame : SavedGame {
    explicit LivesGame(int count = 5, int secondsAgo = 0) {
        cloud.Initialize({});
        cloud.livesCount = count;
        if (secondsAgo > 0) cloud.livesLastUsedDate = Clock::UtcNow() - TimeSpan::FromSeconds(secondsAgo);
        lives.UpdateLivesState();
    }
    void Pass(int seconds) {
        Clock::SetDate(Clock::UtcNow() + TimeSpan::FromSeconds(seconds));
        // Unlimited time comes first, so that one Pass beyond its end is enough for the usual
        // state to show.
        lives.UpdateUnlimitedLivesState();
        lives.UpdateLivesState();
    }

    VellCloudMain& cloud = VellCloudMain::Instance();
    LivesData& lives = *App::Models().user->lives;
};

}  // namespace

TEST(Lives, ANewPlayerHasFive) {
    // No lives and no last-used date mean a new player; a game with no lives that has the date, as
    // in the next test, is EMPTY.
    LivesGame game(0);
    EXPECT_EQ(game.lives.Lives(), 5);
    EXPECT_EQ(game.lives.State(), LivesState::FULL);
    EXPECT_EQ(game.lives.RestoreTime(), 0);
}

TEST(Lives, OneComesBackEveryHalfHour) {
    // 4000 s give two lives of 1800 s each and 400 s towards a third, which leaves 1400.
    LivesGame two(2, 4000);
    EXPECT_EQ(two.lives.Lives(), 4);
    EXPECT_EQ(two.lives.RestoreTime(), 1400);
    EXPECT_EQ(two.lives.RestoreFullTime(), 1400);
    two.Pass(1400 + 1);
    EXPECT_EQ(two.lives.State(), LivesState::FULL);
    EXPECT_EQ(two.cloud.livesLastUsedDate, Date::Min());

    // Starts a game of its own over the same globals, so two mustn't be used from here on.
    LivesGame none(0, 10);
    EXPECT_EQ(none.lives.State(), LivesState::EMPTY);
    EXPECT_EQ(none.lives.RestoreFullTime(), 5 * kLife - 10);
    none.Pass(-3 * kLife);
    EXPECT_EQ(none.lives.RestoreTime(), kLife) << "the device's clock was turned back";
}

TEST(Lives, ALevelBorrowsOneAndKeepsItWhenItIsLost) {
    LivesGame game;
    game.lives.UseLive();
    EXPECT_EQ(game.lives.Lives(), 5) << "until the level has ended";
    game.lives.RestoreLive();
    game.lives.ResetUsedLives();
    EXPECT_EQ(game.lives.Lives(), 5);

    game.lives.UseLive();
    game.lives.ResetUsedLives();
    game.Pass(1);
    EXPECT_EQ(game.lives.Lives(), 4);
    EXPECT_EQ(game.lives.RestoreFullTime(), kLife) << "from the moment in which the clock starts";
    game.Pass(600);
    game.lives.UseLive();
    game.lives.ResetUsedLives();
    game.Pass(0);
    EXPECT_EQ(game.lives.RestoreTime(), kLife - 600) << "a life on its way goes on growing";
}

TEST(Lives, BonusLivesAreGoneOncePlayedWith) {
    LivesGame game;
    game.lives.AddAdditionalLives(2);
    EXPECT_EQ(game.lives.Lives(), 7);
    for (bool win : {true, false}) {
        game.lives.UseLive();
        if (win) game.lives.RestoreLive();
        game.lives.ResetUsedLives();
    }
    EXPECT_EQ(game.lives.Lives(), 5);
    EXPECT_EQ(game.lives.MaxLives(), 5);
}

TEST(Lives, UnlimitedTimeLendsNoneAndCanBeExtended) {
    LivesGame game(3, 10);
    game.lives.AddUnlimitedTime(60, false);
    game.lives.UseLive();
    game.lives.RestoreLive();
    EXPECT_EQ(game.lives.State(), LivesState::UNLIMITED);
    EXPECT_EQ(game.lives.Lives(), 3);
    game.Pass(50 * 60);
    game.lives.AddUnlimitedTime(30, true);
    EXPECT_EQ(game.lives.UnlimitedTime(), 40 * 60);
    game.Pass(40 * 60 + 1);
    // The two missing lives needed 2 * 1800 - 10 = 3590 s, and 5401 have passed: they grow during
    // unlimited time too.
    EXPECT_EQ(game.lives.State(), LivesState::FULL);
}

TEST(Lives, NewUnlimitedTimeIsWholeAfterOldThatRanOutUnnoticed) {
    LivesGame game;
    game.lives.AddUnlimitedTime(60, false);
    // Set directly and not by Pass, so that nothing updates the lives in between.
    Clock::SetDate(Clock::UtcNow() + TimeSpan::FromHours(2));
    game.lives.AddUnlimitedTime(30, false);
    EXPECT_EQ(game.lives.UnlimitedTime(), 30 * 60);
}

TEST(Lives, AClockSetBackNeitherEndsNorRenewsUnlimitedTime) {
    LivesGame game;
    game.lives.AddUnlimitedTime(60, false);
    game.Pass(-2);
    EXPECT_EQ(game.lives.UnlimitedTime(), 60 * 60);
    game.Pass(50 * 60);
    game.StartAgain(Clock::UtcNow() - TimeSpan::FromHours(24));
    VellCloudMain::Instance().Initialize({});
    LivesData& lives = *App::Models().user->lives;
    lives.UpdateUnlimitedLivesState();
    EXPECT_EQ(lives.UnlimitedTime(), 10 * 60);
    // In 32 bits this would wrap: the minutes times 60 end up 60 short of 2^32, and with the 600 s
    // left the sum would be 540.
    lives.AddUnlimitedTime(0xFFFFFFFF, false);
    EXPECT_GT(lives.UnlimitedTime(), 1u << 30) << "a sum stops at its limit";
}

TEST(Lives, AreStored) {
    LivesGame game(3, 100);
    game.lives.UseLive();
    game.lives.ResetUsedLives();
    game.StartAgain(Clock::UtcNow());
    VellCloudMain::Instance().Initialize({});
    LivesData& lives = *App::Models().user->lives;
    lives.UpdateLivesState();
    EXPECT_EQ(lives.Lives(), 2);
    EXPECT_EQ(lives.RestoreTime(), kLife - 100);
}
