// Commands about the running level.

#include <algorithm>

#include "app/App.h"
#include "app/AppControllers.h"
#include "assets/Levels.h"
#include "board/armour/BaseArmor.h"
#include "board/config/DBLevelData.h"
#include "board/config/LevelText.h"
#include "board/config/LocationData.h"
#include "board/grid/LocationGrid.h"
#include "board/model/Completion.h"
#include "board/model/Goals.h"
#include "board/model/LocGoalsList.h"
#include "board/model/LocModel.h"
#include "board/model/LocProgress.h"
#include "board/model/Score.h"
#include "board/pieces/Colorizer.h"
#include "board/pieces/Element.h"
#include "data/AppConfig.h"
#include "data/AppData.h"
#include "data/LivesData.h"
#include "data/MapData.h"
#include "data/UserData.h"
#include "editor/checks/RestrictionsController.h"
#include "engine/base/EnumNames.h"
#include "engine/base/Error.h"
#include "engine/base/Files.h"
#include "engine/scene/Clock.h"
#include "robot/Robot.h"
#include "rules/level/Location.h"
#include "rules/turn/StepQueue.h"
#include "screens/announce/ReshuffleAnnounceDialog.h"
#include "screens/road/LocationsController.h"
#include "views/UIManager.h"

namespace {

using Json = Robot::Answer;

// Starts a level, by number or from a file, and tells what is on its board and how far it has got.
// Starting returns only when the player could make the first move, so a script can go on at once.
// The other two commands only read: the board needs a running level, while the state can be asked
// for on any screen and gives null where there is no level.
constexpr double kLongestWait = 60;

// The reference is good only while this level runs, so commands ask for it anew.
Location& Level(Robot& robot) {
    robot.NeedGame();
    if (!App::Location()) throw Error("No level is running.");
    return *App::Location();
}

// Behind the numbered levels, so that no tutorial belongs to it.
std::shared_ptr<LocationData> ReadLevel(const std::string& file) {
    // A .txt file goes through ReadLevelText, any other is read as it is. Both give the text that
    // LevelText::Read parses, and a failure there is reported with the file's name.
    auto text = file.ends_with(".txt") ? ReadLevelText(file) : Files::Read(file);
    if (!text) throw Error("Can't read " + file + ".");
    std::string error;
    auto config = LevelText::Read(*text, error);
    if (!config) throw Error(file + ": " + error);
    auto level = std::make_shared<DBLevelData>(nullptr);
    level->SetConfigData(config);
    level->SetLevelNum(AppConfig::LevelCount + 1);
    return std::make_shared<LocationData>(level, false);
}

std::shared_ptr<LocationData> FindLevel(int number) {
    if (auto level = App::Models().map->GetLocationByNum(WorldType::main, number)) return level;
    throw Error("The game has no level " + std::to_string(number) + ".");
}

// Looks through all open dialogs, since the announcement needn't be the one on top.
bool IsShuffling() {
    return std::ranges::any_of(UIManager::DialogManager().Dialogs(), [](const BaseDialog* dialog) {
        return dynamic_cast<const ReshuffleAnnounceDialog*>(dialog) != nullptr;
    });
}

Json StartLevel(Robot& robot, Words& words) {
    std::string name = words.Rest("a number or a file");
    // Fewer than 7 digits, so at most 999999, which std::stoi can hold. A longer row of digits is
    // taken for a file's name.
    bool numbered = name.find_first_not_of("0123456789") == std::string::npos && name.size() < 7;
    // A file is read before the wait for the game, so a bad one fails early. A number has to wait,
    // because the map belongs to the game.
    auto data = numbered ? nullptr : ReadLevel(name);
    robot.NeedGame();
    if (numbered) data = FindLevel(std::stoi(name));
    LivesData& lives = *App::Models().user->lives;
    // A player without lives couldn't start the level.
    if (lives.State() == LivesState::EMPTY) lives.Refill();
    robot.Until([] { return !UIManager::IsChangingScreen(); }, kLongestWait, "the screen");
    App::Controllers().locations->Play(data);
    // The location may exist while its loading screen is still shown, so both are checked.
    robot.Until([] { return App::Location() && !UIManager::IsLoadingScreen(); }, kLongestWait, "the board");
    const Location& level = Level(robot);
    auto ended = [&] { return level.State() == LocState::Win || level.State() == LocState::Lose; };
    bool shuffled = false;
    // Remembers a reshuffle from any of the checks, as its announcement is gone by the time a move
    // is possible.
    auto canMove = [&] {
        shuffled |= IsShuffling();
        // The Play state alone isn't enough: pieces may still be falling or bursting, which keeps
        // the queue busy.
        return level.State() == LocState::Play && !level.queue->IsQueueBusy();
    };
    // Ends on a win or a loss too, or a level that ends by itself would be waited for until the
    // time runs out.
    robot.Until([&] { return ended() || canMove(); }, kLongestWait, "the first move");
    if (ended()) throw Error("The level has ended before the first move.");
    Json answer = Json::object();
    if (shuffled) answer["shuffled"] = true;
    // Faults don't stop the level: it has started, and they are only added to the answer.
    std::string faults = editor::RestrictionsController().GetRestrictionMessage(*data->levelData->ConfigData());
    if (!faults.empty()) answer["faults"] = faults;
    return answer;
}

Json ShowBoard(Robot& robot, Words&) {
    const LocationGrid& grid = *Level(robot).grid;
    Json cells = Json::array();
    // One entry for each piece, not for each cell, so a point can appear several times with
    // different layers. Colour and hp are null for pieces that have none.
    for (const Ref<Element>& piece : grid.GetAllElements())
        cells.push_back({{"x", piece->point.x},
                         {"y", piece->point.y},
                         {"layer", EnumName(piece->point.layer)},
                         {"type", EnumName(piece->type)},
                         {"color", piece->colorizer ? Json(piece->colorizer->Color()) : Json()},
                         {"hp", piece->armor ? Json(piece->armor->Hp()) : Json()}});
    return {{"sizeX", grid.SizeX()}, {"sizeY", grid.SizeY()}, {"cells", cells}};
}

// A goal of swiping two bombs together has two types, joined as in "RowBomb+AreaBomb"; other goals
// have one target.
std::string GoalElement(const IGoal& goal) {
    if (auto* swipe = dynamic_cast<const SwipeBombsGoal*>(&goal))
        return std::string(EnumName(swipe->type1)) + "+" + std::string(EnumName(swipe->type2));
    return std::string(EnumName(goal.Target()));
}

Json DescribeLevel(const Location& level) {
    const LocModel& model = *level.model;
    Json goals = Json::array();
    for (const Ref<IGoal>& goal : model.goals->goals) {
        // Null for the other kinds of goal, whose colour is then null in the answer.
        auto* simple = dynamic_cast<const RemoveSimpleGoal*>(goal.Get());
        // More can be collected than the goal asks for: 23 of 20 leaves 0, not -3.
        goals.push_back({{"element", GoalElement(*goal)},
                         {"color", simple ? Json(simple->color) : Json()},
                         {"left", std::max(goal->total - goal->Current(), 0)}});
    }
    return {{"state", EnumName(level.State())},
            {"moves", model.completion->Data().Value()},
            {"spent", model.progress->turnsSpent.Value()},
            {"score", model.score->data.Value()},
            {"goals", goals}};
}

Json ShowState(Robot& robot, Words&) {
    robot.NeedGame();
    // Not through Level, which throws: here a missing level is an ordinary answer.
    const Location* level = App::Location();
    std::string screen = UIManager::ScreenManager().CurrentScreenName();
    Json dialogs = Json::array();
    for (const BaseDialog* dialog : UIManager::DialogManager().Dialogs()) dialogs.push_back(TypeName(*dialog));
    // A level can be there before its model has a completion, which DescribeLevel reads unchecked.
    // Until then it is reported as null.
    return {{"time", Clock::RealTime()},
            {"screen", screen.empty() ? Json() : Json(screen)},
            {"dialogs", dialogs},
            {"level", level && level->model->completion ? DescribeLevel(*level) : Json()}};
}

// Learnt while the program loads, in this order, as long as each Learn returns true.
const bool kLevelCommands =
    Robot::Learn("level", &StartLevel) && Robot::Learn("board", &ShowBoard) && Robot::Learn("state", &ShowState);

}  // namespace
