/*
 * Reads colours from the match layer, with -1 for a cell that has nothing to match. On top of that
 * it collects, without duplicates, the colours around a cell: those that would complete a figure
 * there and those of neighbouring pieces, split into forms and all others. Whoever fills a cell
 * can use these lists to avoid or to favour a colour.
 */
#include "rules/match/MatchExtentions.h"

#include <algorithm>
#include <array>

#include "board/grid/DirectionsConfig.h"
#include "board/grid/LocationGrid.h"
#include "board/pieces/Colorizer.h"
#include "board/pieces/Element.h"

namespace {

// What must be of one colour around a cell so that a piece of that colour completes a line of three or a square there.
const std::array<std::vector<Point>, 10> kAbstractFigures{{
    {{0, 1}, {0, 2}},
    {{0, -1}, {0, -2}},
    {{1, 0}, {2, 0}},
    {{-1, 0}, {-2, 0}},
    {{-1, 0}, {1, 0}},
    {{0, -1}, {0, 1}},
    {{-1, 0}, {-1, -1}, {0, -1}},
    {{-1, 0}, {-1, 1}, {0, 1}},
    {{1, 0}, {1, -1}, {0, -1}},
    {{1, 0}, {1, 1}, {0, 1}},
}};

void AddColorOnce(std::vector<int>& colors, int color) {
    // Dropping -1 here lets callers pass on the colour of an empty or colourless cell without a
    // check.
    if (color >= 0 && std::ranges::find(colors, color) == colors.end()) colors.push_back(color);
}

void AddNeighbourColors(std::vector<int>& colors, const LocationGrid& grid, Point point, bool ofForms) {
    for (Point direction : DirectionsConfig::kDirections) {
        Point neighbour = (point + direction).ToLayer(Layer::Match);
        // One flag picks either the forms or everything else, so a neighbour counts for exactly
        // one of the two lists.
        if (!grid.Contains(neighbour) || (grid[neighbour]->type == ElementType::Form) != ofForms) continue;
        if (const auto& colorizer = grid[neighbour]->colorizer) AddColorOnce(colors, colorizer->Color());
    }
}

}  // namespace

int MatchExtentions::GetColor(const LocationGrid& grid, Point p) {
    Point cell = p.ToLayer(Layer::Match);
    if (!grid.Contains(cell)) return -1;
    const Ref<Colorizer>& colorizer = grid[cell]->colorizer;
    return colorizer && colorizer->takePartInMatch ? colorizer->Color() : -1;
}

int MatchExtentions::GetMatchableColor(const LocationGrid& grid, Point p) {
    // The cell is asked before the piece: a piece with a colour still gives -1 where its cell
    // takes no part in matches.
    return grid.IsOnField(p) && grid.TakePartInMatch(p) ? GetColor(grid, p) : -1;
}

std::vector<int> MatchExtentions::GetColorsNotMatch(const LocationGrid& grid, Point point) {
    std::vector<int> colors;
    for (const std::vector<Point>& figure : kAbstractFigures) {
        // The first cell sets the colour that the rest must share. Two cells of colour 2 to the
        // left add 2; a 2 and a 3 add nothing. A figure of only -1 cells passes as the same too,
        // and AddColorOnce then drops it.
        int color = GetColor(grid, point + figure.front());
        bool same = std::ranges::all_of(figure, [&](Point cell) { return GetColor(grid, point + cell) == color; });
        if (same) AddColorOnce(colors, color);
    }
    AddNeighbourColors(colors, grid, point, true);
    return colors;
}

std::vector<int> MatchExtentions::GetNeighbourNotFormColors(const LocationGrid& grid, Point point) {
    std::vector<int> colors;
    AddNeighbourColors(colors, grid, point, false);
    return colors;
}
