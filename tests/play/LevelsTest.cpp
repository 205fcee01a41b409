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

TEST(Levels, PassTheirChecksAndBegin) {
    Robot::Options options;
    options.assets = ASSETS;
    options.blind = true;
    Robot robot(options);
    robot.NeedGame();
    const editor::RestrictionsController checks;
    auto drawn = std::ranges::count_if(std::filesystem::directory_iterator(LEVELS), [](const auto& file) {
        return std::isdigit(file.path().filename().string().front()) != 0;
    });
    EXPECT_GE(drawn, 60);
    for (int number = 1; number <= drawn; ++number) {
        auto level = App::Models().map->GetLocationByNum(WorldType::main, number);
        const std::string name = "level " + std::to_string(number);
        EXPECT_EQ(checks.GetRestrictionMessage(*level->levelData->ConfigData()), "") << name;
        EXPECT_TRUE(robot.Do(name)["ok"]) << name;
    }
    EXPECT_TRUE(App::Models().map->GetLocationByNum(WorldType::main, AppConfig::LevelCount)) << "an earlier one again";
}
