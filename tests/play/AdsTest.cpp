// Advertisements where a player meets them.

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>

#include "engine/base/Device.h"
#include "robot/Robot.h"

using testing::Contains;
using testing::Not;

namespace {

// Plays a level that can't be won and returns the names of the dialogs open afterwards. The value
// of done is set as the highest finished level, and the commands in whatThePlayerDoes run between
// the loss and the reading.
std::vector<std::string> DialogsAfterALoss(const std::string& network, const std::string& done,
                                           const std::vector<std::string>& whatThePlayerDoes = {}) {
    // The process number keeps test processes that run side by side from writing the same file.
    std::string file = testing::TempDir() + "/lost-" + std::to_string(getpid()) + ".json";
    Robot::Answer level, piece = {{"E", 1}, {"RC", true}};
    // The grid of 7 by 7 needs 49 cells. The count of 999 below is what keeps "play" from winning.
    level["GRD"] = {{"SX", 7}, {"SY", 7}, {"CLS", std::vector<Robot::Answer>(49, {{"LR", {{"Match", piece}}}})}};
    level["GL"] = {{"MS", 1}, {"TS", {{{"E", 1}, {"C", 0}, {"CNT", 999}}}}};
    std::ofstream(file) << level;
    Robot robot{{.assets = ASSETS, .blind = true}};
    for (const std::string& command :
         {"service network " + network, "set Data.MaxDoneLevel " + done, std::string("set WasFirstLaunch 1"),
          std::string("wait 2"), std::string("config " LEVELS "/../tools/backend/config.json"), "level " + file,
          std::string("play"), std::string("wait 1")})
        robot.Do(command);
    for (const std::string& command : whatThePlayerDoes) robot.Do(command);
    auto dialogs = robot.Do("state")["dialogs"].get<std::vector<std::string>>();
    // The network setting belongs to the whole process, so it is put back for the tests that
    // follow.
    Device::SetNetwork({});
    std::filesystem::remove(file);
    return dialogs;
}

}  // namespace

TEST(Ads, FollowALostLevelFromTheNinthOn) {
    EXPECT_THAT(DialogsAfterALoss("on", "9"), Contains("StandInAdDialog"));
    // One finished level fewer than above, with the same network and the same loss, and no
    // advertisement comes.
    EXPECT_THAT(DialogsAfterALoss("on", "8"), Not(Contains("StandInAdDialog")));
    EXPECT_THAT(DialogsAfterALoss("off", "9"), Not(Contains("StandInAdDialog")));
}

TEST(Ads, HideNothingThatTheBackKeyWouldClose) {
    EXPECT_THAT(DialogsAfterALoss("on", "9", {"key Escape", "wait 8"}), Contains("PreLevelDialog"));
}
