#pragma once

#include <optional>
#include <span>
#include <vector>

#include "rules/match/CellSet.h"

class LocationGrid;

// Where a move can be prepared: three cells in a line, of which some can be filled, and the others have one colour.
struct PalaceForMatch {
    std::vector<Point> pointsForElements;
    std::vector<Point> sidePoints;  // beside the line: from here a piece can be swapped into it
    int color = -1;                 // of the cells that keep their piece; -1 when there are none
};

class PlacesForMatchFinder {
public:
    // With the cells whose pieces can change places.
    PlacesForMatchFinder(const LocationGrid& grid, const std::vector<Point>& availableShufflePoints);

    std::vector<PalaceForMatch> GetPlacesForBuildMatch() const;

private:
    std::optional<PalaceForMatch> TryApplyPattern(std::span<const Point> pattern, Point start) const;

    const LocationGrid& grid_;
    CellSet available_;
};
