#pragma once

#include <array>
#include <vector>

#include "foundation/types/Point.h"

class PointUtils {
public:
    // The order in which things spread to the sides of a cell: it changes results.
    static constexpr std::array<Point, 4> kEdgeSides{{{1, 0}, {-1, 0}, {0, -1}, {0, 1}}};

    // The steps to all cells of a square around a cell, column by column from the left, each from the bottom.
    static std::vector<Point> GetPointsInRadius(int radius, bool includeCenter);
};
