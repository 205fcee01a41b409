/*
 * Judges whether a shuffle could bring a match about, by counting the movable pieces of each
 * colour.
 */
#include "rules/match/GridMatchAnalizer.h"

#include <algorithm>
#include <array>

#include "board/grid/LocationGrid.h"
#include "board/grid/TestExtentions.h"
#include "board/pieces/Colorizer.h"
#include "board/pieces/Element.h"

bool GridMatchAnalizer::HasElementsForMatch(const LocationGrid& grid) {
    std::array<int, 7> counts{};
    for (Point p : grid.GetEnumerable(Layer::Match)) {
        if (!IsValidForShuffle(grid, p) || !grid[p]->colorizer) continue;
        auto color = static_cast<size_t>(grid[p]->colorizer->Color());
        // Colours beyond 6 are left out, and so are negative ones, which become huge as size_t.
        if (color < counts.size()) ++counts[color];
    }
    return std::ranges::max(counts) > 2;
}

bool GridMatchAnalizer::IsValidForShuffle(const LocationGrid& grid, Point p) {
    Point cell = p.ToLayer(Layer::Match);
    // Must come before the cell is read below, since the point may lie off the field or hold no
    // piece.
    if (!grid.IsOnField(cell) || !grid.Contains(cell)) return false;
    ElementType type = grid[cell]->type;
    return (type == ElementType::Simple || type == ElementType::SpinShooter) && TestExtentions::CanSwipe(grid, cell);
}
