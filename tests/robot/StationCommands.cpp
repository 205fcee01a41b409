// What the decoration event would need many levels for.

#include "engine/base/Error.h"
#include "events/LiveEvents.h"
#include "events/decoration/DecorationEventModel.h"
#include "events/decoration/DecorationEventRunner.h"
#include "robot/Robot.h"

namespace {

Robot::Answer FurtherStation(Robot& robot, Words& words) {
    int hammers = words.Whole("a number of hammers");
    // 0 stands for no level asked for; then only the hammers are added.
    int level = words.More() ? words.Whole("the number of the next level") : 0;
    robot.NeedGame();
    auto& event = LiveEvents::Get<DecorationEventRunner>();
    if (!event.IsEventActive())
        throw Error("The event hasn't begun: it needs its time, and a player who has won 50 levels.");
    event.OnAddHummersEvent(hammers);
    // The event wants to know how many levels to open, not which: with the pointer at 12, a 15
    // opens 3. A level already reached changes nothing.
    if (level > event.Model()->LevelPointer()) event.OnOpenLevelsEvent(level - event.Model()->LevelPointer());
    return {{"level", event.Model()->LevelPointer()}, {"hammers", event.Model()->HummersBank()}};
}

const bool kStationCommands = Robot::Learn("decoration", &FurtherStation);

}  // namespace
