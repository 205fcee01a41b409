// What live events would need many levels for.

#include "app/App.h"
#include "engine/base/Error.h"
#include "events/pot/GoldenPotManager.h"
#include "robot/Robot.h"

namespace {

Robot::Answer FillPot(Robot& robot, Words& words) {
    int diamonds = words.Whole("a number of diamonds");
    robot.NeedGame();
    GoldenPotGameEvent* pot = App::GoldenPotManager()->GameEvent();
    if (!pot) throw Error("There is no golden pot yet: it needs a configuration and its level.");
    pot->AddReal(diamonds);
    const GoldenPotGameEventProgress& progress = pot->Progress();
    return {{"diamonds", progress.currentValue}, {"state", EnumName(progress.currentState)}};
}

const bool kEventCommands = Robot::Learn("pot", &FillPot);

}  // namespace
