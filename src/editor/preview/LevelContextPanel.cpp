/*
 * Turns a cell's place into anchors, as fractions of the board, so views keep their cells at any
 * board size.
 */
#include "editor/preview/LevelContextPanel.h"

#include "engine/scene/Transform.h"

Vec2 LevelContextPanel::CellPart() const {
    const GridConfigData& grid = LevelData().grid;
    return {1 / static_cast<float>(grid.sizeX), 1 / static_cast<float>(grid.sizeY)};
}

void LevelContextPanel::PlaceInCell(Transform& view, Point place) const {
    const Vec2 cell = CellPart();
    // Rows count from the top, anchors from the bottom: on a board of 4 by 5, place (1, 0) has its
    // corner at (0.25, 0.8).
    const Vec2 corner(static_cast<float>(place.x) * cell.x, 1 - static_cast<float>(place.y + 1) * cell.y);
    view.SetAnchors(corner, corner + cell);
}
