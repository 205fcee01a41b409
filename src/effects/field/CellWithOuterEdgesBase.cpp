/*
 * Works out which outline parts of one cell show, from its eight neighbours. Refresh asks Test
 * about the neighbours, puts the answers through the virtual conditions and switches each part
 * through SetActiveElement. It must be called again whenever the group or the point changes, as
 * nothing here watches them.
 */
#include "effects/field/CellWithOuterEdgesBase.h"

#include "engine/scene/ComponentType.h"

COMPONENT(CellWithOuterEdgesBase, Component)
    .Field("edges", &CellWithOuterEdgesBase::edges)
    .Field("horizontalEdges", &CellWithOuterEdgesBase::horizontalEdges)
    .Field("verticalEdges", &CellWithOuterEdgesBase::verticalEdges)
    .Field("innerCorners", &CellWithOuterEdgesBase::innerCorners)
    .Field("adidtionaInnerCorners", &CellWithOuterEdgesBase::adidtionaInnerCorners)
    .Field("outerCorners", &CellWithOuterEdgesBase::outerCorners);

void CellWithOuterEdgesBase::Show(const std::vector<Ref<SceneObject>>& parts, size_t index, bool value) {
    // A list with fewer than four parts counts as left out: three parts would all stay as they
    // are.
    if (parts.size() >= edgesDirs.size()) SetActiveElement(*parts[index], value);
}

void CellWithOuterEdgesBase::Refresh() {
    for (size_t i = 0; i < cornerDirs.size(); ++i) {
        Point corner = cornerDirs[i];
        // For the corner {1, 1} these are the cells at {1, 1}, {0, 1} and {1, 0} from this one. If
        // none belongs to the group, the default conditions show the outer corner and both edge
        // pieces; if only the last two belong, just the inner corner.
        bool test0 = Test(point + corner);
        bool test1 = Test(point + Point{0, corner.y});
        bool test2 = Test(point + Point{corner.x, 0});
        Show(outerCorners, i, OuterCondition(test0, test1, test2));
        Show(innerCorners, i, InnerCornersCondition(test0, test1, test2));
        Show(adidtionaInnerCorners, i, test0 && !test1 && !test2);
        Show(horizontalEdges, i, HorizontalEdgesCondition(test0, test1, test2));
        Show(verticalEdges, i, VerticalEdgesCondition(test0, test1, test2));
    }
    for (size_t i = 0; i < edgesDirs.size(); ++i) Show(edges, i, MainEdgesCondition(point + edgesDirs[i]));
}
