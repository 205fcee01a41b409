/*
 * Checks how a board is split into paths along which pieces fall, and what can be asked of those
 * paths. Small boards are drawn as text, turned into a level configuration and passed to the
 * navigation, whose components are written back as short strings for comparison. A path runs from
 * the cell where pieces come to rest up to its spawn point, against the fall. The last test uses a
 * built level instead, since its answers depend on the pieces lying in the cells.
 */
#include <fmt/format.h>
#include <gmock/gmock.h>

#include "board/config/LevelConfigData.h"
#include "board/grid/NavigationExtensions.h"
#include "rules/BuiltLevel.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {

// The upper row first: '.' is a cell, 'p' a passable, '#' an impassable one, 'F' a faucet; an arrow is a cell with its
// own gravity.
LevelConfigData DrawnLevel(const std::vector<std::string>& rows) {
    LevelConfigData level;
    level.grid.SetSize(static_cast<int>(rows[0].size()), static_cast<int>(rows.size()));
    for (int row = 0; row < level.grid.sizeY; ++row)
        for (int x = 0; x < level.grid.sizeX; ++x) {
            char drawn = rows[static_cast<size_t>(row)][static_cast<size_t>(x)];
            // Rows of the configuration count from the top, while points count from the bottom: on
            // a board three rows high, row 0 holds the cells with y = 2.
            CellConfigData& cell = *level.grid.Cell(x, row);
            if (drawn == 'p') cell.type = CellType::Passable;
            if (drawn == '#') cell.type = CellType::Impassable;
            if (drawn == 'F') cell.type = CellType::Faucet;
            // The position in this string is cast to GravityDirection below, so its order has to
            // match the enum: '<' is at 2, which must be the value for left.
            size_t gravity = std::string_view("v^<>").find(drawn);
            if (gravity == std::string_view::npos) continue;
            auto& marker = cell.layers[Layer::Gravity] = std::make_shared<LayerConfigData>();
            marker->element = ElementType::Gravitation;
            marker->gravity = static_cast<GravityDirection>(gravity);
        }
    return level;
}

std::string Cell(Point point) { return fmt::format("{}{}", point.x, point.y); }

// "00(01) 02 +03": column 0 from the bottom, with a passable cell in it, fed from above.
std::string Written(const GridNavigationComponent& path) {
    std::string text;
    for (size_t i = 0; i < path.points.size(); ++i) {
        text += (i > 0 ? " " : "") + Cell(path.points[i]);
        for (Point passable : path.passablePoints[i]) text += "(" + Cell(passable) + ")";
    }
    return path.spawnPoint ? text + " +" + Cell(*path.spawnPoint) : text;
}

}  // namespace

TEST(FallPaths, EveryCellIsOnThePathThatItDrainsInto) {
    struct Case {
        std::vector<std::string> rows;
        std::vector<std::string> paths;
    };
    // In the second board 01 falls to the right, so 11 gathers both 01 and 12, while 00 is left
    // alone without a spawn point. With gravity upwards the feed comes from below the board, at
    // (0, -1). A faucet is itself the spawn point and no cell of the path. The last board is a
    // ring with no lowest cell: the path begins at 00 and is fed at (-1, 1), against the gravity
    // of 01.
    const std::vector<Case> cases = {
        {{"..", "..", ".."}, {"00 01 02 +03", "10 11 12 +13"}},
        {{"...", ">..", "..."}, {"10 11 01 02 12 +13", "00", "20 21 22 +23"}},
        {{"^.", "^."}, {"01 00 +0-1", "10 11 +12"}},
        {{".#", "#."}, {"01 +02", "10"}},
        {{"F", ".", "."}, {"00 01 +02"}},
        {{".", "p", "p", "."}, {"00(02)(01) 03 +04"}},
        {{"p", ".", "."}, {"00 01(02) +03"}},
        {{">v", "^<"}, {"00 10 11 01 +-11"}},
    };
    for (const Case& one : cases) {
        std::vector<std::string> paths;
        GridNavigation navigation = NavigationExtensions::GetGridNavigation(DrawnLevel(one.rows));
        for (const GridNavigationComponent& path : navigation.Components()) paths.push_back(Written(path));
        EXPECT_EQ(paths, one.paths) << one.rows[0];
    }
}

TEST(FallPaths, KnowTheWaysOfTheirPieces) {
    GridNavigation navigation = NavigationExtensions::GetGridNavigation(DrawnLevel({"...", ">p.", "..."}));
    const GridNavigationComponent& path = navigation.Components()[0];
    EXPECT_EQ(Written(path), "10(11) 01 02 12 +13");
    // The argument is an index into the path's points: 1 is the cell 01, and the way to it starts
    // with the spawn point outside the board.
    EXPECT_THAT(path.GetPointsFromSpawnTo(1), ElementsAre(Point{1, 3}, Point{1, 2}, Point{0, 2}, Point{0, 1}));
    EXPECT_THAT(path.GetAllPoints(), ElementsAre(Point{1, 0}, Point{1, 1}, Point{0, 1}, Point{0, 2}, Point{1, 2}));
    EXPECT_THAT(navigation.Components()[1].GetPointsFromSpawnTo(0), IsEmpty());
    EXPECT_EQ(navigation.FindPreviousPoint({1, 0}), (Point{0, 1}));
    EXPECT_EQ(navigation.FindPreviousPoint({1, 2}), (Point{1, 3}));
    // A cell that nothing feeds answers with itself, so callers can't expect a different point.
    EXPECT_EQ(navigation.FindPreviousPoint({0, 0}), (Point{0, 0}));
    EXPECT_EQ(navigation.FindPreviousPoint({1, 1}), (Point{1, 1})) << "nothing rests in a passable cell";
}

TEST(FallPaths, ACellIsCutOffBelowWhatCannotFall) {
    BuiltLevel level({"000", "0.0", "..."});
    level.Put(ElementType::SimpleBlocker, {2, 1});
    level.Build();
    const GridNavigation& navigation = *level.Level().gridNavigation;
    struct Case {
        Point cell;
        bool includingEmpty;
        bool cutOff;
    };
    // Column 0 has a piece right above its empty bottom cell, column 1 has one only two cells
    // above, and column 2 has the blocker in between. The flag therefore decides just for column
    // 1: without it, the empty cell 11 is enough to cut off 10.
    for (const Case& one : {Case{{0, 2}, true, true}, Case{{0, 0}, true, false}, Case{{0, 0}, false, false},
                            Case{{1, 0}, true, false}, Case{{1, 0}, false, true}, Case{{2, 0}, true, true}})
        EXPECT_EQ(navigation.IsTopOrBlockedInComponent(one.cell, one.includingEmpty), one.cutOff)
            << one.cell.ToString() << one.includingEmpty;
}
