// The levels that the game brings.

#include <gtest/gtest.h>

#include "app/App.h"
#include "board/config/ILevelData.h"
#include "board/config/LocationData.h"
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
    int number = 1;
    for (; auto level = App::Models().map->GetLocationByNum(WorldType::main, number); ++number) {
        const std::string name = "level " + std::to_string(number);
        EXPECT_EQ(checks.GetRestrictionMessage(*level->levelData->ConfigData()), "") << name;
        EXPECT_TRUE(robot.Do(name)["ok"]) << name;
    }
    EXPECT_GE(number, 60);
}
