// The player's moves, with a real pointer on the board.

#include "app/App.h"
#include "board/armour/CollectorSockMatchFilter.h"
#include "board/grid/GridPositioner.h"
#include "board/grid/LocationGrid.h"
#include "board/model/LocModel.h"
#include "board/model/LocProgress.h"
#include "board/model/Score.h"
#include "board/pieces/ETweener.h"
#include "board/pieces/Element.h"
#include "effects/view/ViewGroup.h"
#include "engine/base/Error.h"
#include "engine/draw/Camera.h"
#include "engine/input/Input.h"
#include "engine/ui/Touches.h"
#include "events/lights/XmasLightsLossDialogs.h"
#include "robot/EasyGoingPlayer.h"
#include "robot/Robot.h"
#include "rules/level/Location.h"
#include "rules/match/MatchCore.h"
#include "rules/turn/StepQueue.h"
#include "screens/prefail/PrefailDialog.h"
#include "views/UIManager.h"

namespace {

using Json = Robot::Answer;

// Limits in seconds: the first for the board to settle after a move, the second for a level to end
// or be given up.
constexpr double kLongestMove = 60;
constexpr double kLongestEnd = 120;
// So many moves in a row may spend no turn before play stops with an error instead of going on
// forever.
constexpr int kVainMoves = 3;

Location& LevelOnBoard(Robot& robot) {
    robot.NeedGame();
    if (!App::Location() || !App::Location()->grid) throw Error("No level is running.");
    return *App::Location();
}

// Reads the column first, then the row: "3 4" is x 3, y 4.
Point ReadCell(const Location& level, Words& words) {
    Point cell;
    cell.x = words.Whole("a column");
    cell.y = words.Whole("a row");
    if (!level.grid->Exist(cell)) throw Error(cell.ToString() + " is not on the board.");
    return cell;
}

// Where the cell is on screen; an error when the player couldn't touch it there.
Vec2 Touchable(const Location& level, Point cell) {
    Vec2 place = level.view->gridPositioner->PointToScreenPos(cell);
    // Goes the way of a real touch, from the screen to the world to the topmost thing there. If
    // that doesn't belong to the piece of this cell, for instance because a dialog lies over the
    // board, the move is refused.
    SceneObject* touched = Touches::At(Camera::Main()->ScreenToWorld(place).XY());
    if (!touched) throw Error("Nothing can be touched at " + cell.ToString() + ".");
    auto* piece = touched->GetInParents<Element>();
    if (!piece || piece->point != cell) throw Error(cell.ToString() + " is covered by \"" + touched->Name() + "\".");
    return place;
}

void Drag(Robot& robot, const Location& level, Point from, Point to) {
    // A distance of 1 leaves the four direct neighbours: a diagonal has distance 2 and the cell
    // itself 0.
    if ((to - from).Manhattan() != 1) throw Error("A piece can only be swapped with a neighbour.");
    constexpr int kSteps = 4;
    Vec2 start = Touchable(level, from);
    // Only the start has to be touchable. The target just gives the direction and length of the
    // drag.
    Vec2 way = level.view->gridPositioner->PointToScreenPos(to) - start;
    Input::PushPointer(0, start, true);
    robot.Frames(1);
    // The pointer moves by quarters of the way, one frame each, so the game sees a movement and
    // not a jump. With the press and the release a drag takes six frames.
    for (int i = 1; i <= kSteps; ++i) {
        Input::PushPointer(0, start + way * (static_cast<float>(i) / kSteps), true);
        robot.Frames(1);
    }
    Input::PushPointer(0, start + way, false);
    robot.Frames(1);
}

// Gives the press and the release two frames each, so that both are seen before anything else is
// pushed.
void Tap(Robot& robot, const Location& level, Point cell) {
    Vec2 place = Touchable(level, cell);
    Input::PushPointer(0, place, true);
    robot.Frames(2);
    Input::PushPointer(0, place, false);
    robot.Frames(2);
}

// Looks only at the top dialog, so an offer with another dialog over it doesn't count.
bool IsOfferedMoves() { return dynamic_cast<PrefailDialog*>(UIManager::DialogManager().TopDialog()) != nullptr; }

// A level that has ended or has no moves left is still, too.
bool IsStill(const Location& level) {
    // A level paused by an offer of moves waits for the player, so nothing more will happen by
    // itself.
    if (level.State() == LocState::Pause && IsOfferedMoves()) return true;
    // These cases come before the look at the queue and the pieces: a level that is over, or no
    // longer the app's current one, counts as still whatever is left in them.
    if (App::Location() != &level || level.State() == LocState::Win || level.State() == LocState::Lose) return true;
    if (level.queue->IsQueueBusy() || CollectorSockMatchFilter::IsAnyFlying()) return false;
    for (const Ref<Element>& piece : level.grid->GetAllElements())
        if (piece->tweener && piece->tweener->IsAnimatingWay()) return false;
    return true;
}

// Then every piece is seen where the rules have it.
void Settle(Robot& robot, const Location& level) {
    try {
        robot.Until([&] { return IsStill(level); }, kLongestMove, "the board to settle");
    } catch (const Error& error) {
        // Adds what the queue holds, which shows what kept the board from settling.
        throw Error(std::string(error.what()) + " On the queue: " + level.queue->ToString() + ".");
    }
    // Places are only compared while the level is in play; an ended, paused or replaced level is
    // left alone.
    if (App::Location() != &level || level.State() != LocState::Play) return;
    for (const Ref<Element>& piece : level.grid->GetAllElementsOnLayer(Layer::Match))
        if (piece->tweener && piece->tweener->GetClosestPoint() != piece->point)
            throw Error("What belongs to " + piece->point.ToString() + " is seen at " +
                        piece->tweener->GetClosestPoint().ToString() + ".");
}

Json SwapPieces(Robot& robot, Words& words) {
    Location& level = LevelOnBoard(robot);
    Point from = ReadCell(level, words);
    Point to = ReadCell(level, words);
    Drag(robot, level, from, to);
    return {};
}

Json TapCell(Robot& robot, Words& words) {
    Location& level = LevelOnBoard(robot);
    Tap(robot, level, ReadCell(level, words));
    return {};
}

Json DoubleTapCell(Robot& robot, Words& words) {
    Location& level = LevelOnBoard(robot);
    Point cell = ReadCell(level, words);
    Tap(robot, level, cell);
    Tap(robot, level, cell);
    return {};
}

Json SettleBoard(Robot& robot, Words&) {
    // Shares ownership of the level, because the game may drop it while frames pass and Settle
    // still looks at it afterwards.
    auto level = LevelOnBoard(robot).shared_from_this();
    Settle(robot, *level);
    return {};
}

// A swipe is preferred to a tap. For a tap the target stays empty, which is how Make and Describe
// tell the two apart.
PlayerMove HintedMove(const Location& level) {
    if (auto swipe = level.core->FindSwipeHint()) return {swipe->correctElement->point, swipe->wrongElement->point};
    if (auto tap = level.core->FindTapHint()) return {tap->highlightPoints.front(), {}};
    throw Error("There is no move.");
}

// The easygoing player may find nothing; then the game's own hint decides, and only when that is
// missing too is there an error.
PlayerMove ChooseMove(const Location& level, bool byHints) {
    auto chosen = byHints ? std::nullopt : EasyGoingPlayer::NextMove();
    return chosen ? *chosen : HintedMove(level);
}

// A move without a target is a double tap. Settles before it returns, so the next move is chosen
// on a board at rest.
void Make(Robot& robot, const Location& level, PlayerMove move) {
    if (move.to) {
        Drag(robot, level, move.from, *move.to);
    } else {
        Tap(robot, level, move.from);
        Tap(robot, level, move.from);
    }
    Settle(robot, level);
}

std::string Describe(PlayerMove move) {
    return move.from.ToString() + (move.to ? " to " + move.to->ToString() : " tapped");
}

// No word means play by hints. An unknown name is an error, so a misspelt player isn't quietly
// replaced by the hints.
bool ReadsHints(Words& words) {
    if (!words.More()) return true;
    std::string player = words.Rest("a player");
    if (player != "easygoing") throw Error("No player is called " + player + ".");
    return false;
}

// A player may be asked again for what is at stake, and offered something on the way.
void GiveUp(Robot& robot, const std::function<bool()>& ended) {
    // Looks twice a second of game time. Each look closes at most one dialog, since closing it may
    // bring up another.
    constexpr double kLook = 0.5;
    for (double waited = 0; !ended(); waited += kLook) {
        if (waited > kLongestEnd) throw Error("The level can't be given up.");
        robot.Pass(kLook);
        // The end is checked again because it may have come during the wait. Without a dialog
        // there is nothing to refuse yet, so it waits on.
        if (ended() || !UIManager::DialogManager().DialogsShown()) continue;
        bool areLightsAtStake = dynamic_cast<XmasLightsPrefailDialog*>(UIManager::DialogManager().TopDialog());
        // The lights dialog is left through its own button, the others with Escape. The answer
        // isn't checked: if a press has no effect, the next look tries again until the time limit.
        robot.Do(areLightsAtStake ? "click XmasLightsPrefailDialog/Panel/GiveUp" : "key Escape");
    }
}

Json PlayToTheEnd(Robot& robot, Words& words) {
    bool byHints = ReadsHints(words);
    // Keeps the level alive to the end of the command, since its state is still read after the app
    // may have moved on.
    auto level = LevelOnBoard(robot).shared_from_this();
    auto progress = level->model->progress;
    int score = 0;
    // Also notes the score on each call, because the model's score may be gone by the end; the
    // last one seen is then reported.
    auto ended = [&] {
        if (level->model->score) score = level->model->score->data.Value();
        return App::Location() != level.get() || level->State() == LocState::Win || level->State() == LocState::Lose;
    };
    Settle(robot, *level);
    // Ends when the level is over and also when it merely leaves play, as when moves are offered.
    for (int vain = 0; !ended() && level->State() == LocState::Play;) {
        int spent = progress->turnsSpent.Value();
        PlayerMove move = ChooseMove(*level, byHints);
        Make(robot, *level, move);
        // A move that spends a turn sets the count back to 0. If the turns stay at 7 for three
        // moves in a row, the count reaches 3 and the command fails.
        vain = progress->turnsSpent.Value() > spent ? 0 : vain + 1;
        if (vain == kVainMoves) throw Error("The move brings nothing: " + Describe(move) + ".");
    }
    robot.Until([&] { return ended() || IsOfferedMoves(); }, kLongestEnd, "the end of the level");
    // The level is still open here only because moves are offered, and the offer is turned down.
    if (!ended()) GiveUp(robot, ended);
    // Anything but a win counts as lost, including a level that was replaced before it ended.
    return {{"result", level->State() == LocState::Win ? "won" : "lost"},
            {"moves", progress->turnsSpent.Value()},
            {"score", score}};
}

// Only settle and play wait for the board to rest; after swap, tap or doubletap a script has to
// ask for that itself.
const bool kMoveCommands = Robot::Learn("swap", &SwapPieces) && Robot::Learn("tap", &TapCell) &&
                           Robot::Learn("doubletap", &DoubleTapCell) && Robot::Learn("settle", &SettleBoard) &&
                           Robot::Learn("play", &PlayToTheEnd);

}  // namespace
