// What live events would need many levels for.

#include "app/App.h"
#include "app/AppControllers.h"
#include "backend/ServerTime.h"
#include "boot/Main.h"
#include "data/AppData.h"
#include "data/config/CashedParseEventConfig.h"
#include "engine/base/Error.h"
#include "events/feeding/FeedingFSMRunner.h"
#include "events/lights/XmasLightsController.h"
#include "events/pot/GoldenPotManager.h"
#include "robot/Robot.h"
#include "social/leaderboards/LeaderBoardManager.h"
#include "social/leaderboards/LeaderBoardsManager.h"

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

// On for ever, from now on also in later runs: no server brings their configuration.
Robot::Answer LightWreath(Robot& robot, Words& words) {
    int lit = words.Whole("a number of lights");
    robot.NeedGame();
    XmasLightsConfigData config{
        .enabled = true, .startTime = ServerTime::Now(), .duration = 72, .delay = 0, .startLevel = 1};
    CashedParseEventConfig<XmasLightsConfigData>::SaveLocally(config);
    XmasLightsController& lights = *App::Controllers().xmasLightsController;
    lights.InitWithConfig(config);
    lights.data->SetWins(lit);
    return {{"lights", lights.data->WinsValue()}, {"state", EnumName(lights.data->State())}};
}

// Which the game itself never does yet.
Robot::Answer BeginFeeding(Robot& robot, Words&) {
    robot.NeedGame();
    FeedingFSMRunner& runner = *Main::Current().feedingFsmRunner;
    runner.event_disabled = false;
    runner.RestartEvent();
    return {};
}

// So are these.
Robot::Answer ShowLeaderboards(Robot& robot, Words&) {
    robot.NeedGame();
    App::LeaderBoardsManager()->enabled = true;
    App::Models().leaderBoardManager->enabled = true;
    return {};
}

const bool kEventCommands = Robot::Learn("pot", &FillPot) && Robot::Learn("lights", &LightWreath) &&
                            Robot::Learn("feeding", &BeginFeeding) && Robot::Learn("leaderboards", &ShowLeaderboards);

}  // namespace
