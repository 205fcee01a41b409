/*
 * Finds lines of three cells that could be filled with one colour by moving pieces around. Each
 * board cell is tried as the lower or left end of a vertical and a horizontal line; for a line
 * that fits, the cells to fill, the movable cells beside them and the required colour are
 * recorded.
 */
#include "rules/match/PlacesForMatchFinder.h"

#include <algorithm>
#include <array>

#include "board/grid/LocationGrid.h"
#include "rules/match/MatchExtentions.h"

namespace {

constexpr std::array<Point, 3> kVerticalPattern{{{0, 0}, {0, 1}, {0, 2}}};
constexpr std::array<Point, 3> kHorizontalPattern{{{0, 0}, {1, 0}, {2, 0}}};
constexpr std::array<Point, 4> kSidePointsPattern{{{1, 0}, {-1, 0}, {0, -1}, {0, 1}}};

}  // namespace

PlacesForMatchFinder::PlacesForMatchFinder(const LocationGrid& grid, const std::vector<Point>& availableShufflePoints)
    : grid_(grid), available_(grid.SizeX(), grid.SizeY()) {
    for (Point p : availableShufflePoints) available_.Add(p);
}

std::vector<PalaceForMatch> PlacesForMatchFinder::GetPlacesForBuildMatch() const {
    std::vector<PalaceForMatch> places;
    for (int x = 0; x < grid_.SizeX(); ++x)
        for (int y = 0; y < grid_.SizeY(); ++y)
            for (std::span<const Point> pattern : {std::span(kVerticalPattern), std::span(kHorizontalPattern)})
                if (auto place = TryApplyPattern(pattern, {x, y})) places.push_back(std::move(*place));
    return places;
}

std::optional<PalaceForMatch> PlacesForMatchFinder::TryApplyPattern(std::span<const Point> pattern, Point start) const {
    PalaceForMatch place;
    for (Point offset : pattern) {
        Point cell = start + offset;
        // A cell that can be refilled fits whatever colour it has now, so its colour isn't read.
        if (available_.Contains(cell)) {
            place.pointsForElements.push_back(cell);
            continue;
        }
        int color = MatchExtentions::GetColor(grid_, cell);
        // Fixed cells must agree: 2, free, 2 gives a place of colour 2, while 2, free, 3 gives
        // none. A fixed cell without a colour, or beyond the edge, rules the line out.
        if (color < 0 || (place.color >= 0 && place.color != color)) return {};
        place.color = color;
    }
    if (place.pointsForElements.empty()) return {};
    for (Point cell : place.pointsForElements) {
        for (Point offset : kSidePointsPattern) {
            Point side = cell + offset;
            // Cells of the line itself are no side points, even if they are available. The list
            // may stay empty, and the place is still returned.
            if (available_.Contains(side) && std::ranges::find(pattern, side - start) == pattern.end())
                place.sidePoints.push_back(side);
        }
    }
    return place;
}
