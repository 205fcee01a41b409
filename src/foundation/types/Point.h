#pragma once

#include <cstdint>
#include <functional>
#include <string>

#include "engine/base/Vec.h"
#include "foundation/types/Layer.h"

// A cell of the running level's board: columns count from the left, rows from the bottom. Only the places are compared
// and hashed, so a set of points holds a cell once, whatever the layers. What is calculated is on the match layer.
struct Point {
    int x = 0;
    int y = 0;
    Layer layer = Layer::Match;

    static constexpr float kCellSize = 160;  // of the board's own space

    static constexpr Point Zero() { return {}; }

    constexpr Point operator+(Point o) const { return {x + o.x, y + o.y}; }
    constexpr Point operator-(Point o) const { return {x - o.x, y - o.y}; }
    constexpr Point operator*(Point o) const { return {x * o.x, y * o.y}; }
    constexpr Point operator-() const { return {-x, -y}; }
    constexpr Point operator+(int n) const { return {x + n, y + n}; }
    constexpr Point operator-(int n) const { return {x - n, y - n}; }
    constexpr Point operator*(int n) const { return {x * n, y * n}; }
    constexpr Point operator/(int n) const { return {x / n, y / n}; }
    constexpr Vec2 operator*(float f) const { return Vec2(static_cast<float>(x), static_cast<float>(y)) * f; }
    friend constexpr Point operator-(int n, Point p) { return {n - p.x, n - p.y}; }
    friend constexpr Vec2 operator*(int n, Point p) {
        return {static_cast<float>(n * p.x), static_cast<float>(n * p.y)};
    }

    constexpr bool operator==(Point o) const { return x == o.x && y == o.y; }
    constexpr bool EqualXY(Point o) const { return *this == o; }
    constexpr bool EqualXY(int otherX, int otherY) const { return x == otherX && y == otherY; }

    constexpr int Manhattan() const { return (x < 0 ? -x : x) + (y < 0 ? -y : y); }
    constexpr Point Abs() const { return {x < 0 ? -x : x, y < 0 ? -y : y}; }
    constexpr Point Swap() const { return {y, x}; }
    constexpr Point ToOrtho() const { return Swap(); }  // across a direction
    // Ahead and to one side of somebody who faces along this direction.
    constexpr Point LeftDiagonal() const { return y != 0 ? Point{-y, y} : Point{x, x}; }
    constexpr Point RightDiagonal() const { return x != 0 ? Point{x, -x} : Point{y, y}; }
    constexpr Point ToLayer(Layer other) const { return {x, y, other}; }
    // May leave the layers that there are.
    constexpr Point GetUpper() const { return ToLayer(static_cast<Layer>(static_cast<int>(layer) + 1)); }
    constexpr Point GetBelow() const { return ToLayer(static_cast<Layer>(static_cast<int>(layer) - 1)); }

    // The middle of the cell in the board's own space, and back.
    Vec3 ToVector() const { return Vec3(*this * kCellSize); }
    static Point FromVector(Vec3 vector);
    // The way of a swipe: one of the four directions, or zero when the swipe is too short.
    static Point FromVectorToDirrection(Vec3 vector);

    std::string ToString() const;  // "Point(3, 4, Match)"
};

template <>
struct std::hash<Point> {
    size_t operator()(Point p) const noexcept {
        return static_cast<uint32_t>(p.x) * 1000u + static_cast<uint32_t>(p.y);
    }
};
