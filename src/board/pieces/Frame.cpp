/*
 * Keeps the outline of neighbouring frames joined. A frame that is added finds its edge view,
 * tells it the cell, and then refreshes the three by three block around itself, its own view
 * included, on its own layer.
 */
#include "board/pieces/Frame.h"

#include "board/grid/LocationGrid.h"
#include "board/pieces/Element.h"
#include "effects/field/CellWithOuterEdgesBase.h"
#include "rules/level/Location.h"

void Frame::OnAdd() {
    ElementContextBehaviour::OnAdd();
    edges_ = Get<CellWithOuterEdgesBase>();
    if (edges_) edges_->point = element->point;
    UpdateFrame();
}

void Frame::UpdateFrame() {
    const LocationGrid& grid = *Loc().grid;
    Point centre = element->point;
    for (int x = -1; x <= 1; ++x)
        for (int y = -1; y <= 1; ++y) {
            Point cell = (centre + Point{x, y}).ToLayer(centre.layer);
            if (!grid.IsOnField(cell) || !grid[cell] || !grid[cell]->frame) continue;
            if (const auto& view = grid[cell]->frame->edges_) view->Refresh();
        }
}
