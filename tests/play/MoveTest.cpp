// What a move does: a small level, commands, the board afterwards.

#include <gtest/gtest.h>

#include <algorithm>

#include "app/App.h"
#include "board/grid/LocationGrid.h"
#include "board/pieces/Element.h"
#include "play/PlayedBoard.h"
#include "rules/level/Location.h"
#include "rules/match/MatchCore.h"

namespace {

// Rows are written from the top down, but commands count y from the bottom, so "swap 2 1 2 0"
// exchanges the lowest two cells of the third column. Digits are colours. In the first row # lets
// nothing in from above, which makes the result certain: gaps stay open and are read back as dots.
struct MoveCase {
    std::string what;
    DrawnLevel::Rows before;
    std::vector<std::string> commands;
    DrawnLevel::Rows after;
    // Only a swap that is taken back costs nothing.
    int movesSpent = 1;
};

// In the first case the swap brings the 0 at 2 1 down to 2 0, and the lowest row becomes 000521.
// The three zeros go, their columns fall by one cell, and 452 of the row above lands in front of
// 521. Bombs are letters: c clears a column, r a row, f flies, a clears an area, and * is the
// colour bomb.
const std::vector<MoveCase> kMoveCases = {
    {"a line of three goes",
     {"######",  //
      "234523", "452345", "234513", "450341", "002521"},
     {"swap 2 1 2 0"},
     {"......",  //
      "...523", "234345", "452513", "234341", "452521"}},
    {"a swap that brings nothing is taken back",
     {"######",  //
      "234523", "452345", "234513", "450341", "002521"},
     {"swap 0 3 1 3"},
     {"......",  //
      "234523", "452345", "234513", "450341", "002521"},
     0},
    {"four in a row make a bomb along the column, where the piece came to",
     {"######",  //
      "234523", "452345", "234513", "450341", "002021"},
     {"swap 2 1 2 0"},
     {"......",  //
      "..4.23", "232545", "454313", "232541", "45c321"}},
    {"four in a column make a bomb along the row",
     {"######",  //
      "234523", "052345", "204513", "052341", "034521"},
     {"swap 1 2 0 2"},
     {"......",  //
      "..4523", ".52345", "324513", "252341", "r34521"}},
    {"a square makes a flying bomb",
     {"######",  //
      "234523", "452345", "234513", "050341", "004521"},
     {"swap 2 1 1 1"},
     {"......",  //
      "..4523", ".32345", "254513", "435341", "2f4521"}},
    {"five around a corner make an area bomb",
     {"######",  //
      "234523", "450345", "002513", "450341", "230521"},
     {"swap 2 3 2 2"},
     {"......",  //
      "....23", "235345", "454513", "452341", "23a521"}},
    {"five in a row make a colour bomb",
     {"######",  //
      "234523", "452345", "234513", "450341", "002001"},
     {"swap 2 1 2 0"},
     {"......",  //
      "..4..3", "232525", "454343", "232511", "45*341"}},
    {"a bomb goes off that is swapped with a plain piece",
     {"######",  //
      "23452f", "452345", "234513", "452341", "r34521"},
     {"swap 0 0 0 1"},
     {"......",  //
      "......", "23452f", "452345", "234513", "434521"}},
    {"a double tap sets a bomb off, too",
     {"######",  //
      "23452f", "452345", "234513", "452341", "r34521"},
     {"doubletap 0 0"},
     {"......",  //
      "......", "23452f", "452345", "234513", "452341"}},
    {"what has been brought down is collected",
     {"######",  //
      "234523", "452345", "234513", "d50341", "002521"},
     {"swap 2 1 2 0"},
     {"......",  //
      "...523", ".34345", "252513", "434341", "252521"}},
    {"a spreading blocker takes the cell beside it, once before the first move and once after it",
     {"######",  //
      "234523", "452345", "234513", "BBB341", "s34B21"},
     {"swap 4 2 5 2"},
     {"......",  //
      "2345..", "45234.", "234532", "BBB343", "sssB25"}},
};

TEST(Move, LeavesTheBoard) {
    // One game serves all cases; each begins with a level of its own.
    PlayedBoard robot;
    for (const MoveCase& move : kMoveCases) {
        SCOPED_TRACE(move.what);
        robot.Start(move.before);
        for (const std::string& command : move.commands) robot.Do(command);
        // Pieces are still falling after the last command, and a board read now could be half way.
        robot.Do("settle");
        EXPECT_EQ(robot.Board(), move.after);
        EXPECT_EQ(robot.Do("state")["level"]["spent"], move.movesSpent);
    }
}

TEST(Move, IsMadePossibleByAShuffleWhenThereIsNone) {
    // No swap on this board makes a line of three, so the game has to shuffle it at the start.
    const DrawnLevel::Rows rows = {"234523", "452345", "234523", "452345", "234523"};
    PlayedBoard robot;
    robot.Start(rows);
    EXPECT_TRUE(App::Location()->core->IsGridCorrectToStart());
    // Joins the rows and sorts the characters, so that only the kinds and their numbers count:
    // {"23", "45"} and {"52", "43"} both give "2345". A shuffle may move pieces but not exchange
    // them for others.
    auto pieces = [](const DrawnLevel::Rows& board) {
        std::string all;
        for (const std::string& row : board) all += row;
        std::ranges::sort(all);
        return all;
    };
    EXPECT_EQ(pieces(robot.Board()), pieces(rows));
    for (const Ref<Element>& piece : App::Location()->grid->GetAllElementsOnLayer(Layer::Match)) {
        // The board knows the new cells at once; what is drawn must have got there too, at full
        // size and not left in the middle of the shuffle's animation.
        EXPECT_EQ(Point::FromVector(piece->Place().LocalPosition()), piece->point);
        EXPECT_EQ(piece->Place().LocalScale(), Vec3(1, 1, 1));
    }
}

}  // namespace
