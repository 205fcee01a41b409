#pragma once

#include <vector>

#include "foundation/types/Point.h"
#include "rules/match/FiguresConfig.h"

// One match that was found.
struct MatchResult {
    std::vector<Point> points;  // all that it removes
    Point spawnPoint;           // where the figure's new piece comes
    FigureData figureData;
    int color = 0;  // of the new piece; whoever makes it fills this in
};
