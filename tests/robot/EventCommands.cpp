// What live events would need many levels for.

#include "app/App.h"
#include "app/AppControllers.h"
#include "backend/ServerTime.h"
#include "data/AppData.h"
#include "data/config/CashedParseEventConfig.h"
#include "engine/base/Error.h"
#include "engine/base/Store.h"
#include "events/LiveEvents.h"
#include "events/feeding/FeedingFSMRunner.h"
#include "events/lights/XmasLightsController.h"
#include "events/pot/GoldenPotManager.h"
#include "events/winstreak/WinStreakRunner.h"
#include "robot/Robot.h"
#include "social/CompetitionRows.h"
#include "social/competition/CompetitionConfig.h"
#include "social/competition/CompetitionProgress.h"
#include "social/leaderboards/LeaderBoardManager.h"
#include "social/leaderboards/LeaderBoardsManager.h"

namespace {

// Puts live events into states that would otherwise take many won levels or a server's
// configuration. Most commands wait for the game and then change the event's own objects, so they
// act on the running game. The competition is the exception: it is written to the store by a
// callback before the game starts, and is refused afterwards. A command that needs an active event
// or a pot throws if there is none.
Robot::Answer FillPot(Robot& robot, Words& words) {
    int diamonds = words.Whole("a number of diamonds");
    robot.NeedGame();
    GoldenPotGameEvent* pot = App::GoldenPotManager()->GameEvent();
    if (!pot) throw Error("There is no golden pot yet: it needs a configuration and its level.");
    // Adds to what the pot holds and doesn't set it. The progress is read afterwards, so the
    // answer has the new sum and state.
    pot->AddReal(diamonds);
    const GoldenPotGameEventProgress& progress = pot->Progress();
    return {{"diamonds", progress.currentValue}, {"state", EnumName(progress.currentState)}};
}

// On for ever, from now on also in later runs: no server brings their configuration.
Robot::Answer LightWreath(Robot& robot, Words& words) {
    int lit = words.Whole("a number of lights");
    robot.NeedGame();
    // Starts at the present server time and from level 1, so that the event can begin at once.
    XmasLightsConfigData config{
        .enabled = true, .startTime = ServerTime::Now(), .duration = 72, .delay = 0, .startLevel = 1};
    // Saved for later runs; InitWithConfig below brings the same configuration to this one.
    CashedParseEventConfig<XmasLightsConfigData>::SaveLocally(config);
    XmasLightsController& lights = *App::Controllers().xmasLightsController;
    lights.InitWithConfig(config);
    // Comes after InitWithConfig, which prepares the controller for this configuration.
    lights.data->SetWins(lit);
    return {{"lights", lights.data->WinsValue()}, {"state", EnumName(lights.data->State())}};
}

// Which the game itself never does yet.
Robot::Answer BeginFeeding(Robot& robot, Words& words) {
    // The word is checked before the wait for the game, so a wrong one fails without changing the
    // event.
    std::string next = words.More() ? words.Next("apple or meal") : "";
    if (!next.empty() && next != "apple" && next != "meal") throw Error("Next is an apple or a meal.");
    robot.NeedGame();
    auto& feeding = LiveEvents::Get<FeedingFSMRunner>();
    // Without a word the event is only switched on; with one it then goes on by a single step.
    feeding.SwitchOn();
    if (next == "apple") feeding.NextApple();
    if (next == "meal") feeding.NextFeeding();
    return {};
}

// The next level begins with their bombs.
Robot::Answer GoOnWithStreak(Robot& robot, Words& words) {
    // A total, not an addition: from a streak of 2, a 5 raises it three times. A streak that is
    // already as long stays as it is, and none gets shorter.
    int wins = words.Whole("a number of wins");
    robot.NeedGame();
    auto& runner = LiveEvents::Get<WinStreakRunner>();
    if (!runner.IsEventActive()) throw Error("The win streak is off: it needs \"events\", and 26 won levels.");
    while (runner.winStreakModel.streakValue.Value() < wins) runner.OnIncreaseStreakEvent();
    return {};
}

// They are off as well.
Robot::Answer ShowLeaderboards(Robot& robot, Words&) {
    robot.NeedGame();
    // Two managers have a switch of their own, and both are turned on.
    App::LeaderBoardsManager()->enabled = true;
    App::Models().leaderBoardManager->enabled = true;
    return {};
}

// A player whom the backend knows, in an event that lasts until 2090; then the next one begins.
Robot::Answer Compete(Robot& robot, Words& words) {
    int element = words.Whole("the number of a piece");
    // The first of the game's multipliers, if none is given.
    int multiplier = words.More() ? words.Whole("a multiplier") : CompetitionProgress::MULTIPLIERS.front();
    if (robot.Started()) throw Error("Who competes does so from the start of the game.");
    // Both numbers are captured by value, because the callback may run after this function has
    // returned.
    robot.Prepare([element, multiplier] {
        constexpr int kEvent = 5;
        constexpr const char* kEnd = "2090-01-01T00:00:00.000Z";
        // Event 5 ends at the very moment when event 6 begins, so there is no gap between them.
        // Both ask for the same piece.
        Json rows = Json::array({EventRow(kEvent, "2020-01-01T00:00:00.000Z", kEnd, element),
                                 EventRow(kEvent + 1, kEnd, "2100-01-01T00:00:00.000Z", element)});
        Store::SetText("Config.Competition.Data", JsonText({{"results", rows}}));
        CompetitionConfig::Config{.enabled = true, .maxDoneLevel = 1}.Save();
        // The progress carries the id of the first row, so it belongs to the event that is
        // running. The welcome counts as shown.
        CompetitionProgress{.eventId = kEvent, .wellComeLogged = true, .multiplier = multiplier}.Save();
        // Stands for a player who has signed in and played before.
        Store::SetText("cloud.playerId", "me");
        Store::SetInt("cloud.wasPlay", 1);
    });
    return {};
}

// Registers the commands while the program loads; a Learn that returned false would keep those
// after it from being learnt.
const bool kEventCommands = Robot::Learn("pot", &FillPot) && Robot::Learn("lights", &LightWreath) &&
                            Robot::Learn("feeding", &BeginFeeding) && Robot::Learn("compete", &Compete) &&
                            Robot::Learn("streak", &GoOnWithStreak) && Robot::Learn("leaderboards", &ShowLeaderboards);

}  // namespace
