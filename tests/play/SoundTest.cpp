// What leaves the mixer while a level is played.

#include <gtest/gtest.h>

#include <cmath>
#include <filesystem>
#include <fstream>

#include "robot/Robot.h"

TEST(Sound, ALevelIsNeitherFaintNorCutOff) {
    std::string file = testing::TempDir() + "larkhaven-heard-" + std::to_string(getpid()) + ".wav";
    {
        Robot::Options options;
        options.assets = ASSETS;
        options.blind = true;
        options.record = file;
        Robot robot(options);
        ASSERT_TRUE(robot.Do("level 3")["ok"]);
        ASSERT_TRUE(robot.Do("play")["ok"]);
    }
    std::ifstream wav(file, std::ios::binary);
    wav.seekg(44);
    double sum = 0;
    float peak = 0;
    size_t count = 0;
    for (float sample; wav.read(reinterpret_cast<char*>(&sample), sizeof sample); ++count) {
        sum += sample * sample;
        peak = std::max(peak, std::abs(sample));
    }
    std::filesystem::remove(file);
    ASSERT_GT(count, 0u);
    double loudness = 10 * std::log10(sum / static_cast<double>(count));
    EXPECT_GT(loudness, -24);
    EXPECT_LT(loudness, -18);
    EXPECT_LT(peak, 0.9f);
}
