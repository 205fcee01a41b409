#pragma once

#include <array>
#include <vector>

#include "engine/base/Vec.h"

// A cubic curve from p1 to p2; c1 and c2 pull it from near the start and near the end.
struct Bezier {
    Vec3 p1;
    Vec3 p2;
    Vec3 c1;
    Vec3 c2;

    Vec3 GetPoint(float t) const;
    std::vector<Vec3> GetPointsList(float step) const;
};

class BezierUtils {
public:
    static constexpr int PartitionCount = 100;

    static Vec3 GetPoint(Vec3 p1, Vec3 p2, Vec3 c1, Vec3 c2, float t);
    // The length of the curve up to each hundredth of the parameter.
    static std::array<float, PartitionCount + 1> GetTimeIntervalDistances(Vec3 p1, Vec3 p2, Vec3 c1, Vec3 c2);
    // Points at equal distances along the curve, as near to `step` as fits its length; both ends are among them.
    static std::vector<Vec3> GetPointsList(Vec3 p1, Vec3 p2, Vec3 c1, Vec3 c2, float step);

    // Starts sideways and ends upright. The share of 0 to 1 says how far the curve keeps to that.
    static Bezier GetBezierSide(Vec3 start, Vec3 finish, float multiplier);
    // Starts upright and ends sideways.
    static Bezier GetBezierUpDown(Vec2 start, Vec2 finish, float multiplier);
    // Both ends are pulled to the left by this distance.
    static Bezier GetBezierUpDown(Vec2 start, Vec2 finish, int multiplier);
    // Both ends are pulled up by this distance.
    static Bezier GetBezierArc(Vec2 start, Vec2 finish, int arcMultiplier);
};
