/*
 * Places the piece over a cell and answers from the list of bright cells whether a cell is among
 * them.
 */
#include "screens/tips/TipShadCornerContainer.h"

#include <algorithm>
#include <utility>

#include "engine/scene/ComponentType.h"

COMPONENT(TipShadCornerContainer, CellWithOuterEdgesBase);

void TipShadCornerContainer::SetRect(const Rect& rect) const {
    Place().SetLocalPosition({rect.x, rect.y, 0});
    SetWidthHeight({rect.width, rect.height});
}

void TipShadCornerContainer::Show(Point cell, std::vector<Point> cells) {
    // The cell and the list are set before Refresh, so that it works with the new ones.
    point = cell;
    otherCells = std::move(cells);
    Refresh();
}

bool TipShadCornerContainer::Test(Point testPoint) {
    return std::ranges::find(otherCells, testPoint) != otherCells.end();
}
