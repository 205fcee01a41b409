/*
 * Small float vectors for two and three dimensions with arithmetic by component, plus a few
 * helpers for mixing and clamping. All are plain values: operators return new ones, and the
 * assigning forms are built on them.
 */
#pragma once

#include <cmath>

struct Vec2 {
    float x = 0;
    float y = 0;

    constexpr Vec2 operator+(Vec2 o) const { return {x + o.x, y + o.y}; }
    constexpr Vec2 operator-(Vec2 o) const { return {x - o.x, y - o.y}; }
    constexpr Vec2 operator-() const { return {-x, -y}; }
    constexpr Vec2 operator*(float f) const { return {x * f, y * f}; }
    // Multiplies by component, for scaling each axis on its own; the scalar product is Dot.
    constexpr Vec2 operator*(Vec2 o) const { return {x * o.x, y * o.y}; }
    constexpr Vec2 operator/(float f) const { return {x / f, y / f}; }
    constexpr Vec2& operator+=(Vec2 o) { return *this = *this + o; }
    constexpr Vec2& operator-=(Vec2 o) { return *this = *this - o; }
    constexpr Vec2& operator*=(float f) { return *this = *this * f; }
    // Compares exactly, without tolerance for rounding.
    constexpr bool operator==(const Vec2&) const = default;

    float Length() const { return std::hypot(x, y); }
    Vec2 Normalized() const {
        float length = Length();
        // Vectors shorter than this give zero instead of a division by almost nothing, so the
        // result has length 1 or 0.
        return length > 1e-5f ? *this / length : Vec2{};
    }
};

struct Vec3 {
    float x = 0;
    float y = 0;
    float z = 0;

    constexpr Vec3() = default;
    constexpr Vec3(float x, float y, float z = 0) : x(x), y(y), z(z) {}
    // A Vec2 turns into a Vec3 by itself, with z = 0. The way back is explicit, because it drops
    // z.
    constexpr Vec3(Vec2 v, float z = 0) : x(v.x), y(v.y), z(z) {}
    constexpr explicit operator Vec2() const { return {x, y}; }
    constexpr Vec2 XY() const { return {x, y}; }

    constexpr Vec3 operator+(Vec3 o) const { return {x + o.x, y + o.y, z + o.z}; }
    constexpr Vec3 operator-(Vec3 o) const { return {x - o.x, y - o.y, z - o.z}; }
    constexpr Vec3 operator-() const { return {-x, -y, -z}; }
    constexpr Vec3 operator*(float f) const { return {x * f, y * f, z * f}; }
    constexpr Vec3 operator*(Vec3 o) const { return {x * o.x, y * o.y, z * o.z}; }
    constexpr Vec3 operator/(float f) const { return {x / f, y / f, z / f}; }
    constexpr Vec3& operator+=(Vec3 o) { return *this = *this + o; }
    constexpr Vec3& operator-=(Vec3 o) { return *this = *this - o; }
    constexpr Vec3& operator*=(float f) { return *this = *this * f; }
    constexpr bool operator==(const Vec3&) const = default;

    float Length() const { return std::sqrt(x * x + y * y + z * z); }
    Vec3 Normalized() const {
        float length = Length();
        return length > 1e-5f ? *this / length : Vec3{};
    }
};

constexpr float Dot(Vec2 a, Vec2 b) { return a.x * b.x + a.y * b.y; }
constexpr float Dot(Vec3 a, Vec3 b) { return a.x * b.x + a.y * b.y + a.z * b.z; }
// NaN passes through, since both comparisons are false for it.
constexpr float Clamp01(float v) { return v < 0 ? 0 : v > 1 ? 1 : v; }
// t isn't limited: Lerp(2, 4, 1.5) is 5. Callers that need to stay between the ends clamp it
// first.
constexpr float Lerp(float a, float b, float t) { return a + (b - a) * t; }
constexpr Vec2 Lerp(Vec2 a, Vec2 b, float t) { return a + (b - a) * t; }
constexpr Vec3 Lerp(Vec3 a, Vec3 b, float t) { return a + (b - a) * t; }

inline constexpr float kPi = 3.14159265f;
// Multiply radians by it to get degrees, and divide degrees by it to get radians.
inline constexpr float kDegrees = 180 / kPi;  // degrees in a radian
