#pragma once

#include <optional>

#include "engine/base/Vec.h"

struct Quaternion {
    float x = 0;
    float y = 0;
    float z = 0;
    float w = 1;

    constexpr bool operator==(const Quaternion&) const = default;
    Quaternion operator*(const Quaternion& o) const;
    Vec3 operator*(Vec3 v) const;
    constexpr Quaternion Inverse() const { return {-x, -y, -z, w}; }

    // Angles in degrees, applied about z, then x, then y; read back from 0 up to 360.
    static Quaternion FromAngles(Vec3 degrees);
    Vec3 Angles() const;
};

Quaternion Slerp(const Quaternion& a, const Quaternion& b, float t);

// An affine map: three columns for the axes and one for the origin.
struct Matrix {
    Vec3 xAxis{1, 0, 0};
    Vec3 yAxis{0, 1, 0};
    Vec3 zAxis{0, 0, 1};
    Vec3 origin;

    Vec3 Vector(Vec3 v) const { return xAxis * v.x + yAxis * v.y + zAxis * v.z; }
    Vec3 Point(Vec3 p) const { return Vector(p) + origin; }
    Vec2 Vector2(Vec2 v) const { return {xAxis.x * v.x + yAxis.x * v.y, xAxis.y * v.x + yAxis.y * v.y}; }
    Vec2 Point2(Vec2 p) const { return Vector2(p) + origin.XY(); }
    Matrix operator*(const Matrix& o) const {
        return {Vector(o.xAxis), Vector(o.yAxis), Vector(o.zAxis), Point(o.origin)};
    }
    // What is seen at that place, looking along z; none when everything is seen edge-on or squeezed to nothing.
    std::optional<Vec2> ToFlat(Vec2 seen) const {
        float area = xAxis.x * yAxis.y - xAxis.y * yAxis.x;
        if (area == 0) return {};
        Vec2 to = seen - origin.XY();
        return Vec2{(to.x * yAxis.y - to.y * yAxis.x) / area, (to.y * xAxis.x - to.x * xAxis.y) / area};
    }
    // An axis squeezed to nothing has no way back: it gives 0 on that axis.
    Matrix Inverse() const;
    static Matrix Place(Vec3 position, const Quaternion& rotation, Vec3 scale);
};
