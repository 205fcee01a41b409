#pragma once

#include "foundation/types/Point.h"

class LocationGrid;

// What a shuffle could do with the board.
class GridMatchAnalizer {
public:
    static bool HasElementsForMatch(const LocationGrid& grid);  // three pieces of one colour can be brought together
    static bool IsValidForShuffle(const LocationGrid& grid, Point p);  // the cell's piece can change places
};
