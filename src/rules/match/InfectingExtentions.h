#pragma once

#include "foundation/types/Point.h"

class LocationGrid;

// Infection of the board's background.
class InfectingExtentions {
public:
    static bool HasInfector(const LocationGrid& grid, Point point);
};
