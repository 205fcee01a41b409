/*
 * Multiplies and divides vectors and turns flat ones by a quarter; Multiply relies on the
 * operators of the vectors, Divide goes component by component.
 */
#pragma once

#include "engine/base/Vec.h"

// Nothing uses it yet: Vec.h has the usual operators.
class VectorUtils {
public:
    static constexpr Vec2 Multiply(Vec2 a, Vec2 b) { return a * b; }
    static constexpr Vec3 Multiply(Vec3 a, Vec3 b) { return a * b; }
    static constexpr Vec2 Divide(Vec2 a, Vec2 b) { return {a.x / b.x, a.y / b.y}; }
    static constexpr Vec3 Divide(Vec3 a, Vec3 b) { return {a.x / b.x, a.y / b.y, a.z / b.z}; }
    // {1, 0} becomes {0, 1}, which is clockwise where y points down.
    static constexpr Vec2 PerpendicularClockwise(Vec2 vector2) { return {-vector2.y, vector2.x}; }
    static constexpr Vec2 PerpendicularCounterClockwise(Vec2 vector2) { return {vector2.y, -vector2.x}; }
};
