/*
 * Checks how version numbers and build dates are written and read back, and that BuildConfig takes
 * its values from a JSON file in a resource folder.
 */
#include "foundation/build/BuildConfig.h"

#include <gtest/gtest.h>
#include <unistd.h>

#include <filesystem>
#include <fstream>

#include "engine/scene/Clock.h"
#include "engine/scene/World.h"

// The parts are joined as text and not weighted: 1.12.3 and 11.2.3 both give 1123, so the number
// doesn't identify a version.
TEST(VersionTest, DigitsStandOneBehindTheOther) {
    EXPECT_EQ((Version{1, 10, 5}.IntValue()), 1105);
    EXPECT_EQ((Version{1, 12, 3}.IntValue()), 1123);
    EXPECT_EQ((Version{11, 2, 3}.IntValue()), 1123);
    EXPECT_EQ((Version{1, 2, 3}.ToString()), "1.2.3");
}

TEST(BuildDateTest, LosesTheHalfOfTheDay) {
    World world;
    Clock::SetDate(Date(2021, 3, 21, 15, 4, 5));
    BuildDate date;
    // The text has a clock of twelve hours without a mark for the afternoon, so 15:04:05 is read
    // back as 03:04:05.
    EXPECT_EQ(date.ToString(), "21.03.2021 03:04:05");
    EXPECT_EQ(date.BuildDateTime(), Date(2021, 3, 21, 3, 4, 5));
}

TEST(BuildConfigTest, ComesFromItsFile) {
    World world;
    // The process number keeps test runs at the same time out of each other's folder.
    auto folder = std::filesystem::temp_directory_path() / ("build" + std::to_string(getpid()));
    std::filesystem::create_directories(folder);
    std::ofstream(folder / "BuildConfig.json") << R"({
        "VersionAndroid": {"Major": 2, "Minor": 0, "Build": 14, "VersionCode": 7}, "BuildDate": {"DateString": ""}})";
    EXPECT_EQ(BuildConfig::Instance().VersionInt(), 0) << "none without the file";

    // Instance() was already made without the file, so it is dropped here to be read anew.
    FrameLoop::ResetAll();
    Resources::AddRoot(folder);
    EXPECT_EQ(BuildConfig::Instance().Version(), "2014");
    EXPECT_EQ(BuildConfig::Instance().VersionCode(), 7);
    EXPECT_EQ(BuildConfig::Instance().buildDate.BuildDateTime(), Date::Min());
    Resources::RemoveRoot(folder);
    std::filesystem::remove_all(folder);
}
