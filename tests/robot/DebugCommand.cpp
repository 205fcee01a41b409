// The developers' own tools: robot --developer.

#include "debug/DebugTools.h"
#include "debug/DebugUI.h"
#include "engine/base/Error.h"
#include "engine/scene/FrameLoop.h"
#include "robot/Robot.h"

namespace {

// Some end with a blank, which no command does.
std::string TitleOf(DebugActionDataBase& action) { return Words(action.Title()).Rest("a title"); }

// Runs the first action with the given title. The titles passed on the way are gathered, so that a
// call without a title can list them.
Robot::Answer Execute(Robot& robot, Words& words) {
    std::string title = words.More() ? words.Rest("a title") : "";
    robot.NeedGame();
    if (!DebugTools::Model())
        throw Error("Only the developers' game has these tools: start the robot with --developer.");
    Robot::Answer titles = Robot::Answer::array();
    for (const auto& view : DebugTools::Model()->viewsList) {
        // The list also holds views that are no actions; the cast gives null for them.
        auto action = std::dynamic_pointer_cast<DebugActionDataBase>(view);
        if (!action) continue;
        if (TitleOf(*action) != title) {
            titles.push_back(TitleOf(*action));
            continue;
        }
        // The lambda holds a shared_ptr of its own, so the action lives until it has run, and the
        // two frames give it time to.
        Answers::Post([action] { action->Execute(); });  // so its errors end only that
        robot.Frames(2);
        return {{"title", action->Title()}};
    }
    // Reached only when no title matched: without one that is a request for the list, otherwise a
    // mistake.
    if (title.empty()) return {{"titles", titles}};
    throw Error("There is no action \"" + title + "\".");
}

const bool kDebugCommand = Robot::Learn("debug", &Execute);

}  // namespace
