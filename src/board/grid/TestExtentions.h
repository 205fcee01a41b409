#pragma once

#include "foundation/types/Point.h"

class LocationGrid;

class TestExtentions {
public:
    static bool IsInvisible(const LocationGrid& grid, Point point);
    // Whether a swap of the two pieces can begin at all, whatever comes of it.
    static bool CanSwipe(const LocationGrid& grid, Point from, Point to);
    static bool CanSwipe(const LocationGrid& grid, Point point);  // in any direction
};
