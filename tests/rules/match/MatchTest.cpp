/*
 * Checks how the match core divides a board into figures, and the helpers around it. The figure
 * shapes are compared as small pictures, and the matches found on drawn boards as short strings
 * with type, rotation, size and spawn point, so that a failed case can be read at once. The last
 * tests look at covers that stop a match, at the colours a new piece should avoid, and at whether
 * enough movable pieces remain.
 */
#include <fmt/format.h>
#include <gmock/gmock.h>

#include "DrawnBoard.h"
#include "engine/base/EnumNames.h"
#include "rules/match/GridMatchAnalizer.h"
#include "rules/match/MatchExtentions.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {

// Works for figures within three by three cells, with x and y from 0 to 2; y = 2 goes into the
// first string.
std::string Picture(const Figure& figure) {
    std::string rows[3] = {"...", "...", "..."};  // from the top
    for (Point cell : figure.cells) rows[2 - cell.y][static_cast<size_t>(cell.x)] = 'X';
    return rows[0] + " " + rows[1] + " " + rows[2];
}

// A rotation is a count of quarter turns, so 3 is written as 270. The size counts the cells really
// matched, which may be more than the figure has: six in a row come out as "Line5 90 of 6".
std::vector<std::string> Found(DrawnBoard& board, bool onlySimple = false) {
    std::vector<std::string> found;
    for (const MatchResult& match : board.Core().FindMatchesList(onlySimple))
        found.push_back(fmt::format("{} {} of {} at {},{}", EnumName(match.figureData.type),
                                    90 * static_cast<int>(match.figureData.rotation), match.points.size(),
                                    match.spawnPoint.x, match.spawnPoint.y));
    return found;
}

}  // namespace

TEST(Figures, TurnToTheLeft) {
    auto pictures = [](FigureType type) {
        std::vector<std::string> all;
        for (const Figure& figure : FiguresConfig::GetFiguresByType(type)) all.push_back(Picture(figure));
        return all;
    };
    // Each picture is the one before it turned a quarter to the left: the corner of the L goes
    // from the lower right to the upper right, the upper left and the lower left.
    EXPECT_THAT(pictures(FigureType::L5), ElementsAre("..X ..X XXX", "XXX ..X ..X", "XXX X.. X..", "X.. X.. XXX"));
    EXPECT_THAT(pictures(FigureType::T5), ElementsAre("X.. XXX X..", ".X. .X. XXX", "..X XXX ..X", "XXX .X. .X."));
    // A turned figure is moved back to the lower left corner, so a line has the same cells after
    // half a turn. Rotation 0 is a column and 90 a row, which the strings in the next test rely
    // on.
    EXPECT_THAT(pictures(FigureType::Line3), ElementsAre("X.. X.. X..", "... ... XXX", "X.. X.. X..", "... ... XXX"));
    EXPECT_EQ(FiguresConfig::ComplexFigures().size(), 20u);
    EXPECT_EQ(FiguresConfig::ComplexFigures().back().data.type, FigureType::Line4);
}

TEST(Match, DividesTheBoardIntoFigures) {
    struct Case {
        const char* name;
        std::vector<std::string> rows;
        std::vector<std::string> found;
    };
    // The order of the strings counts too. In "1200003" the zeros fill x = 2 to 5, and of the two
    // middle cells the left one, 3, is the spawn point. Neighbouring cells of the same colour may
    // join a figure, so two rows of three make a square of 6 and two rows of four a line of 8,
    // while two columns of four stay apart.
    const std::vector<Case> cases = {
        {"nothing", {"0101", "1010", "0011"}, {}},
        {"three in a row", {"12345", "20001"}, {"Line3 90 of 3 at 1,0"}},
        {"three in a column", {"01", "02", "01"}, {"Line3 0 of 3 at 0,0"}},
        {"two separate ones", {"0001", "2111"}, {"Line3 90 of 3 at 0,1", "Line3 90 of 3 at 1,0"}},
        {"four in a row: the left one of the middle", {"1200003"}, {"Line4 90 of 4 at 3,0"}},
        {"four in a column: the lower one of the middle", {"0", "0", "0", "0", "1"}, {"Line4 0 of 4 at 0,2"}},
        {"six in a row", {"1000000"}, {"Line5 90 of 6 at 3,0"}},
        {"an L", {"0123", "0231", "0001"}, {"L5 270 of 5 at 0,0"}},
        {"a T", {"0001", "1012", "2021"}, {"T5 270 of 5 at 1,2"}},
        {"a cross", {"1012", "0001", "2021"}, {"Cross 0 of 5 at 1,1"}},
        {"a full block", {"0001", "0002", "0001"}, {"Cross 0 of 9 at 0,0"}},
        {"a square", {"001", "002"}, {"Square 0 of 4 at 0,0"}},
        {"a square with a tail", {"0001", "0023"}, {"Square 0 of 5 at 0,0"}},
        {"two rows of three", {"0001", "0002"}, {"Square 0 of 6 at 0,0"}},
        {"two rows of four are one", {"0000", "0000"}, {"Line4 90 of 8 at 1,0"}},
        {"two columns of four are two", {"00", "00", "00", "00"}, {"Line4 0 of 4 at 0,1", "Line4 0 of 4 at 1,1"}},
        {"a hole parts a line", {"00#00"}, {}},
        {"other pieces have no colour", {"00m00", "rrr**"}, {}},
    };
    for (const Case& one : cases) {
        DrawnBoard board(one.rows);
        EXPECT_EQ(Found(board), one.found) << one.name;
        // With onlySimple set, just the presence of a match is compared, not its figure.
        EXPECT_EQ(Found(board, true).empty(), one.found.empty()) << one.name;
    }
}

TEST(Match, CoversAndFaucetsStopALine) {
    struct Case {
        const char* name;
        ElementType type;
        Point point;
        bool matches;
    };
    const std::vector<Case> cases = {
        {"honey", ElementType::HoneyBlocker, {1, 0, Layer::Blocker}, false},
        {"a lock", ElementType::BlockerLock, {1, 0, Layer::Blocker}, true},
        {"a faucet at the end", ElementType::Faucet, {2, 0, Layer::Back}, false},
        {"a faucet in the middle", ElementType::Faucet, {1, 0, Layer::Back}, true},
    };
    for (const Case& one : cases) {
        // The three zeros make one match when nothing is put on them, so a cover or faucet on any
        // of them decides the case. The faucet counts at (2, 0), the right end of the line, but
        // not at (1, 0).
        DrawnBoard board({"0001"});
        board.Put(one.type, one.point);
        EXPECT_EQ(!Found(board).empty(), one.matches) << one.name;
    }
}

TEST(Match, FirstColoursKeepMatchesAway) {
    DrawnBoard board({
        "5.1.6",
        "5.1.6",
        "33.44",
        "02.72",
        "22.77",
    });
    board.Put(ElementType::Form, {2, 1}, 6);
    // Around (2, 2) the pairs above, to the right and to the left give 1, 4 and 3. The 6 comes
    // last and from a single form, since one form beside the cell is enough.
    EXPECT_THAT(MatchExtentions::GetColorsNotMatch(*board.location->grid, {2, 2}), ElementsAre(1, 4, 3, 6));
    EXPECT_THAT(MatchExtentions::GetColorsNotMatch(*board.location->grid, {2, 0}), ElementsAre(7, 2, 6));
    // A form of the colour beside it would react at once; other forms don't.
    EXPECT_THAT(MatchExtentions::GetNeighbourNotFormColors(*board.location->grid, {2, 2}), ElementsAre(1, 4, 3));
}

TEST(Match, ThreePiecesThatCanMoveAreEnoughToGoOn) {
    // Colour 0 is there three times and the others at most twice. The zeros needn't be close to
    // each other, but the lock on (0, 1) leaves just two that can move.
    DrawnBoard board({"0112", "20m0"});
    EXPECT_TRUE(GridMatchAnalizer::HasElementsForMatch(*board.location->grid));
    board.Put(ElementType::BlockerLock, {0, 1, Layer::Blocker});
    EXPECT_FALSE(GridMatchAnalizer::HasElementsForMatch(*board.location->grid));
}
