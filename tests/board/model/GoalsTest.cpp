/*
 * Checks how a level's goals count what was removed and when the level is won, lost or paused for
 * an offer. The tests raise counters in LocProgress by hand; goals read them, LocGoalsList
 * averages their progress, and Completion weighs the result against the moves left. GoalsBoard is
 * enough for counting, while PlayedBoard adds a move limit and starts the level. A verdict is
 * asked for by CheckCompletion or by EndCycle on the bus, and comes some frames later when
 * something holds it up.
 */
#include "board/model/Goals.h"

#include <gmock/gmock.h>

#include <cmath>

#include "board/config/DBLevelData.h"
#include "board/config/LevelConfigData.h"
#include "board/config/LocationData.h"
#include "board/model/Completion.h"
#include "board/model/LocGoalsList.h"
#include "board/model/LocProgress.h"
#include "board/pieces/MatchFilter.h"
#include "engine/base/Store.h"
#include "rules/match/DrawnBoard.h"
#include "rules/match/ReactionsConfig.h"
#include "rules/turn/SimpleCommands.h"

namespace {

struct GoalsBoard : DrawnBoard {
    explicit GoalsBoard(const std::vector<std::string>& rows = {"012345"}) : DrawnBoard(rows) {}

    // The bus creates the handler and hands out a reference; Initialize sets the target before the
    // list takes the goal in. The order of the calls matters, because GoalNumber and GetSimpleGoal
    // answer with the place in the list, counted from 0.
    template <class Goal, class... Args>
    Goal& Add(Args... args) {
        Goal& goal = Bus().AddHandler<Goal>();
        goal.Initialize(args...);
        Goals().Add(goal);
        return goal;
    }
    LocGoalsList& Goals() { return *location->model->goals; }
    LocProgress& Progress() { return *location->model->progress; }
};

// Has to be the first base of PlayedBoard: bases are built in order and destroyed in reverse, so
// the store is open before the board exists and is closed only after it is gone.
struct UnsavedPlayer {
    UnsavedPlayer() { Store::Open(""); }
    ~UnsavedPlayer() { Store::Close(); }
};

// With a limit of moves, of which some are left.
struct PlayedBoard : UnsavedPlayer, GoalsBoard {
    // The two handlers below are created after GoalsBoard and before this body, so they can be
    // initialized here. The goal asks for ten pieces of colour 5, which the default row doesn't
    // contain, so tests meet it through the counters alone. Goal and level data are in place
    // before Play starts the level.
    explicit PlayedBoard(int movesLeft, const std::vector<std::string>& rows = {"0102"}) : GoalsBoard(rows) {
        Progress().turns.SetValue(movesLeft);
        completion.Initialize(Progress().turns, 30, CompletionType::TurnBased);
        location->model->completion = completion;
        goal.Initialize(5, 10);
        Goals().Add(goal);
        auto data = std::make_shared<DBLevelData>(nullptr);
        data->SetLevelNum(7);
        data->SetConfigData(std::make_shared<LevelConfigData>());
        location->model->locationData = std::make_shared<LocationData>(data, false);
        location->Play();
    }

    Completion& completion = Bus().AddHandler<Completion>();
    RemoveSimpleGoal& goal = Bus().AddHandler<RemoveSimpleGoal>();
};

}  // namespace

TEST(Goals, CountWhatWasRemoved) {
    GoalsBoard board({"01r*"});
    auto& simple = board.Add<RemoveSimpleGoal>(1, 4);
    auto& lines = board.Add<RemoveByTypeGoal>(ElementType::LinearBombs, 2);
    // A target of 0 is met from the start and counts as full progress.
    auto& jelly = board.Add<RemoveByTypeGoal>(ElementType::Jelly, 0);
    auto& lighters = board.Add<TriggersGoal>(ElementType::Lighter, 1);
    EXPECT_FLOAT_EQ(jelly.Progress(), 1);

    board.Progress().totalDestroyedColors.Increment(1);
    // One row bomb and two column bombs add up to 3 under LinearBombs. Current isn't cut at the
    // target of 2, but Progress stops at 1.
    board.Progress().totalDestroyedElements.Increment(ElementType::RowBomb);
    board.Progress().totalDestroyedElements.Increment(ElementType::ColumnBomb);
    board.Progress().totalDestroyedElements.Increment(ElementType::ColumnBomb);
    // Lighters count when they are triggered, not when they are destroyed, hence the other
    // counter.
    board.Progress().totalTriggeredElements.Increment(ElementType::Lighter);
    EXPECT_FLOAT_EQ(simple.Progress(), 0.25f);
    EXPECT_EQ(lines.Current(), 3);
    EXPECT_FLOAT_EQ(lines.Progress(), 1);
    EXPECT_EQ(lighters.Current(), 1);
    // The mean of four goals: 0.25 + 1 + 1 + 1 = 3.25, over 4. Without the cap the line bombs
    // would bring 1.5 and cover up for the goal that is behind.
    EXPECT_FLOAT_EQ(board.Goals().Progress(), 3.25f / 4);

    // -1 stands for a piece that no goal asks for. The line bomb finds the goal that was added
    // second.
    EXPECT_EQ(board.Goals().GoalNumber(*board.At({0, 0})), -1);
    EXPECT_EQ(board.Goals().GoalNumber(*board.At({1, 0})), 0);
    EXPECT_EQ(board.Goals().GoalNumber(*board.At({2, 0})), 1);
    EXPECT_EQ(board.Goals().GetSimpleGoal(1), 0);
    EXPECT_EQ(board.Goals().GetSimpleGoal(0), -1);
    // The target is returned, not what is left of it: three are already gone. nullopt tells a type
    // without a goal from one whose target is 0.
    EXPECT_EQ(board.Goals().TotalToRemove(ElementType::LinearBombs), 2);
    EXPECT_EQ(board.Goals().TotalToRemove(ElementType::Bubble), std::nullopt);
}

TEST(Goals, CombinationsOfLineBombsCountWhicheverWayTheyLie) {
    using enum ElementType;
    GoalsBoard board;
    auto& twoLines = board.Add<SwipeBombsGoal>(RowBomb, RowBomb, 5);
    auto& lineAndArea = board.Add<SwipeBombsGoal>(AreaBomb, ColumnBomb, 5);
    const ReactionsConfig& reactions = *board.location->model->reactions;
    // The counter is keyed by the command a pair leads to, not by the pair itself. The first three
    // pairs count as two lines and the next two as a line with an area bomb, in either order; two
    // area bombs count for neither goal.
    for (SwipePair pair : {SwipePair{RowBomb, RowBomb},
                           {ColumnBomb, RowBomb},
                           {ColumnBomb, ColumnBomb},
                           {AreaBomb, RowBomb},
                           {ColumnBomb, AreaBomb},
                           {AreaBomb, AreaBomb}})
        board.Progress().totalExecutedGyperReactions.Increment(reactions.FindGyperCommand(pair));
    // These goals take up the counter only when the bus steps, so the total is still 0 here.
    EXPECT_EQ(twoLines.Current(), 0);
    board.Bus().Step();
    EXPECT_EQ(twoLines.Current(), 3);
    EXPECT_EQ(lineAndArea.Current(), 2);
}

TEST(Goals, FlyingBombsPreferWhatIsRatedHigher) {
    GoalsBoard board;
    auto& dropDown = board.Add<RemoveByTypeGoal>(ElementType::DropDown, 9);
    auto& simple = board.Add<RemoveSimpleGoal>(1, 9);
    // Finished from the start, so it has to be left out of the order: only two goals come back.
    board.Add<RemoveSimpleGoal>(2, 0);
    int dropDownFirst = 0;
    for (int i = 0; i < 1000; ++i) {
        auto order = board.Goals().GetRandomShuffledUnfinishedGoal();
        // Stops the test on failure, since the lines below index both places.
        ASSERT_EQ(order.size(), 2u);
        EXPECT_NE(order[0], order[1]);
        EXPECT_TRUE(order[0] == &dropDown || order[0] == &simple);
        dropDownFirst += order[0] == &dropDown;
    }
    // Odds of 15 to 1 put the drop-down first about 937 times in 1000. The standard deviation of
    // such a count is about 8, so 40 leaves ample room for chance.
    EXPECT_NEAR(dropDownFirst, 1000 * 15 / 16, 40);
}

TEST(Completion, DecidesWhenTheMovesAreSpent) {
    struct Case {
        const char* name;
        int moves;
        int done;  // of 10
        std::vector<std::string> rows;
        LocState state;
    };
    // The last two cases differ only in the row: 01002 holds three pieces of colour 0, so the
    // level pauses for an offer, while 0102 holds two and is lost. With ten of ten done, having no
    // moves left is still a win.
    const std::vector<Case> cases = {
        {"moves left", 1, 9, {"0102"}, LocState::Play},
        {"won with the last move", 0, 10, {"0102"}, LocState::CompletedMode},
        {"three of a colour are left", 0, 9, {"01002"}, LocState::Pause},
        {"nothing to go on with", 0, 9, {"0102"}, LocState::Lose},
    };
    for (const Case& one : cases) {
        PlayedBoard board(one.moves, one.rows);
        auto endings = board.location->OnComplete.Add([](const auto&) {});
        for (int i = 0; i < one.done; ++i) board.Progress().totalDestroyedColors.Increment(5);
        // The end of a move brings on the check, so CheckCompletion isn't called here.
        board.Bus().EndCycle();
        EXPECT_EQ(board.location->State(), one.state) << one.name;
    }
}

TEST(Completion, WithoutGoalsNobodyWins) {
    PlayedBoard board(3);
    // Progress over an empty list is NaN, and comparisons with NaN are false, so it can't pass for
    // a finished level. The three moves left keep the level from being lost instead.
    board.Goals().goals.clear();
    EXPECT_TRUE(std::isnan(board.Goals().Progress()));
    board.completion.CheckCompletion();
    EXPECT_EQ(board.location->State(), LocState::Play);
}

TEST(Completion, ACheckThatFellIntoADialogIsMadeAfterIt) {
    PlayedBoard board(0);
    auto endings = board.location->OnComplete.Add([](const auto&) {});
    board.location->Pause();
    // The move ends during the pause, when no verdict can be given. Nothing asks again below: the
    // check has to be remembered and made a few frames after Resume, which by itself only brings
    // back Play.
    board.Bus().EndCycle();
    World::Frames(3);
    EXPECT_EQ(board.location->State(), LocState::Pause);
    board.location->Resume();
    EXPECT_EQ(board.location->State(), LocState::Play);
    World::Frames(3);
    EXPECT_EQ(board.location->State(), LocState::Lose);
}

// What is still going on may meet the goals, and could not go on behind a dialog.
TEST(Completion, NothingIsLostWhileTheBoardMoves) {
    PlayedBoard board(0);
    auto endings = board.location->OnComplete.Add([](const auto&) {});
    // Half a second in the queue stands for a board that is still busy. The check is called just
    // once; after forty frames the postponed verdict has come without another call.
    board.location->queue->Add(std::make_shared<PauseCommand>(0.5f), StepQueuePriority::Automatch);
    board.completion.CheckCompletion();
    EXPECT_EQ(board.location->State(), LocState::Play);
    World::Frames(40);
    EXPECT_EQ(board.location->State(), LocState::Lose);
}

// Coral may take the last missing piece then.
TEST(Completion, NothingIsLostBeforeTheEndOfTheMove) {
    PlayedBoard board(0);
    auto endings = board.location->OnComplete.Add([](const auto&) {});
    // Between StartCycle and EndCycle a check decides nothing, even with no moves left. EndCycle
    // then decides at once, with no frames in between.
    board.Bus().StartCycle(true);
    board.completion.CheckCompletion();
    EXPECT_EQ(board.location->State(), LocState::Play);
    board.Bus().EndCycle();
    EXPECT_EQ(board.location->State(), LocState::Lose);
}

TEST(Completion, WhoGivesUpWithAllGoalsMetHasWon) {
    PlayedBoard board(0);
    // Counting alone doesn't end the level. Lose looks at the goals before it accepts the defeat,
    // and ten of ten turn it into a win.
    for (int i = 0; i < 10; ++i) board.Progress().totalDestroyedColors.Increment(5);
    board.location->Lose();
    EXPECT_EQ(board.location->State(), LocState::CompletedMode);
}

// Whoever accepts the offer gets the moves a little later.
TEST(Completion, TheOfferToGoOnIsMadeOnce) {
    PlayedBoard board(0, {"01002"});
    int offers = 0;
    auto listening = board.location->OnPreLose.Add([&](int) { ++offers; });
    // Opens the offer and pauses the level. The EndCycle that follows must not open a second one.
    board.completion.CheckCompletion();
    board.Bus().EndCycle();
    board.location->Resume();
    board.Bus().EndCycle();  // of a move whose end the offer has held up
    // There are still no moves and the goal is unmet, yet the level must neither be lost nor offer
    // again while the moves are on their way.
    World::Frames(3);
    EXPECT_EQ(offers, 1);
    EXPECT_EQ(board.location->State(), LocState::Play);

    // A move arrives, is made and is spent, after which a new offer is due: the limit is one offer
    // each time the moves run out, not one per level.
    board.Progress().turns.SetValue(1);
    board.Bus().StartCycle(true);
    board.Progress().turns.SetValue(0);
    board.Bus().EndCycle();
    EXPECT_EQ(offers, 2);
}

TEST(Completion, NothingIsLostWhilePiecesFlyToASock) {
    PlayedBoard board(0, {"01.2"});
    auto endings = board.location->OnComplete.Add([](const auto&) {});
    Element& sock = board.Put(ElementType::CollectorSock, {2, 0});
    // The sock claims the neighbouring piece. That alone delays the verdict, as the test queues no
    // command and opens no cycle.
    sock.matchFilter->ConsumePoint(*board.At({1, 0}));
    board.completion.CheckCompletion();
    EXPECT_EQ(board.location->State(), LocState::Play);
    World::Frames(120);
    EXPECT_EQ(board.location->State(), LocState::Lose);
}
