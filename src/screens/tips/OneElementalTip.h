#pragma once

#include <vector>

#include "foundation/types/Point.h"

// What one step of a tutorial darkens.
struct OneElementalTip {
    std::vector<Point> ablePoints;  // cells that stay bright and can be touched
    int specialShadow = 0;          // what stays bright left of the board: a goal from 1 to 3, 4 all goals, 5 the moves
    bool enableTapping = false;     // a tap anywhere ends the step
};
