/*
 * Checks which move the match core suggests to the player, either a swap or a tap on a bomb. Each
 * board is drawn so that the wanted move is known beforehand, and the hint is compared by rank,
 * type and highlighted cells. Later cases cover or lock pieces on a drawn board and ask again, to
 * see the hint move on or vanish.
 */
#include <gmock/gmock.h>

#include <optional>

#include "DrawnBoard.h"
#include "board/armour/BaseArmor.h"

using testing::UnorderedElementsAreArray;

TEST(Hint, ShowsTheBestSwap) {
    struct Case {
        const char* name;
        std::vector<std::string> rows;
        int rank;  // -1: no hint
        std::vector<Point> highlighted;
        HintType type = HintType::Simple;
    };
    // In "into the gap of a row" the 0 at (2, 1) swaps with the 1 below it and fills 0 0 0 in the
    // lower row; the highlighted cells are those of the finished match. In "a square beats a line
    // of three" the 3 at (4, 2) could also complete a row, but the square at the left ranks
    // higher.
    const std::vector<Case> cases = {
        {"nothing", {"0123", "2301"}, -1, {}},
        {"into the gap of a row", {"1302", "0015"}, 1, {{0, 0}, {1, 0}, {2, 0}}},
        {"a line of four", {"12032", "00101"}, 4, {{0, 0}, {1, 0}, {2, 0}, {3, 0}}},
        {"a square beats a line of three", {"002134", "013346", "104513"}, 3, {{0, 1}, {1, 1}, {0, 2}, {1, 2}}},
        {"a corner beats a line of four",
         {"30217612", "20346157", "01005525"},
         5,
         {{1, 0}, {2, 0}, {3, 0}, {1, 1}, {1, 2}}},
        {"two bombs beat a line of three", {"1302r", "0015a"}, 2, {{4, 0}, {4, 1}}, HintType::BombBomb},
        {"a colour bomb is the last thing", {"*12", "m34"}, 0, {{0, 1}, {1, 1}}, HintType::ColorSimple},
        {"two colour bombs", {"**", "mm"}, 2, {{0, 1}, {1, 1}}, HintType::BombBomb},
        {"holes don't swap", {"13#2", "0015"}, -1, {}},
    };
    for (const Case& one : cases) {
        DrawnBoard board(one.rows);
        auto hint = board.Core().FindSwipeHint();
        // Rank 0 is still a hint, so only -1 stands for none. The assertion comes first because
        // the fields below can't be read from an empty hint.
        ASSERT_EQ(hint.has_value(), one.rank >= 0) << one.name;
        if (!hint) continue;
        EXPECT_EQ(hint->GetRank(), one.rank) << one.name;
        EXPECT_EQ(hint->hintType, one.type) << one.name;
        EXPECT_THAT(hint->highlightPoints, UnorderedElementsAreArray(one.highlighted)) << one.name;
    }
}

TEST(Hint, NamesTheTwoPieces) {
    DrawnBoard board({"1302", "0015"});
    auto hint = board.Core().FindSwipeHint();
    ASSERT_TRUE(hint);
    // The correct element is the 0 that comes down into the row, the wrong one is the 1 that makes
    // way for it.
    EXPECT_EQ(hint->correctElement, board.At({2, 1}));
    EXPECT_EQ(hint->wrongElement, board.At({2, 0}));
}

TEST(Hint, LeavesOutWhatTakesNoPartInMatches) {
    // The dot leaves (1, 0) free for a form of colour 0. With a simple 0 there, the same swap
    // would give a hint.
    DrawnBoard form({"1302", "0.15"});
    form.Put(ElementType::Form, {1, 0}, 0);
    EXPECT_FALSE(form.Core().FindSwipeHint());

    DrawnBoard honey({"1302", "0015"});
    honey.Put(ElementType::HoneyBlocker, {1, 0, Layer::Blocker});
    EXPECT_FALSE(honey.Core().FindSwipeHint());
}

TEST(Hint, TapsABombThatCanGoOff) {
    // The area bomb at (2, 0) is named first, and the row bomb at (2, 1) once that is locked. The
    // colour bomb at (1, 1) is not offered for a tap, so with both locked nothing is left.
    DrawnBoard board({"0*r", "12a"});
    auto hint = board.Core().FindTapHint();
    ASSERT_TRUE(hint);
    EXPECT_THAT(hint->highlightPoints, testing::ElementsAre(Point{2, 0}));
    board.At({2, 0})->armor->isLocked = true;
    EXPECT_THAT(board.Core().FindTapHint()->highlightPoints, testing::ElementsAre(Point{2, 1}));
    board.At({2, 1})->armor->isLocked = true;
    EXPECT_FALSE(board.Core().FindTapHint());
}
