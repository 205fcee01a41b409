/*
 * Checks that a shuffle turns a board without a move into one that can be played, or leaves it as
 * it was. Places records where each piece stands before and after, and IsGridCorrectToStart judges
 * the boards at both ends.
 */
#include <gtest/gtest.h>

#include <map>

#include "DrawnBoard.h"
#include "board/pieces/Colorizer.h"
#include "foundation/utils/RandomUtil.h"

namespace {

// Where everything on the match layer stands.
std::map<const Element*, std::pair<int, int>> Places(DrawnBoard& board) {
    // The key is the piece itself, so two maps are equal only if every piece has kept its place,
    // not just its colour.
    std::map<const Element*, std::pair<int, int>> places;
    for (const Ref<Element>& piece : board.location->grid->GetAllElementsOnLayer(Layer::Match))
        places[piece.Get()] = {piece->point.x, piece->point.y};
    return places;
}

}  // namespace

TEST(Shuffle, MakesAMoveAndNoMatch) {
    // A fixed seed makes the arrangements repeat from run to run.
    RandomUtil::Seed(5);
    const std::vector<std::vector<std::string>> boards = {
        {"012345", "234501", "450123", "012345", "234501", "450123"},
        {"0m10", "3m45", "0123"},
        {"00m1", "m12m", "034m"},
    };
    for (const auto& rows : boards) {
        DrawnBoard board(rows);
        ASSERT_FALSE(board.Core().IsGridCorrectToStart());
        auto before = Places(board);
        EXPECT_TRUE(board.Core().Shuffle());
        EXPECT_TRUE(board.Core().IsGridCorrectToStart());
        auto after = Places(board);
        ASSERT_EQ(after.size(), before.size());
        // Only simple pieces may change places; the blockers drawn as 'm' must stay in their
        // cells.
        for (auto [piece, place] : before)
            if (piece->type != ElementType::Simple) EXPECT_EQ(after[piece], place);
    }
}

// The only move there can be completes two hearts that are held, which no plan looks for.
TEST(Shuffle, ALuckyArrangementCounts) {
    DrawnBoard board({"023", "001"});
    // The two locked zeros lie at (0, 0) and (1, 0). Four pieces are free, and only with the third
    // 0 at (2, 1) does a swap downwards complete the row.
    for (int x : {0, 1}) board.Put(ElementType::BlockerLock, {x, 0, Layer::Blocker});
    ASSERT_FALSE(board.Core().IsGridCorrectToStart());
    bool shuffled = false;
    // Such an arrangement comes by chance, so a few failures are allowed. The loop ends with the
    // first success, whose board is checked below.
    for (int i = 0; i < 20 && !shuffled; ++i) shuffled = board.Core().Shuffle();
    EXPECT_TRUE(shuffled);
    EXPECT_TRUE(board.Core().IsGridCorrectToStart());
}

TEST(Shuffle, FormsThatCannotReactAreNoHindrance) {
    DrawnBoard board({"0123..", "450123", "234501"});
    // The forms fill the two dots of the upper row; no other piece has their colour 6.
    for (int x : {4, 5}) board.Put(ElementType::Form, {x, 2}, 6);
    ASSERT_FALSE(board.Core().FindSwipeHint());
    EXPECT_TRUE(board.Core().Shuffle());
}

TEST(Shuffle, PutsEverythingBackWhenThereIsNoMove) {
    // No colour is there more than twice, so no order of the pieces can lead to a match.
    DrawnBoard board({"0123", "4501"});
    auto before = Places(board);
    EXPECT_FALSE(board.Core().Shuffle());
    EXPECT_EQ(Places(board), before);
}
