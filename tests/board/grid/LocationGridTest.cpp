/*
 * Checks the grid that holds the pieces by column, row and layer, together with the table of
 * reserved ticks per cell. The first test follows one piece through several calls of Set and
 * watches its point, its behaviours, the change event and the log. The others cover bounds, the
 * order of listings and the stability check. Order matters to callers: the full listing goes by
 * column, row and layer.
 */
#include "board/grid/LocationGrid.h"

#include <gmock/gmock.h>

#include "board/config/HeardLog.h"
#include "board/grid/GridTimeTable.h"
#include "board/pieces/ElementContextBehaviour.h"
#include "engine/base/Error.h"
#include "engine/scene/Clock.h"
#include "rules/BuiltLevel.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {

// Counts the position notices that a piece passes on to its behaviours, to tell a change of cell
// from a change of layer.
class MoveCounter : public ElementContextBehaviour {
public:
    void OnPositionChange() override { ++moves; }
    int moves = 0;
};

}  // namespace

TEST(LocationGrid, KeepsThePointsOfItsPieces) {
    BuiltLevel level({"01", ".."});
    level.Build();
    LocationGrid& grid = *level.Level().grid;
    Element& piece = *level.At({0, 1});
    auto& counter = piece.Object().Add<MoveCounter>();
    std::vector<std::string> changes;
    grid.OnCellChanged.Add(&piece, [&](Point point) { changes.push_back(point.ToString()); });

    // Emptying the cell first keeps the piece from standing in two cells; its own point stays at
    // the old cell until the next Set.
    grid.Set({0, 1}, nullptr);
    EXPECT_EQ(piece.point, (Point{0, 1})) << "until it has another place";
    grid.Set({1, 0}, piece);
    EXPECT_EQ(piece.point, (Point{1, 0}));
    EXPECT_EQ(counter.moves, 1);
    grid.Set({1, 0, Layer::Fore}, piece);
    EXPECT_EQ(piece.point.layer, Layer::Fore);
    EXPECT_EQ(counter.moves, 1) << "still the same cell";

    HeardLog log;
    Element& other = *level.At({1, 1});
    // Writing over another piece is logged as an error but still carried out, and the event is
    // raised as usual.
    grid.Set({1, 0, Layer::Fore}, other);
    EXPECT_THAT(log.lines, ElementsAre("Setting value to not null cell error. Point: Point(1, 0, Fore)"));
    EXPECT_EQ(level.At({1, 0, Layer::Fore}), &other);
    // The event names just the cell being written. Moving the piece from Match to Fore raises
    // nothing for the Match cell it came from.
    EXPECT_THAT(changes,
                ElementsAre("Point(0, 1, Match)", "Point(1, 0, Match)", "Point(1, 0, Fore)", "Point(1, 0, Fore)"));
}

TEST(LocationGrid, RefusesPointsOffTheBoard) {
    LocationGrid grid(3, 2);
    // The first two points lie one step past the edge of a grid 3 wide and 2 high, and the last
    // has a layer out of range. Asking is harmless, but reading or writing throws, even when
    // writing null.
    for (Point outside : {Point{3, 0}, Point{0, 2}, Point{-1, 0}, Point{0, 0, static_cast<Layer>(6)}}) {
        EXPECT_FALSE(grid.Exist(outside));
        EXPECT_FALSE(grid.Contains(outside));
        EXPECT_THROW(grid[outside], Error);
        EXPECT_THROW(grid.Set(outside, nullptr), Error);
    }
    EXPECT_TRUE(grid.Exist({2, 1, Layer::Blocker}));
}

TEST(LocationGrid, ListsPiecesInItsOwnOrderAndCellsAlongTheFall) {
    BuiltLevel level({"0p", "12", "#3"});
    level.Put(ElementType::Jelly, {1, 1, Layer::Back});
    level.Build();
    const LocationGrid& grid = *level.Level().grid;
    std::vector<std::string> pieces;
    for (const Ref<Element>& piece : grid.GetAllElements()) pieces.push_back(piece->point.ToString());
    EXPECT_THAT(pieces,
                ElementsAre("Point(0, 0, Fore)", "Point(0, 1, Match)", "Point(0, 2, Match)", "Point(1, 0, Match)",
                            "Point(1, 1, Back)", "Point(1, 1, Match)", "Point(1, 2, Fore)"));
    std::vector<std::string> cells;
    for (Point cell : grid.GetEnumerable(Layer::Back)) cells.push_back(cell.ToString());
    // The impassable and the passable cell are left out, although the listing of pieces above has
    // both in the Fore layer.
    EXPECT_THAT(cells, ElementsAre("Point(0, 1, Back)", "Point(0, 2, Back)", "Point(1, 0, Back)", "Point(1, 1, Back)"));
    std::vector<Point> beside;
    // Asked from the Back layer, it still finds the neighbours lying in Match; the passable cell
    // above adds nothing.
    for (const Ref<Element>& piece : grid.GetNeighbours({1, 1, Layer::Back})) beside.push_back(piece->point);
    EXPECT_THAT(beside, ElementsAre(Point{1, 0}, Point{0, 1}));
}

TEST(LocationGrid, IsStableWhenNoFormTouchesItsColour) {
    for (int color : {1, 2}) {
        BuiltLevel level({"02", "10"});
        // The form at (0, 1) touches the 2 on its right and the 1 below it; the 0 lies across the
        // corner. Colours 1 and 2 therefore leave a move open, and 0 doesn't.
        level.Put(ElementType::Form, {0, 1}).color = static_cast<uint8_t>(color);
        level.Build();
        EXPECT_EQ(level.Level().grid->IsStable(), false) << color;
    }
    BuiltLevel level({"02", "10"});
    level.Put(ElementType::Form, {0, 1}).color = 0;
    level.Build();
    EXPECT_TRUE(level.Level().grid->IsStable()) << "corners don't touch";
}

TEST(GridTimeTable, CountsTicksFromItsBeginningAndOnlyRaisesReservations) {
    World world;
    world.Frames(3);
    GridTimeTable table({2, 2});
    EXPECT_EQ(table.GetCurrentTick(), 0);
    world.Frames(60);
    EXPECT_EQ(table.GetCurrentTick(), 173);
    // Now is tick 173, so this reserves up to 173 + 50 = 223. The plain tick 20 that follows is
    // lower and must not pull it back.
    table.UpdateTimeFromNow({1, 1}, 50);
    table.UpdateTime({1, 1}, 20);
    // The extra parentheses keep the macro from splitting its arguments at the comma inside the
    // braces.
    EXPECT_EQ((table[{1, 1}]), 223);
}
