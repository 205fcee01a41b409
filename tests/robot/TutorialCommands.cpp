// Commands about what the lark explains.

#include <fmt/core.h>

#include "app/App.h"
#include "board/pieces/EInput.h"
#include "effects/view/ViewGroup.h"
#include "engine/base/Error.h"
#include "engine/draw/Camera.h"
#include "foundation/localisation/TextTranslator.h"
#include "foundation/types/BoosterType.h"
#include "robot/Robot.h"
#include "rules/level/Location.h"
#include "rules/turn/StepQueue.h"
#include "screens/boosters/UseBoosterButton.h"
#include "screens/level/LocationScreen.h"
#include "screens/level/LocationScreenHost.h"
#include "screens/tips/OneElementalTip.h"
#include "screens/tips/TipsDialog.h"
#include "screens/tips/UITippedElement.h"
#include "screens/tips/UITipsDialog.h"
#include "views/UIManager.h"

namespace {

using Json = Robot::Answer;

// In virtual seconds; a tutorial that hangs ends in an error after that.
constexpr double kLongestStep = 60;
// Time for a step to settle before its text is read and it is answered.
constexpr double kUntilSeen = 0.5;

// Do() never throws for a failed command but puts the error into its answer. This makes an error
// of it again, with the command in front, so that the tutorial stops there.
void Must(Robot& robot, const std::string& command) {
    Json answer = robot.Do(command);
    if (answer["ok"] != true) throw Error(command + ": " + answer["error"].get<std::string>());
}

// Two numbers with a space between, the way the board commands are given their cells.
std::string Cell(Point cell) { return fmt::format("{} {}", cell.x, cell.y); }

void Touch(Robot& robot, Vec3 world) {
    Vec2 place = Camera::Main()->WorldToScreen(world);
    Must(robot, fmt::format("touch {} {}", static_cast<int>(place.x), static_cast<int>(place.y)));
}

// The order of the cases matters, as a step can fit several. A double tap goes first, then a swap
// when there are two points. A step with a booster, whose id is 0 or more, means a cell if the
// booster is to be used, and its button otherwise. For all else a touch will do.
void Obey(Robot& robot, const OneElementalTip& step) {
    if (step.handDoubleTap) {
        Must(robot, "doubletap " + Cell(step.ablePoints.at(0)));
    } else if (step.movingPoints.size() > 1) {
        Must(robot, "swap " + Cell(step.movingPoints[0]) + " " + Cell(step.movingPoints[1]));
    } else if (step.boosterId >= 0 && step.useBooster) {
        Must(robot, "tap " + Cell(step.ablePoints.at(0)));
    } else if (step.boosterId >= 0) {
        Touch(robot, LocationScreenHost::Screen()
                         ->GetButtonByType(static_cast<BoosterType>(step.boosterId))
                         ->Place()
                         .Position());
    } else {
        // The camera's own position is the middle of the screen.
        Touch(robot, Camera::Main()->Place().Position());
    }
}

// The running level's next step; none when the player may do what he likes.
TipsDialog* NextStep(Robot& robot) {
    const Location* level = App::Location();
    if (!level || !level->queue) return nullptr;
    // The player is free once the level is set up, no turn is being worked off and input isn't
    // blocked. Asking for less could end the tutorial while its next step is still on the way.
    auto isFree = [level] {
        return level->State() != LocState::Assign && !level->queue->IsQueueBusy() && !EInput::OfLevel().isBlocked;
    };
    // Waits for whichever comes first; when the player is free and there is no dialog, the result
    // is null.
    robot.Until([&] { return level->view->tipDialog || isFree(); }, kLongestStep, "the tutorial");
    return level->view->tipDialog.Get();
}

void FollowLevel(Robot& robot, Json& texts, size_t most) {
    while (Ref<TipsDialog> dialog = NextStep(robot)) {
        robot.Pass(kUntilSeen);
        // Checked only once the next dialog is there, so with a limit that dialog is left open and
        // unanswered. The limit also counts the texts that FollowUI() has added.
        if (texts.size() == most) return;
        texts.push_back(dialog->tipsText->Translation());
        // Taken before the step is obeyed, because the dialog may be gone when the index is read
        // for the message below.
        auto step = dialog->contextData;
        Obey(robot, *step);
        robot.Until([&] { return !dialog; }, kLongestStep, fmt::format("the end of step {}", step->index));
    }
}

void FollowUI(Robot& robot, Json& texts, size_t most) {
    // Null when the top dialog is of another kind or there is none; then the loop doesn't run.
    auto* dialog = dynamic_cast<UITipsDialog*>(UIManager::DialogManager().TopDialog());
    for (Ref<UITipsDialog> open = dialog; open && !open->IsClosing() && texts.size() < most;) {
        robot.Pass(kUntilSeen);
        std::string text = open->titleText->Translation();
        texts.push_back(text);
        const UITipsStepData& step = open->CurrentStep();
        // An element is touched only if the step names one and can't be passed by a tap. If it
        // isn't found, "Continue" is clicked as well.
        bool isElementAsked = step.tipElementKey && !step.canTapToContinue;
        auto* element = isElementAsked ? UITippedElement::GetElement(*step.tipElementKey) : nullptr;
        if (element)
            Touch(robot, element->TapPosition());
        else
            Must(robot, "click Continue");
        // One dialog goes through several steps here, so a new text counts as progress, as does
        // the dialog's end. That is why the old text is kept in a string.
        auto hasGoneOn = [&] { return !open || open->titleText->Translation() != text; };
        robot.Until(hasGoneOn, kLongestStep, "what follows \"" + text + "\"");
        robot.Pass(kUntilSeen);
    }
}

// Does what the lark asks, so many steps or as long as it asks for something.
Json FollowTutorial(Robot& robot, Words& words) {
    size_t most = words.More() ? static_cast<size_t>(words.Whole("a number of steps")) : SIZE_MAX;
    robot.NeedGame();
    Json texts = Json::array();
    // Dialogs of the interface first, then those of the level; both add to the same list, so the
    // limit holds for the two together.
    FollowUI(robot, texts, most);
    FollowLevel(robot, texts, most);
    return {{"texts", texts}};
}

const bool kTutorialCommands = Robot::Learn("tutorial", &FollowTutorial);

}  // namespace
