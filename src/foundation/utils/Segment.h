#pragma once

#include <optional>

#include "engine/base/Vec.h"

struct Segment {
    Vec3 a;
    Vec3 b;

    static constexpr Segment Zero() { return {}; }

    Vec3 NearestPoint(Vec3 vector) const;  // of the two ends
    Vec3 Orto() const;                     // the size of the box around it; z with its sign
    Vec3 Delta() const { return b - a; }
    Vec3 Dirrection() const { return Delta(); }

    Segment operator+(Vec3 v) const { return {a + v, b + v}; }
    Segment operator-(Vec3 v) const { return {a - v, b - v}; }
    bool operator==(const Segment&) const = default;
};

// Nothing uses it yet.
class SegmentHelper {
public:
    // In degrees, from 0 to 180; with the sign of the turn, which is 0 for opposite directions.
    static float Angle(const Segment& seg1, const Segment& seg2);
    static float AngleClockwise(const Segment& segFrom, const Segment& segTo);

    // Seen along the z axis. Segments that only touch don't cross.
    static bool AreCrossing(const Segment& s1, const Segment& s2);
    static std::optional<Vec2> GetCrossingPoint(const Segment& s1, const Segment& s2);
    // (a, b, c) with a·x + b·y + c = 0 on the line.
    static Vec3 GetLineEquationCoefs(const Segment& s);
    static Vec2 CrossingPoint(Vec3 coefsA, Vec3 coefsB);
};
