/*
 * Tests the rules of the outline without a level. A small cell class answers from a plain list
 * whether a point belongs to the group, and gets its six sets of parts as named child objects.
 * Refresh decides which of them show, and the tests compare their names.
 */
#include <gmock/gmock.h>

#include <algorithm>

#include "effects/field/CellWithOuterEdgesBase.h"
#include "engine/scene/World.h"

namespace {

// One of the cells that the test draws around it.
class DrawnGroupCell : public CellWithOuterEdgesBase {
public:
    std::vector<Point> group;

    void MakeParts() {
        auto make = [this](const char* name) {
            std::vector<Ref<SceneObject>> parts;
            // Each part becomes a child of the cell in the order of creation, and Shown walks the
            // children, so expected names follow the order of the calls below.
            for (int i = 0; i < 4; ++i) parts.emplace_back(SceneObject::Create(name + std::to_string(i), &Object()));
            return parts;
        };
        edges = make("edge");
        horizontalEdges = make("flat");
        verticalEdges = make("upright");
        innerCorners = make("inner");
        adidtionaInnerCorners = make("bridge");
        outerCorners = make("outer");
    }
    std::string Shown() const {
        std::string shown;
        for (const SceneObject* part : Object().Children())
            if (part->Active()) shown += (shown.empty() ? "" : " ") + part->Name();
        return shown;
    }

protected:
    bool Test(Point cell) override { return std::ranges::find(group, cell) != group.end(); }
};

}  // namespace

// Edges count from the left, corners from the upper left, both clockwise.
TEST(CellOutline, ShowsWhatLiesAtTheOutsideOfTheGroup) {
    struct Case {
        std::vector<std::string> around;  // the cell's neighbours, the upper row first
        std::string shown;
    };
    // In the fifth case the left neighbour is in the group and the one above isn't, so the upper
    // edge runs on to the left as flat0. At the upper right a cell touches by its corner, which
    // gives bridge1 in place of outer1.
    const std::vector<Case> cases = {
        {{"   ", " x ", "   "},
         "edge0 edge1 edge2 edge3 flat0 flat1 flat2 flat3 upright0 upright1 upright2 upright3 outer0 outer1 outer2 "
         "outer3"},
        {{"xxx", "xxx", "xxx"}, ""},
        {{" xx", "xxx", "xxx"}, "inner0"},
        {{"   ", " xx", "   "}, "edge0 edge1 edge3 flat0 flat1 flat2 flat3 upright0 upright3 outer0 outer3"},
        {{"  x", "xx ", "xx "}, "edge1 edge2 flat0 upright2 bridge1"},
        {{"xx ", "xxx", "xxx"}, "inner1"},
    };
    for (const Case& one : cases) {
        World world;
        auto& cell = SceneObject::Create().Add<DrawnGroupCell>();
        cell.point = {4, 4};
        cell.MakeParts();
        // Maps the picture onto the 3 by 3 cells around {4, 4}. Row 0 is y = 5, so an x at the end
        // of the first row is {5, 5}, the upper right neighbour.
        for (int row = 0; row < 3; ++row)
            for (int x = 0; x < 3; ++x)
                if (one.around[static_cast<size_t>(row)][static_cast<size_t>(x)] == 'x')
                    cell.group.push_back({3 + x, 5 - row});
        cell.Refresh();
        EXPECT_EQ(cell.Shown(), one.shown);
    }
}

TEST(CellOutline, LeavesIncompletePartsAlone) {
    World world;
    auto& cell = SceneObject::Create().Add<DrawnGroupCell>();
    cell.MakeParts();
    // All eight neighbours are in the group, so every complete set gets hidden. The set of edges
    // is one short and is skipped as a whole: its parts stay as they were created, including
    // edge3, which is still a child of the cell.
    cell.group = {{-1, 0}, {0, 1}, {1, 0}, {0, -1}, {1, 1}, {1, -1}, {-1, 1}, {-1, -1}};
    cell.edges.pop_back();
    cell.Refresh();
    EXPECT_EQ(cell.Shown(), "edge0 edge1 edge2 edge3");
}
