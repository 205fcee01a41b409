/*
 * Checks gravity from the finished board down to the timing of single moves. The table of drawings
 * is run both animated and simulated, and both ways must end alike. The later tests look into
 * FallWays for the ticks of a way, or step a running GravityCommand frame by frame and remove
 * pieces under it.
 */
#include <gtest/gtest.h>

#include "board/armour/BaseArmor.h"
#include "rules/commands/FallBoard.h"
#include "rules/commands/FallWays.h"

namespace {

using Board = std::vector<std::string>;

struct FallCase {
    std::string what;
    Board before;
    Board after;
    bool refilled = false;
};

// In "the sides take turns" the fixed piece shuts the middle column from above. The 1 slides in
// from the left and falls to the bottom, then the 2 slides in from the right. Nothing comes in
// there: the + is the drawn 6, since Rows shows every colour from 6 on that way.
const std::vector<FallCase> kFallCases = {
    {"pieces fall onto one another", {"1", ".", ".", "2", ".", "3"}, {".", ".", ".", "1", "2", "3"}},
    {"new ones come after them", {"1", ".", ".", "2", ".", "3"}, {"+", "+", "+", "1", "2", "3"}, true},
    {"nothing passes a fixed piece", {"1", ".", "B", "."}, {".", "1", "B", "."}},
    {"a piece slides into what nothing can fall into", {"1B2", "3.4"}, {".B2", "314"}},
    {"the sides take turns", {"1B2", "3.4", "5.6"}, {".B.", "324", "51+"}},
    {"nothing slides where something can fall", {".1.", "2..", "3.4"}, {"...", "2..", "314"}},
};

TEST(Gravity, FillsTheBoard) {
    for (const FallCase& fall : kFallCases) {
        for (bool simulation : {false, true}) {
            SCOPED_TRACE(fall.what + (simulation ? ", simulated" : ""));
            FallBoard board(fall.before, fall.refilled);
            board.Fall(simulation);
            EXPECT_EQ(board.Rows(), fall.after);
            EXPECT_FALSE(board.Queue().IsQueueBusy());
            for (const Ref<Element>& piece : board.location->grid->GetAllElements()) {
                // The picture has to agree with the grid, in a simulation as well, and no piece
                // may stay locked after its fall.
                EXPECT_EQ(Point::FromVector(piece->Place().LocalPosition()), piece->point);
                EXPECT_FALSE(piece->armor->isLocked);
            }
        }
    }
}

std::vector<int> TicksOf(const MoveWay& way) {
    std::vector<int> ticks;
    for (int i = 0; i < way.Count(); ++i) ticks.push_back(way[i].tick);
    return ticks;
}

TEST(Gravity, MovesGetFasterAndWaitForTheCellToBeFree) {
    FallBoard board({"1", ".", ".", ".", ".", "."});
    ETweener& piece = *board.At({0, 5})->tweener;
    FallWays free;
    free.AddStartMovePoint(piece, {0, 5});
    for (int y = 5; y > 0; --y) free.AddMove(piece, {0, y}, {0, y - 1});
    // The steps take 20, 18, 16, 14 and 12 ticks, two fewer each time, which adds up to 80.
    EXPECT_EQ(TicksOf(*free.Find(&piece)), (std::vector{0, 20, 38, 54, 68, 80}));

    // A new table, so that nothing noted for the first way can delay the second.
    board.location->model->gridTimeTable = std::make_shared<GridTimeTable>(Point{1, 6});
    // The piece could be in this cell at tick 20, as above, but the cell is not free before 30.
    // The way holds 30 instead, and the next gap is 20 again: after waiting, the piece has lost
    // its speed.
    board.location->model->gridTimeTable->UpdateTime({0, 4}, 30);
    FallWays waiting;
    waiting.AddStartMovePoint(piece, {0, 5});
    waiting.AddMove(piece, {0, 5}, {0, 4});
    waiting.AddMove(piece, {0, 4}, {0, 1}, {{0, 3}, {0, 2}});
    EXPECT_EQ(TicksOf(*waiting.Find(&piece)), (std::vector{0, 30, 50, 50, 62, 74}));
}

// In one column, also when a piece goes meanwhile.
TEST(Gravity, PiecesKeepTheirOrderAndTheirDistance) {
    FallBoard board({"1", "2", "3", ".", ".", "4", "5", "."}, true);
    board.Queue().Add(std::make_shared<GravityCommand>(), StepQueuePriority::Automatch);
    constexpr float kCloseTogether = 0.75f * Point::kCellSize;
    // The first frame runs whatever the queue says, then the loop goes on while it is busy.
    for (int i = 0; i < 600 && (i == 0 || board.Queue().IsQueueBusy()); ++i) {
        board.Frames(1);
        // By now the 5 belongs to the bottom cell, though it may still be on its way. It is the
        // one removed, so 1 to 4 and four new pieces fill the column.
        if (i == 15) board.At({0, 0})->armor->Hit(ElementType::AreaBomb, HitType::ForceKill);
        for (int y = 1; y < 8; ++y) {
            if (!board.At({0, y}) || !board.At({0, y - 1})) continue;
            float upper = board.At({0, y})->Place().LocalPosition().y;
            float lower = board.At({0, y - 1})->Place().LocalPosition().y;
            // Pairs whose lower piece is still above the top cell, row 7, are left out: new pieces
            // may be closer together before they come in.
            bool inside = lower < 7 * Point::kCellSize;
            if (inside) EXPECT_GT(upper - lower, kCloseTogether) << "row " << y << ", frame " << i;
        }
    }
    EXPECT_EQ(board.Rows(), (Board{"+", "+", "+", "+", "1", "2", "3", "4"}));
}

TEST(Gravity, ACellThatIsEmptiedMeanwhileWaits) {
    FallBoard board({"1", "2", "3"});
    board.At({0, 0})->armor->Hit(ElementType::AreaBomb, HitType::ForceKill);
    board.Queue().Add(std::make_shared<GravityCommand>(), StepQueuePriority::Automatch);
    board.Frames(6);
    // The 2 has already taken over the bottom cell, so the piece found here is the 1. The 2 is
    // removed next, and the 1 has to wait before it moves on.
    Element& upper = *board.At({0, 1});
    board.At({0, 0})->armor->Hit(ElementType::AreaBomb, HitType::ForceKill);
    float tick = GridTimeTable::TICK_DURATION * 0.32f;
    // Turns 50 ticks into frames at 60 a second and stops one frame short. The piece must not have
    // left its height yet; 60 frames later it has to be down.
    board.Frames(static_cast<int>(50 * tick * 60) - 1);
    EXPECT_GT(upper.Place().LocalPosition().y, 0.9f * Point::kCellSize);
    board.Frames(60);
    EXPECT_EQ(upper.point, (Point{0, 0}));
    EXPECT_LT(upper.Place().LocalPosition().y, 0.1f * Point::kCellSize);
}

}  // namespace
