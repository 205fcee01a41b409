#pragma once

#include <vector>

#include "foundation/types/Point.h"

class LocationGrid;

// Infection of the board's background.
class InfectingExtentions {
public:
    static bool HasStaticElement(const LocationGrid& grid, Point point);  // a piece that nothing removes
    static bool HasInfector(const LocationGrid& grid, Point point);
    static bool HasBlocker(const LocationGrid& grid, Point point);  // something shields the cell's piece from hits
    static void ApplyInfection(Point point);                        // it grows there from now on
    // Over all these cells when one of them has it; false when none has.
    static bool SpreadInfection(const LocationGrid& grid, const std::vector<Point>& points);
};
