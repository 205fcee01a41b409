#include "rules/match/InfectingExtentions.h"

#include "board/grid/LocationGrid.h"
#include "board/pieces/Element.h"

bool InfectingExtentions::HasInfector(const LocationGrid& grid, Point point) {
    Point back = point.ToLayer(Layer::Back);
    return grid.Contains(back) && grid[back]->infector;
}
