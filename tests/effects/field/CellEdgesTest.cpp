/*
 * Checks which parts of an outline are switched on around the field, an infected area and a hint.
 * All three are drawn by cells with the same sets of edges, flat pieces and corners, so one helper
 * can list the visible parts by name. The tests build a level, let it refresh where that is
 * needed, and compare the names. The last row of a board is y = 0.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "effects/field/BackCellsGrid.h"
#include "effects/field/BackgroundInfectionEdges.h"
#include "effects/field/HintCellView.h"
#include "engine/draw/Sprite.h"
#include "foundation/pools/PoolsCache.h"
#include "rules/BuiltLevel.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {

// The names of the parts of an outline that show.
std::vector<std::string> Shown(const CellWithOuterEdgesBase& cell) {
    // The order of the sets here is the order in which ElementsAre expects the names: edges,
    // horizontal, vertical, inner corners, bridges, outer corners.
    std::vector<std::string> names;
    for (const auto* parts : {&cell.edges, &cell.horizontalEdges, &cell.verticalEdges, &cell.innerCorners,
                              &cell.adidtionaInnerCorners, &cell.outerCorners})
        for (const Ref<SceneObject>& part : *parts)
            if (part->ActiveSelf()) names.push_back(part->Name());
    return names;
}

CellBackCellView& Tile(Point point) {
    for (const auto& tile : BuiltLevel::Level().view->backCellsGrid->Cells())
        if (tile->point == point) return *tile;
    // A wrong point ends the test with a message instead of passing on some other tile.
    throw std::logic_error("no tile at " + point.ToString());
}

}  // namespace

TEST(CellEdges, TheFieldsFrameFollowsItsOutline) {
    BuiltLevel level({"#0###",  //
                      "01201",  //
                      "12012",  //
                      "20120"});
    level.Build();
    level.Frames(2);
    EXPECT_THAT(Shown(Tile({2, 1})), IsEmpty()) << "in the middle";
    // The cell above, {1, 3}, exists, but those to its left and right don't, so the frame turns
    // inwards at both upper corners.
    EXPECT_THAT(Shown(Tile({1, 2})), ElementsAre("UpperLeftInner", "UpperRightInner"));
    EXPECT_THAT(Shown(Tile({2, 0})), ElementsAre("Bottom", "LowerRightHorizontal", "LowerLeftHorizontal"));
    // A corner of the field: two open sides that meet in an outer corner, with straight ends where
    // the frame runs on to the neighbours.
    EXPECT_THAT(Shown(Tile({0, 0})), ElementsAre("Left", "Bottom", "LowerRightHorizontal", "LowerLeftHorizontal",
                                                 "UpperLeftVertical", "LowerLeftVertical", "LowerLeftOuter"));
}

TEST(CellEdges, CellsThatTouchAtACornerAreJoined) {
    BuiltLevel level({"0#", "#1"});
    level.Build();
    level.Frames(2);
    // {0, 1} and {1, 0} share no side, just a corner, and each draws its half of the bridge. Other
    // parts show as well, so the name is merely looked for.
    EXPECT_THAT(Shown(Tile({0, 1})), testing::Contains("LowerRightBridge"));
    EXPECT_THAT(Shown(Tile({1, 0})), testing::Contains("UpperLeftBridge"));
}

TEST(CellEdges, InfectionAppearsSlowlyAndGrowsTogether) {
    BuiltLevel level({"012"});
    for (int x : {0, 1}) level.Put(ElementType::BackgroundInfection, {x, 0, Layer::Back});
    level.Build();
    auto* outline = level.At({0, 0, Layer::Back})->Get<BackgroundInfectionEdges>();
    // Edges count clockwise from the left, so 2 is the right one. It lies between two infected
    // cells and must stay hidden, while 0 on the left is open and fades in.
    EXPECT_FALSE(outline->edges[2]->ActiveSelf()) << "towards the other infected cell";
    const Sprite& left = *outline->edges[0]->Get<Sprite>();
    level.Frames(1);
    EXPECT_LT(left.Alpha(), 0.2f);
    level.Frames(60);
    EXPECT_EQ(left.Alpha(), 1);
}

TEST(CellEdges, AHintIsOutlinedCellByCell) {
    BuiltLevel level({"012", "120"});
    level.Build();
    auto* cell = level.Level().view->elementsPool->GetObject<HintCellView>("Prefabs/Elements/CellHint");
    // The first argument is the cell to draw, the second the whole hint. {0, 0} belongs to it, so
    // no part appears on the left side.
    cell->Show({1, 0}, {{0, 0}, {1, 0}});
    EXPECT_EQ(cell->Place().LocalPosition(), Point(1, 0).ToVector());
    EXPECT_THAT(Shown(*cell), ElementsAre("Top", "Right", "Bottom", "UpperLeftHorizontal", "UpperRightHorizontal",
                                          "LowerRightHorizontal", "LowerLeftHorizontal", "UpperRightVertical",
                                          "LowerRightVertical", "UpperRightOuter", "LowerRightOuter"));
    cell->Hide();
    EXPECT_THAT(Shown(*cell), IsEmpty());
}
