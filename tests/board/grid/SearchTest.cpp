/*
 * Checks the searches over a board and the chained test of a single cell, both on the same small
 * level. The level mixes plain pieces with a blocker, a jelly, a lock, a decoration and an
 * impassable cell, so that each search has something to leave out. Results are compared as written
 * points, which fixes their order as well.
 */
#include <gmock/gmock.h>

#include "board/grid/GridCellTest.h"
#include "board/grid/SearchExtentions.h"
#include "board/pieces/Simple.h"
#include "rules/BuiltLevel.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {

template <class T>
std::vector<std::string> Places(const std::vector<Ref<T>>& pieces) {
    std::vector<std::string> places;
    for (const Ref<T>& piece : pieces) places.push_back(piece->point.ToString());
    return places;
}

// A column of two pieces around a blocker, and one that falls to the left and then down.
struct SearchedLevel : BuiltLevel {
    SearchedLevel() : BuiltLevel({"12", "01", "1#"}) {
        Put(ElementType::SimpleBlocker, {0, 1});
        Put(ElementType::Jelly, {0, 2, Layer::Back});
        Put(ElementType::BlockerLock, {0, 0, Layer::Blocker});
        // This changes the configuration of the cell, so it has to come before Build, which makes
        // the pieces from it.
        Cell({1, 2}).GetLayerData(Layer::Match)->frontDecor = ElementType::Bubble;
        Build();
    }
};

}  // namespace

TEST(SearchExtentions, FindsPiecesAlongTheFall) {
    SearchedLevel level;
    const LocationGrid& grid = *level.Level().grid;

    // Layers come before columns here: the jelly in Back is listed ahead of the pieces in Match,
    // even of the one in the lowest cell.
    EXPECT_THAT(Places(SearchExtentions::FindElements(grid, {ElementType::Simple, ElementType::Jelly})),
                ElementsAre("Point(0, 2, Back)", "Point(0, 0, Match)", "Point(0, 2, Match)", "Point(1, 1, Match)",
                            "Point(1, 2, Match)"));
    EXPECT_THAT(Places(SearchExtentions::FindElements(grid, ElementType::Jelly, Layer::Match)), IsEmpty());
    EXPECT_THAT(Places(SearchExtentions::FindAssembliesOfType<Simple>(grid, false)).size(), 4u);
    EXPECT_THAT(Places(SearchExtentions::FindElementsOfColor(grid, 1)),
                ElementsAre("Point(0, 0, Match)", "Point(0, 2, Match)", "Point(1, 1, Match)"));
    EXPECT_THAT(Places(SearchExtentions::FindDecorations(grid)), ElementsAre("Point(1, 2, Match)"));
    // Five of the six cells count, as the impassable one doesn't, and the lock at (0, 0) fills one
    // of them.
    EXPECT_THAT(SearchExtentions::FindEmptyCells(grid, Layer::Blocker).size(), 4u);
    EXPECT_THAT(Places(SearchExtentions::FindColorfullElements(grid, true)).size(), 4u);
    EXPECT_THAT(Places(SearchExtentions::FindColorfullElements(grid, false)).size(), 3u) << "one is locked";
}

TEST(GridCellTest, LooksAtNothingAfterTheFirstNo) {
    SearchedLevel level;
    // The order of the links matters: once one has failed, the later ones no longer look at the
    // cell. Points off the board, such as (2, 0) and (0, -1), thus give false instead of an error.
    auto freePiece = [](Point cell) { return GridCellTest(cell).NotNull().NotLocked().Visible().Colorfull().Test(); };
    struct Case {
        Point cell;
        bool passes;
    };
    // (0, 1) holds the blocker, which has no colour, (0, 0) is locked and (1, 0) is impassable.
    for (const Case& one : {Case{{0, 2}, true}, Case{{0, 1}, false}, Case{{0, 0}, false}, Case{{1, 0}, false},
                            Case{{2, 0}, false}, Case{{0, -1}, false}})
        EXPECT_EQ(freePiece(one.cell), one.passes) << one.cell.ToString();
    EXPECT_FALSE(GridCellTest({1, 0}).Visible().Test());
    EXPECT_TRUE(GridCellTest({1, 1}).Visible().Test());
    EXPECT_FALSE(GridCellTest({0, 2}).NotTypeOf<Simple>().Test());
}
