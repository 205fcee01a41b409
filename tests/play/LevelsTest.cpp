// The levels that the game brings.

#include <gtest/gtest.h>

#include <algorithm>
#include <cctype>
#include <filesystem>

#include "app/App.h"
#include "board/config/ILevelData.h"
#include "board/config/LocationData.h"
#include "data/AppConfig.h"
#include "data/AppData.h"
#include "data/MapData.h"
#include "editor/checks/RestrictionsController.h"
#include "robot/Robot.h"

namespace {

Robot::Options Blind() {
    Robot::Options options;
    options.assets = ASSETS;
    options.blind = true;
    return options;
}

int CountDrawn() {
    return static_cast<int>(std::ranges::count_if(std::filesystem::directory_iterator(LEVELS), [](const auto& file) {
        return std::isdigit(file.path().filename().string().front()) != 0;
    }));
}

std::shared_ptr<LocationData> Level(int number) { return App::Models().map->GetLocationByNum(WorldType::main, number); }

}  // namespace

// One range for each part in which these tests run.
class Levels : public testing::TestWithParam<int> {};

TEST_P(Levels, PassTheirChecksAndBegin) {
    Robot robot(Blind());
    robot.NeedGame();
    const editor::RestrictionsController checks;
    int drawn = CountDrawn();
    for (int number = drawn * GetParam() / PLAY_PARTS + 1; number <= drawn * (GetParam() + 1) / PLAY_PARTS; ++number) {
        const std::string name = "level " + std::to_string(number);
        EXPECT_EQ(checks.GetRestrictionMessage(*Level(number)->levelData->ConfigData()), "") << name;
        EXPECT_TRUE(robot.Do(name)["ok"]) << name;
    }
}

INSTANTIATE_TEST_SUITE_P(Ranges, Levels, testing::Range(0, PLAY_PARTS));

TEST(Levels, StandAgainBehindTheLastDrawnOne) {
    Robot robot(Blind());
    robot.NeedGame();
    EXPECT_GE(CountDrawn(), 60);
    EXPECT_TRUE(Level(AppConfig::LevelCount));
}
