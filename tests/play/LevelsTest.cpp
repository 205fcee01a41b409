// The levels that the game brings.

#include <gtest/gtest.h>

#include "app/App.h"
#include "assets/Files.h"
#include "board/config/ILevelData.h"
#include "board/config/LocationData.h"
#include "board/model/LocModel.h"
#include "data/AppConfig.h"
#include "data/AppData.h"
#include "data/MapData.h"
#include "editor/checks/RestrictionsController.h"
#include "robot/Robot.h"
#include "rules/level/Location.h"

namespace {

Robot::Options Blind() {
    Robot::Options options;
    options.assets = ASSETS;
    options.blind = true;
    return options;
}

// Those of the map by their numbers, and the files of those that live events have.
std::vector<std::string> DrawnLevels() {
    std::vector<std::string> levels;
    for (const fs::path& file : FilesBelow(LEVELS, {".txt"})) {
        if (file.filename() == "legend.txt") continue;
        bool ofMap = file.parent_path() == LEVELS;
        levels.push_back(ofMap ? std::to_string(std::stoi(file.stem())) : file.string());
    }
    return levels;
}

}  // namespace

// A share of them for each part in which these tests run.
class Levels : public testing::TestWithParam<int> {};

TEST_P(Levels, PassTheirChecksAndBegin) {
    Robot robot(Blind());
    const editor::RestrictionsController checks;
    const std::vector<std::string> levels = DrawnLevels();
    for (auto i = static_cast<size_t>(GetParam()); i < levels.size(); i += PLAY_PARTS) {
        ASSERT_TRUE(robot.Do("level " + levels[i])["ok"]) << levels[i];
        EXPECT_EQ(checks.GetRestrictionMessage(*App::Location()->model->locationData->levelData->ConfigData()), "")
            << levels[i];
    }
}

INSTANTIATE_TEST_SUITE_P(Parts, Levels, testing::Range(0, PLAY_PARTS));

TEST(Levels, LeadToTheLastOneOfTheGame) {
    Robot robot(Blind());
    robot.NeedGame();
    EXPECT_EQ(std::ssize(App::Models().map->GetLocations(WorldType::main)), AppConfig::LevelCount);
}
