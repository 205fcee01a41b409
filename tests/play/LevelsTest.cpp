// The levels that the game brings.

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <algorithm>

#include "app/App.h"
#include "assets/Files.h"
#include "board/config/ILevelData.h"
#include "board/config/LocationData.h"
#include "board/grid/GridNavigation.h"
#include "board/grid/LocationGrid.h"
#include "board/model/Goals.h"
#include "board/model/LocGoalsList.h"
#include "board/model/LocModel.h"
#include "board/pieces/Element.h"
#include "data/AppConfig.h"
#include "data/AppData.h"
#include "data/MapData.h"
#include "editor/checks/RestrictionsController.h"
#include "engine/base/EnumNames.h"
#include "robot/Robot.h"
#include "rules/level/Location.h"
#include "screens/goals/GoalsHelper.h"

namespace {

using testing::IsEmpty;
using testing::UnorderedElementsAreArray;

// Begins the levels that the game brings, one after the other, and checks them as they stand at
// the first move. A level's goals are gathered twice, from its configuration as the dialog shows
// them and from the running board, and written in the same words so that the two lists can be
// compared. The board's helpers read App::Location(), so a level must have been begun before they
// are called.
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
        // The robot's level command takes a number or a path. Going through stoi drops leading
        // zeros, so 0012.txt right in the folder becomes 12, while a file in a folder below keeps
        // its whole path.
        levels.push_back(ofMap ? std::to_string(std::stoi(file.stem())) : file.string());
    }
    return levels;
}

// The colour is told for simple pieces alone, as in "30 Simple of colour 0"; for other elements it
// is ignored, which is why callers may pass 0.
std::string Name(ElementType element, int count, int color) {
    std::string name = std::to_string(count) + " " + std::string(EnumName(element));
    return element == ElementType::Simple ? name + " of colour " + std::to_string(color) : name;
}

std::vector<std::string> GoalsOfTheDialog(LevelConfigData& config) {
    std::vector<std::string> goals;
    for (const SimpleLocGoalData& goal : GoalsHelper::GetGoals(config))
        goals.push_back(Name(goal.element, goal.count, goal.color));
    return goals;
}

// What is left to do at the first move. Coral and mussels have grown by then, over pieces of a colour.
std::vector<std::string> GoalsOfTheBoard() {
    std::vector<std::string> goals;
    for (const Ref<IGoal>& goal : App::Location()->model->goals->goals) {
        if (auto* simple = dynamic_cast<const RemoveSimpleGoal*>(goal.Get()))
            goals.push_back(Name(ElementType::Simple, simple->total, simple->color));
        else if (int left = goal->total - std::max(goal->Current(), 0); left > 0 && goal->Target() != ElementType::Null)
            goals.push_back(Name(goal->Target(), left, 0));
    }
    return goals;
}

// Where fish or bottles would lie for ever, in a level that asks for them.
std::vector<std::string> WaysWithoutBasket() {
    const Location& level = *App::Location();
    const LocGoalsList& goals = *level.model->goals;
    std::vector<std::string> ends;
    // Without a goal of either kind a way needs no basket, and the empty list lets the level pass.
    if (!goals.TotalToRemove(ElementType::DropDown) && !goals.TotalToRemove(ElementType::DropDownAlternative))
        return ends;
    for (const GridNavigationComponent& way : level.gridNavigation->Components()) {
        // The first point of a way is taken as its end, where the basket has to be.
        Point end = way.points.front();
        const Ref<Element>& above = (*level.grid)[end.ToLayer(Layer::Fore)];
        const Ref<Element>& below = (*level.grid)[end.ToLayer(Layer::Back)];
        // One basket is enough, either on the layer in front or on the one behind. A cell without
        // both is reported by its place, such as "3, 0".
        if (!(above && above->type == ElementType::DropDownColumnBasket) &&
            !(below && below->type == ElementType::DropDownColumnBasketOnField))
            ends.push_back(std::to_string(end.x) + ", " + std::to_string(end.y));
    }
    return ends;
}

}  // namespace

// A share of them for each part in which these tests run.
class Levels : public testing::TestWithParam<int> {};

TEST_P(Levels, PassTheirChecksAndBegin) {
    Robot robot(Blind());
    const editor::RestrictionsController checks;
    const std::vector<std::string> levels = DrawnLevels();
    // Starts at the part's own number and steps by the number of parts: with four, part 1 takes
    // levels 1, 5, 9 and so on. Thus no level is played twice or left out, as long as the files
    // come in the same order in every part.
    for (auto i = static_cast<size_t>(GetParam()); i < levels.size(); i += PLAY_PARTS) {
        // Ends this part at once on failure, as the checks below would otherwise read a level that
        // has not begun.
        ASSERT_TRUE(robot.Do("level " + levels[i])["ok"]) << levels[i];
        LevelConfigData& config = *App::Location()->model->locationData->levelData->ConfigData();
        EXPECT_EQ(checks.GetRestrictionMessage(config), "") << levels[i];
        const std::vector<std::string> goals = GoalsOfTheDialog(config);
        EXPECT_THAT(goals, UnorderedElementsAreArray(GoalsOfTheBoard())) << levels[i];
        EXPECT_LE(goals.size(), 4u) << levels[i] << ": their panel would cover a nearly square window's board";
        EXPECT_THAT(WaysWithoutBasket(), IsEmpty()) << levels[i];
    }
}

// Range leaves out its end, so the parts run from 0 to PLAY_PARTS - 1, just the starts that the
// loop needs.
INSTANTIATE_TEST_SUITE_P(Parts, Levels, testing::Range(0, PLAY_PARTS));

TEST(Levels, LeadToTheLastOneOfTheGame) {
    Robot robot(Blind());
    // No level is begun here, so the game is asked for before its models are read.
    robot.NeedGame();
    EXPECT_EQ(std::ssize(App::Models().map->GetLocations(WorldType::main)), AppConfig::LevelCount);
}
