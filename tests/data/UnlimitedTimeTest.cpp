/*
 * Checks time that is bought in minutes and kept in the store under a key. Each UnlimitedTime made
 * from the same key sees the same end, which is why MinutesLeft can make a new one for every look.
 */
#include "data/UnlimitedTime.h"

#include <gtest/gtest.h>

#include "SavedGame.h"
#include "engine/base/ZoneOfTest.h"

namespace {

constexpr const char* kKey = "Station.EnergyEnd";

double MinutesLeft() { return UnlimitedTime(kKey).Left().TotalMinutes(); }

}  // namespace

TEST(UnlimitedTime, AddsUpAndEnds) {
    SavedGame game;
    UnlimitedTime time(kKey);
    EXPECT_FALSE(time.Runs());
    time.Add(10);
    time.Add(30);
    EXPECT_EQ(MinutesLeft(), 40);
    Clock::SetDate(Clock::UtcNow() + TimeSpan::FromMinutes(41));
    EXPECT_FALSE(time.Runs());
    // Counts from now, not from the end that passed a minute ago, which would leave 4.
    time.Add(5);
    EXPECT_EQ(MinutesLeft(), 5);
    // A negative amount ends the time at once instead of leaving 4 minutes.
    time.Add(-1);
    EXPECT_FALSE(time.Runs());
}

TEST(UnlimitedTime, IsAsLongWhereverThePlayerGoes) {
    SavedGame game;
    {
        ZoneOfTest east;
        LocalSaveDateTime(kKey, Date::Min()).SetValue(Clock::Now() + TimeSpan::FromMinutes(60));
        EXPECT_EQ(MinutesLeft(), 60) << "an older version kept local time";
    }
    EXPECT_EQ(MinutesLeft(), 60);
    UnlimitedTime(kKey).Add(10);
    ZoneOfTest west("EST5");
    EXPECT_EQ(MinutesLeft(), 70);
}
