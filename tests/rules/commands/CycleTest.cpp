/*
 * Checks the commands that end a move: blockers that spread or grow, and the shuffle when no move
 * is left. CycleBoard makes a falling board that plays; its Run queues one command and steps the
 * frames, after which the tests look at the grid, the progress or the screen.
 */
#include <gtest/gtest.h>

#include "board/armour/BaseArmor.h"
#include "board/model/LocProgress.h"
#include "rules/commands/CycleCommands.h"
#include "rules/commands/FallBoard.h"
#include "rules/level/DecoratorController.h"
#include "rules/level/LevelScreen.h"

namespace {

struct CycleBoard : FallBoard {
    explicit CycleBoard(const std::vector<std::string>& rows) : FallBoard(rows) {
        location->decoratorController = Bus().Object().Add<DecoratorController>();
        location->Play();
    }
    template <class Command>
    void Run() {
        Queue().Add(std::make_shared<Command>(), StepQueuePriority::Finalize);
        // A fixed number of frames, not a wait for an idle queue: Run must also return when the
        // command is held up, as it is while the level is paused.
        Frames(300);
    }
    int Count(ElementType type) { return static_cast<int>(location->grid->GetAllElementsOfType(type).size()); }
};

TEST(Cycle, BlockersActUnlessOneOfTheirKindWasHit) {
    using enum ElementType;
    for (bool hit : {false, true}) {
        SCOPED_TRACE(hit);
        CycleBoard board({"12121", "21212", "12121"});
        // The drawn pieces are removed first, so that the blockers come into empty cells.
        for (Point p : {Point{0, 0}, Point{4, 0}, Point{2, 1}})
            board.At(p)->armor->Hit(Null, HitType::UndetectableKill);
        board.Put(SpreadingBlocker, {0, 0});
        board.Put(AlternativeSpreadingBlocker, {4, 0});
        Element& gainer = board.Put(GainerBlocker, {2, 1});
        // AlternativeSpreadingBlocker is left out on purpose. It has to spread in both rounds,
        // which shows that each kind is reckoned by itself.
        for (ElementType type : {SpreadingBlocker, GainerBlocker})
            if (hit) board.location->model->progress->cycleProgress.totalShootedElements.Increment(type);
        board.Run<FinalizeCommand>();
        EXPECT_EQ(board.Count(SpreadingBlocker), hit ? 1 : 2);
        EXPECT_EQ(board.Count(AlternativeSpreadingBlocker), 2);
        EXPECT_EQ(gainer.armor->Hp(), hit ? 1 : 2);
        // The hits of the first round must be forgotten by now: one blocker becomes 2 after the
        // hit, and 2 become 3 without it.
        board.Run<FinalizeCommand>();
        EXPECT_EQ(board.Count(SpreadingBlocker), hit ? 2 : 3) << "the next move counts for itself";
    }
}

// What coral takes counts, and the player sees that it does.
TEST(Cycle, GoalsFollowWhatSpreadingBlockersTake) {
    struct Screen : LevelScreen {
        // The total is read at the moment of the refresh, so the piece has to be counted before
        // the screen is told.
        void RefreshGoals() override { shown = App::Location()->model->progress->totalDestroyedColors.Total(1); }
        int shown = 0;
    };
    CycleBoard board({".1"});
    auto screen = std::make_shared<Screen>();
    LevelScreen::SetCurrent(screen);
    board.Put(ElementType::SpreadingBlocker, {0, 0});
    board.Run<FinalizeCommand>();
    EXPECT_EQ(screen->shown, 1);
}

TEST(Cycle, ABombThatIsHeldIsNoMove) {
    // Each row runs through 2, 3, 4, 5 and the next is shifted by two, so no swap makes three in a
    // line. Only the bomb could be a move, and it is locked; the check therefore has to shuffle
    // until a swipe is possible, leaving the lock alone.
    CycleBoard board({"r34523", "452345", "234523", "452345"});
    board.Put(ElementType::BlockerLock, {0, 3, Layer::Blocker});
    board.Frames(2);
    board.Fall();
    board.Run<CheckShuffleCommand>();
    EXPECT_TRUE(board.At({0, 3})->armor->isLocked);
    EXPECT_FALSE(board.Core().FindTapHint());
    EXPECT_TRUE(board.Core().FindSwipeHint());
}

TEST(Cycle, AShuffleWaitsForPlay) {
    CycleBoard board({"234523", "452345", "234523", "452345"});
    // The command is queued while the level is paused and has to keep waiting, then do its work
    // after Resume without being queued again.
    board.location->Pause();
    board.Run<CheckShuffleCommand>();
    EXPECT_FALSE(board.Core().IsGridCorrectToStart());
    board.location->Resume();
    board.Frames(300);
    EXPECT_TRUE(board.Core().IsGridCorrectToStart());
}

}  // namespace
