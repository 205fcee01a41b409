// The kitchen event, further on.

#include "engine/base/Error.h"
#include "events/LiveEvents.h"
#include "events/kitchen/KitchenEventRunner.h"
#include "robot/Robot.h"

namespace {

// The kitchen shows it when it opens again.
Robot::Answer GoOnInKitchen(Robot& robot, Words& words) {
    // Brings the kitchen to a later level by the game's own step, one at a time: from level 1 to 4
    // takes three. A level that is already reached changes nothing.
    int level = words.Whole("a level");
    // Checked before the loop, which could otherwise ask for a level that the kitchen doesn't
    // have.
    if (level < 1 || level > KitchenModel::maxLevelsCountInIteration) throw Error("The kitchen has levels 1 to 5.");
    robot.NeedGame();
    auto& kitchen = LiveEvents::Get<KitchenEventRunner>();
    if (!kitchen.IsEventActive()) throw Error("The kitchen is closed: it needs \"events\", and 23 won levels.");
    while (kitchen.kitchenModel.currentLevel.Value() < level) kitchen.OnNextLevelKitchen();
    return {};
}

const bool kKitchenCommand = Robot::Learn("kitchen", &GoOnInKitchen);

}  // namespace
