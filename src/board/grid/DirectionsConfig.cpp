/*
 * Converts between direction numbers and one-cell steps by the position in kDirections, so the
 * order of that table must match the values of Directions.
 */
#include "board/grid/DirectionsConfig.h"

#include <fmt/format.h>

#include <algorithm>

#include "engine/base/Error.h"

Point DirectionsConfig::GetDirection(Directions direction) {
    int index = static_cast<int>(direction);
    if (index < 0 || index > 3) throw Error(fmt::format("{} is no direction of the board.", index));
    return kDirections[static_cast<size_t>(index)];
}

// Index 5 becomes 1, the step {1, 0}; -1 % 4 stays -1 and ends in the Error.
Point DirectionsConfig::GetDirection(int index) { return GetDirection(static_cast<Directions>(index % 4)); }

Directions DirectionsConfig::DirectionFromPoint(Point p) {
    auto found = std::find(kDirections.begin(), kDirections.end(), p);
    return found == kDirections.end() ? Directions::None : static_cast<Directions>(found - kDirections.begin());
}
