#pragma once

#include <array>
#include <vector>

#include "board/turn/LocContextBehaviour.h"
#include "foundation/types/Point.h"

// The outline of a group of cells, drawn cell by cell: each shows those of its edges and corners that lie at the
// outside of the group. Kinds say which cells belong to it.
class CellWithOuterEdgesBase : public LocContextBehaviour {
public:
    static constexpr std::array<Point, 4> edgesDirs{{{-1, 0}, {0, 1}, {1, 0}, {0, -1}}};
    static constexpr std::array<Point, 4> cornerDirs{{{-1, 1}, {1, 1}, {1, -1}, {-1, -1}}};

    Point point;

    // The parts of the outline: one for each of edgesDirs, the others for each of cornerDirs. A template may do without
    // any of these lists.
    std::vector<Ref<SceneObject>> edges;
    std::vector<Ref<SceneObject>> horizontalEdges;  // between an edge and a corner
    std::vector<Ref<SceneObject>> verticalEdges;
    std::vector<Ref<SceneObject>> innerCorners;
    std::vector<Ref<SceneObject>> adidtionaInnerCorners;  // where two cells touch by their corners alone
    std::vector<Ref<SceneObject>> outerCorners;

    void Refresh();

protected:
    // Whether the cell there belongs to the group. Tests look at the board and change nothing.
    virtual bool Test(Point testPoint) = 0;

    // Whether a part shows. `test0` is the diagonal neighbour at that corner, `test1` the one above or below, `test2`
    // the one to the side.
    virtual bool MainEdgesCondition(Point testPoint) { return !Test(testPoint); }
    virtual bool InnerCornersCondition(bool test0, bool test1, bool test2) { return test1 && test2 && !test0; }
    virtual bool OuterCondition(bool test0, bool test1, bool test2) { return !test0 && !test1 && !test2; }
    virtual bool HorizontalEdgesCondition(bool test0, bool test1, bool /*test2*/) { return !test0 && !test1; }
    virtual bool VerticalEdgesCondition(bool test0, bool /*test1*/, bool test2) { return !test0 && !test2; }

    virtual void SetActiveElement(SceneObject& element, bool value) { element.SetActive(value); }

private:
    void Show(const std::vector<Ref<SceneObject>>& parts, size_t index, bool value);
};
