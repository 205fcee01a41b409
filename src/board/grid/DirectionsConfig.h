#pragma once

#include <array>

#include "foundation/types/Directions.h"
#include "foundation/types/Point.h"

// The steps of the board's directions.
class DirectionsConfig {
public:
    static constexpr std::array<Point, 4> kDirections{{{0, 1}, {1, 0}, {0, -1}, {-1, 0}}};  // by number
    static constexpr std::array<Point, 2> kHorizontalDirections{{{1, 0}, {-1, 0}}};
    static constexpr std::array<Point, 2> kVerticalDirections{{{0, 1}, {0, -1}}};

    // An Error for None and for a negative index; any other index goes round and round.
    static Point GetDirection(Directions direction);
    static Point GetDirection(int index);
    static Directions DirectionFromPoint(Point p);  // None when it's no step of one cell

    static constexpr Directions GetNext(Directions d) { return Turned(d, 1); }
    static constexpr Directions GetPrevious(Directions d) { return Turned(d, 3); }
    static constexpr Directions GetOpposite(Directions d) { return Turned(d, 2); }

private:
    static constexpr Directions Turned(Directions d, int quarters) {
        return static_cast<Directions>((static_cast<int>(d) + quarters) % 4);
    }
};
