#pragma once

#include <vector>

#include "foundation/types/Point.h"

class LocationGrid;

// The colours of cells, and around them.
class MatchExtentions {
public:
    static int GetColor(const LocationGrid& grid, Point p);           // of the piece; -1: it matches nothing
    static int GetMatchableColor(const LocationGrid& grid, Point p);  // -1 also where the cell keeps it from matching

    // Colours with which a piece at the cell would complete a match or touch a form.
    static std::vector<int> GetColorsNotMatch(const LocationGrid& grid, Point point);
    static std::vector<int> GetNeighbourNotFormColors(const LocationGrid& grid, Point point);
};
