/*
 * Lists the steps by nested loops: radius 1 gives 9, or 8 without the centre.
 */
#include "board/grid/PointUtils.h"

std::vector<Point> PointUtils::GetPointsInRadius(int radius, bool includeCenter) {
    std::vector<Point> points;
    for (int x = -radius; x <= radius; ++x)
        for (int y = -radius; y <= radius; ++y)
            if (includeCenter || x != 0 || y != 0) points.push_back({x, y});
    return points;
}
