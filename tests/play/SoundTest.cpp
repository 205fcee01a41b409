// What leaves the mixer while a level is played.

#include <gtest/gtest.h>

#include <algorithm>
#include <cmath>
#include <filesystem>
#include <fstream>
#include <span>
#include <string>
#include <vector>

#include "robot/Robot.h"

namespace {

// Records what a blind robot plays and measures the samples. Listen runs the commands and reads
// the file back, and Loudness turns the samples into decibels. Both sides lie in one row, so a
// second has 88200 values, 44100 for each side.
constexpr size_t kSamplesPerSecond = 88200;  // of both sides

std::vector<float> Listen(const std::vector<std::string>& commands) {
    std::string file = testing::TempDir() + "larkhaven-heard-" + std::to_string(getpid()) + ".wav";
    {
        Robot::Options options;
        options.assets = ASSETS;
        options.blind = true;
        options.record = file;
        // The robot must be gone before the file is read, hence the inner scope.
        Robot robot(options);
        for (const std::string& command : commands) EXPECT_TRUE(robot.Do(command)["ok"]) << command;
    }
    std::ifstream wav(file, std::ios::binary);
    // Skips the 44 bytes of the header; from there on the file is read as bare floats.
    wav.seekg(44);
    std::vector<float> samples;
    for (float sample; wav.read(reinterpret_cast<char*>(&sample), sizeof sample);) samples.push_back(sample);
    std::filesystem::remove(file);
    return samples;
}

double Loudness(std::span<const float> samples) {
    double sum = 0;
    for (float sample : samples) sum += sample * sample;
    // The factor is 10 because the mean is one of squares: samples of 0.1 give 0.01 and so -20.
    // Callers rule out an empty span first, which would divide by zero.
    return 10 * std::log10(sum / static_cast<double>(samples.size()));
}

}  // namespace

TEST(Sound, ALevelIsNeitherFaintNorCutOff) {
    std::vector<float> heard = Listen({"level 3", "play"});
    ASSERT_FALSE(heard.empty());
    EXPECT_GT(Loudness(heard), -24);
    EXPECT_LT(Loudness(heard), -18);
    EXPECT_LT(std::abs(*std::ranges::max_element(heard, {}, [](float sample) { return std::abs(sample); })), 0.9f);
}

TEST(Sound, MusicIsHeardFromItsFirstBarsOn) {
    std::vector<float> heard = Listen({"level 3", "wait 5"});
    // last() needs at least as many samples as it is asked for, here 352800.
    ASSERT_GT(heard.size(), 4 * kSamplesPerSecond);
    EXPECT_GT(Loudness(std::span(heard).last(4 * kSamplesPerSecond)), -32);
}
