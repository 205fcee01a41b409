#pragma once

#include <algorithm>
#include <cstdint>
#include <limits>

#include "engine/base/Vec.h"

class MathHelper {
public:
    // From one range (x to y) to another; a value beyond the old one gives the end of the new one.
    static float NormalizeValueWithNewRange(float value, Vec2 oldRange, Vec2 newRange);
    static bool IsRightTurn(Vec2 from, Vec2 to) { return from.x * to.y > from.y * to.x; }
    static bool InRange(float value, float min, float max) { return min <= value && value <= max; }
    static bool InRange(int value, int min, int max) { return min <= value && value <= max; }
    // For sums with numbers that come from outside: the nearest int.
    static constexpr int ToInt(int64_t value) {
        using Limits = std::numeric_limits<int>;
        return static_cast<int>(std::clamp<int64_t>(value, Limits::min(), Limits::max()));
    }
    // The direction from one point to the other, in radians from 0 to 2π.
    static float GetAngle(Vec2 startPoint, Vec2 targetPoint);
    // Where a line from the point touches the circle. Not a number for points that aren't outside it.
    static Vec2 GetTangentStraightPoint(Vec2 point, Vec2 center, float radius, bool clockwise);
};
