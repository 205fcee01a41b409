/*
 * Checks what swipes, taps, double taps and boosters do to a piece, and when they are refused.
 * Gestures go straight to a piece's input, and the outcome is read from the command queue, the
 * selection or the refusal view. No frames are run, so queued commands stay where they are and can
 * be counted. EInput::OfLevel holds flags shared across the level, which the tests set by hand to
 * stand for a tutorial or a booster in use.
 */
#include "board/pieces/EInput.h"

#include <gmock/gmock.h>

#include "board/config/HeardLog.h"
#include "board/pieces/Coordinator.h"
#include "board/pieces/PiecesBoard.h"
#include "rules/boosters/BoostersController.h"
#include "rules/commands/AsyncPauseCommand.h"
#include "rules/turn/SimpleCommands.h"

namespace {

struct InputBoard : PiecesBoard {
    // The level is started here, since a swipe is refused while it is paused.
    InputBoard() { location->Play(); }

    // Returns the difference and not the length of the queue, so a command that a case has queued
    // beforehand isn't taken for a swap.
    int SwapsAfter(Element& piece, Vec3 swipe) {
        int before = Queue().Count();
        piece.input->OnSwipe(swipe);
        return Queue().Count() - before;
    }
    Element* Selected() { return location->view->selectorView->selectedElement.Get(); }
};

// Mostly sideways with a slight slant: the larger part decides, so a swipe from {1, 1} leads to
// {2, 1}.
constexpr Vec3 kRight{40, 3};

}  // namespace

TEST(EInput, SwipeAsksForASwapOnlyWhenTheBoardIsStill) {
    struct Case {
        const char* name;
        bool swaps;
        std::function<void(InputBoard&, Element&)> prepare;
    };
    // Each case disturbs an otherwise still board in one way. CycleStart(true) blocks swipes until
    // CycleEnd, while CycleStart(false), a failed swap, doesn't. movePoints limits where a piece
    // may go: {2, 1} is where the swipe leads, {1, 2} is not.
    const std::vector<Case> cases = {
        {"still", true, [](InputBoard&, Element&) {}},
        {"off", false, [](InputBoard&, Element& piece) { piece.input->isEnabled = false; }},
        {"tip", false, [](InputBoard&, Element&) { EInput::OfLevel().isBlocked = true; }},
        {"move under way", false, [](InputBoard&, Element& piece) { piece.CycleStart(true); }},
        {"failed swap", true, [](InputBoard&, Element& piece) { piece.CycleStart(false); }},
        {"move over", true,
         [](InputBoard&, Element& piece) {
             piece.CycleStart(true);
             piece.CycleEnd();
         }},
        {"something queued", false,
         [](InputBoard& board, Element&) {
             // A command that moves nothing still holds off the swipe while it is queued.
             board.Queue().Add(std::make_shared<PauseCommand>(1.f), StepQueuePriority::Finalize);
         }},
        {"a booster winding up", false,
         [](InputBoard& board, Element&) {
             board.Queue().ExecuteSimultaniously(std::make_shared<AsyncPauseCommand>(), StepQueuePriority::Automatch);
         }},
        {"no moves left", false, [](InputBoard& board, Element&) { board.Progress().turns.SetValue(0); }},
        {"paused", false, [](InputBoard& board, Element&) { board.location->Pause(); }},
        {"lock on the neighbour", false,
         [](InputBoard& board, Element&) { board.Put(ElementType::BlockerLock, {2, 1, Layer::Blocker}); }},
        {"not where the tip points", false, [](InputBoard&, Element& piece) { piece.input->movePoints = {{1, 2}}; }},
        {"where the tip points", true, [](InputBoard&, Element& piece) { piece.input->movePoints = {{2, 1}}; }},
    };
    for (const Case& one : cases) {
        // A new board for each case keeps one disturbance from reaching the next, such as the
        // input that the tip has blocked.
        InputBoard board;
        Element& piece = board.Simple({1, 1});
        board.Simple({2, 1});
        // Comes after both pieces are in place and before the queue is counted.
        one.prepare(board, piece);
        EXPECT_EQ(board.SwapsAfter(piece, kRight), one.swaps ? 1 : 0) << one.name;
    }
}

TEST(EInput, TapsSelectDeselectAndSwapNeighbours) {
    InputBoard board;
    Element& piece = board.Simple({1, 1});
    Element& neighbour = board.Simple({1, 2});
    Element& far = board.Simple({4, 1});
    Element& box = board.Put(ElementType::SimpleBlocker, {5, 5});
    // The first tap selects, and a second on the same piece takes the selection back.
    piece.input->OnClick();
    EXPECT_EQ(board.Selected(), &piece);
    piece.input->OnClick();
    EXPECT_EQ(board.Selected(), nullptr);
    piece.input->OnClick();
    // {4, 1} isn't next to {1, 1}, so the selection moves there and no swap is asked for.
    far.input->OnClick();
    EXPECT_EQ(board.Selected(), &far);
    box.input->OnClick();
    EXPECT_EQ(board.Selected(), &far) << "a blocker can't be swapped";
    // Moves the selection back, again without a swap. The next tap is on a neighbour: it queues
    // the swap and clears the selection. One command in the end shows that the earlier taps queued
    // nothing.
    piece.input->OnClick();
    neighbour.input->OnClick();
    EXPECT_EQ(board.Selected(), nullptr);
    EXPECT_EQ(board.Queue().Count(), 1);
}

// A level that was left in the middle of a tutorial or of an explosion doesn't spoil the next one.
TEST(EInput, LevelsBeginWithInputAndHints) {
    {
        // The inner scope ends this level while input is blocked and hints are paused, before the
        // next one begins.
        InputBoard left;
        EInput::OfLevel().isBlocked = true;
        ETweener::PauseHintTweeners();
    }
    InputBoard board;
    // Nothing here sets the flag or the hints back, so the new level has to do it.
    EXPECT_FALSE(EInput::OfLevel().isBlocked);
    EXPECT_TRUE(board.Simple({1, 1}).tweener->AnimateHint({1, 0}, true).Running());
}

TEST(BombInput, DoubleTapSetsTheBombOffForAMove) {
    InputBoard board;
    Element& bomb = board.Put(ElementType::AreaBomb, {1, 1});
    Element& colorBomb = board.Put(ElementType::ColorBomb, {3, 1});
    // Three double taps that must do nothing: on a colour bomb, with input blocked, and with no
    // moves left. They share the check for an empty queue below.
    colorBomb.input->OnDoubleClick();
    EInput::OfLevel().isBlocked = true;
    bomb.input->OnDoubleClick();
    EInput::OfLevel().isBlocked = false;
    board.Progress().turns.SetValue(0);
    bomb.input->OnDoubleClick();
    EXPECT_EQ(board.Queue().Count(), 0);
    board.Progress().turns.SetValue(1);
    // With a move left the bomb is queued. The tap after it finds the board busy, so the bomb
    // can't be set off twice.
    bomb.input->OnDoubleClick();
    EXPECT_EQ(board.Queue().Count(), 1);
    bomb.input->OnDoubleClick();
    EXPECT_EQ(board.Queue().Count(), 1) << "busy";
}

TEST(EInput, KindsTakeTheirBoosters) {
    InputBoard board;
    using enum BoosterType;
    struct Case {
        ElementType type;
        BoosterType booster;
        bool accepted;
    };
    // AcceptBooster is asked directly, without choosing a booster first. The answer depends on
    // both kind and booster: a drop-down takes SwapBooster but not HummerBooster, and honey the
    // other way round.
    for (const Case& one : std::vector<Case>{
             {ElementType::Simple, ColorBooster, true},
             {ElementType::Simple, FlyPlusLinePrelevelBooster, false},
             {ElementType::AreaBomb, ColorBooster, false},
             {ElementType::SimpleBlocker, ColorBooster, true},
             {ElementType::DropDown, HummerBooster, false},
             {ElementType::DropDown, SwapBooster, true},
             {ElementType::HoneyBlocker, SwapBooster, false},
             {ElementType::HoneyBlocker, HummerBooster, true},
             {ElementType::BlockerLock, SwapBooster, false},
             {ElementType::BlockerLock, ColorBooster, false},
             {ElementType::DropDownColumnBasketOnField, HummerBooster, false},
             {ElementType::Form, HummerBooster, false},
             {ElementType::Form, BombBooster, true},
             {ElementType::Lighter, HummerBooster, true},
             {ElementType::Lighter, CrossBombBooster, false},
         }) {
        Element& piece = board.Put(one.type, {6, 6, Layer::Fore});
        EXPECT_EQ(piece.input->AcceptBooster(one.booster), one.accepted)
            << EnumName(one.type) << " " << EnumName(one.booster);
        // The next kind goes to the same cell, so the grid lets go of this piece before it is
        // destroyed.
        board.location->grid->Set({6, 6, Layer::Fore}, nullptr);
        piece.Destroy();
    }
}

TEST(EInput, APadlockThatOpensDoesntShake) {
    InputBoard board;
    Element& lock = board.Put(ElementType::BlockerLock, {2, 2, Layer::Blocker});
    // Listens from before the lock opens, so a message from SetHp or from the tap would fail the
    // test.
    HeardLog log;
    lock.armor->SetHp(0);
    lock.input->OnClick();
    EXPECT_THAT(log.lines, testing::IsEmpty());
}

// The first tap only selects; the second swaps with a neighbour, or moves the selection.
TEST(EInput, SwapBoosterTakesTwoNeighbours) {
    InputBoard board;
    Element& piece = board.Simple({1, 1});
    Element& neighbour = board.Simple({1, 2});
    Element& far = board.Simple({4, 1});
    // Puts the level into booster mode by hand. isFirstSwapClick makes the next tap the first of
    // the two.
    board.location->StartUseBooster();
    board.location->model->selectedBooster = BoosterType::SwapBooster;
    EInput::OfLevel().isFirstSwapClick = true;
    int used = 0;
    Subscription uses = BoostersController::OnUseBooster.Add([&](Point, BoosterType) { ++used; });
    far.input->OnClick();
    // Not next to the selected piece, so this tap moves the selection and uses up no booster.
    piece.input->OnClick();
    EXPECT_EQ(board.Selected(), &piece);
    EXPECT_EQ(used, 0);
    neighbour.input->OnClick();
    EXPECT_EQ(used, 1);
    // The listener counts into a local variable and is ended before that goes.
    uses.End();
}

// Each further cell of a large piece would take every booster by itself.
TEST(EInput, LargePieceAnswersForAllItsCells) {
    InputBoard board;
    Element& sock =
        board.Put(ElementType::CollectorSock, {1, 2}, Directions::Up, ComplexElementType::ComplexElement_2x2);
    Element& cell = board.Put(ElementType::BaseSubordinate, {2, 2});
    // Ties the second cell to the sock, which then answers for taps on it.
    sock.coordinator->AddPoint({2, 2});
    board.location->StartUseBooster();
    const Ref<CellErrorView>& refusal = board.location->view->cellErrorView;
    for (auto [booster, accepted] : {std::pair{BoosterType::BombBooster, false}, {BoosterType::HummerBooster, true}}) {
        // Hidden before each round, so a refusal shown in the round before isn't taken for a new
        // one.
        refusal->Object().SetActive(false);
        board.location->model->selectedBooster = booster;
        // The tap lands on the further cell, yet the answer is the sock's: BombBooster is refused
        // and the view appears, while HummerBooster is taken and it stays hidden.
        cell.input->OnClick();
        EXPECT_EQ(refusal->Object().ActiveSelf(), !accepted) << EnumName(booster);
    }
}
