// Boosters on the board, with real taps.

#include "app/App.h"
#include "app/AppControllers.h"
#include "board/model/LocModel.h"
#include "board/pieces/EInput.h"
#include "engine/base/EnumNames.h"
#include "engine/base/Error.h"
#include "robot/Robot.h"
#include "rules/boosters/BoostersController.h"
#include "rules/level/Location.h"

namespace {

using Json = Robot::Answer;

// One is chosen for the board as long as this lives.
struct ChosenBooster {
    // Begins the use of a booster here and ends it in the destructor, so once this is built the
    // use also ends when UseBooster throws.
    ChosenBooster(Location& level, BoosterType type) {
        boosters.StartUseBooster();
        level.model->selectedBooster = type;
        EInput::OfLevel().isFirstSwapClick = true;
        // The handler writes into this object, so its subscription is a member. Declared after
        // used, it is destroyed before it.
        use += BoostersController::OnUseBooster.Add([this](Point, BoosterType) { used = true; });
    }
    ~ChosenBooster() { boosters.FinishUseBooster(); }

    BoostersController& boosters = *App::Controllers().boosterController;
    bool used = false;
    Subscriptions use;
};

Json UseBooster(Robot& robot, Words& words) {
    std::string name = words.Next("a booster");
    auto type = ParseEnum<BoosterType>(name);
    if (!type) throw Error("There is no booster \"" + name + "\".");
    robot.NeedGame();
    Location* level = App::Location();
    if (!level || level->State() != LocState::Play) throw Error("No level is being played.");

    ChosenBooster booster(*level, *type);
    // Each round takes one cell, so "3 4 5 4" taps column 3, row 4, then column 5, row 4. The
    // first round runs before More() is asked, so at least one cell must be given.
    do {
        std::string column = words.Next("a column");
        Json tap = robot.Do("tap " + column + " " + words.Next("a row"));
        // Do reports a failed tap in its answer, which has to become an Error here to end the
        // command.
        if (!tap["ok"].get<bool>()) throw Error(tap["error"].get<std::string>());
    } while (words.More());
    // A tap can succeed without using the booster, so only the event decides.
    if (!booster.used) throw Error(name + " can't be used there.");
    return {};
}

const bool kBoosterCommands = Robot::Learn("booster", &UseBooster);

}  // namespace
