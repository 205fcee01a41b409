/*
 * Converts places on the board to cells and swipes to directions, rounding each axis to the
 * nearest whole number.
 */
#include "foundation/types/Point.h"

#include <fmt/format.h>

#include <cmath>

#include "engine/base/EnumNames.h"

namespace {

int NearestCell(float value) { return static_cast<int>(std::nearbyint(value)); }  // halves go to the even neighbour

}  // namespace

Point Point::FromVector(Vec3 vector) { return {NearestCell(vector.x / kCellSize), NearestCell(vector.y / kCellSize)}; }

// Zeroes the weaker axis, or x on a tie, so (30, -100, 0) becomes (0, -1).
Point Point::FromVectorToDirrection(Vec3 vector) {
    (std::abs(vector.x) <= std::abs(vector.y) ? vector.x : vector.y) = 0;
    vector = vector.Normalized();
    return {NearestCell(vector.x), NearestCell(vector.y)};
}

std::string Point::ToString() const {
    std::string_view name = EnumName(layer);
    // An unnamed layer is shown by its number.
    return fmt::format("Point({}, {}, {})", x, y, name.empty() ? std::to_string(static_cast<int>(layer)) : name);
}
