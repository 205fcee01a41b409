/*
 * Measures segments and finds where two of them cross in the xy plane. The sign of a flat cross
 * product tells on which side of a direction something lies, and both the sign of a turn and the
 * crossing test rest on it.
 */
#include "foundation/utils/Segment.h"

#include <algorithm>
#include <cmath>

namespace {

float CrossOf(Vec3 u, Vec3 v) { return u.x * v.y - u.y * v.x; }

}  // namespace

Vec3 Segment::NearestPoint(Vec3 vector) const { return (vector - a).Length() <= (vector - b).Length() ? a : b; }

Vec3 Segment::Orto() const { return {std::abs(a.x - b.x), std::abs(a.y - b.y), a.z - b.z}; }

float SegmentHelper::Angle(const Segment& seg1, const Segment& seg2) {
    float cosine = Dot(seg1.Dirrection().Normalized(), seg2.Dirrection().Normalized());
    // Rounding can push the cosine a little past 1, where acos gives NaN.
    return std::acos(std::clamp(cosine, -1.f, 1.f)) * kDegrees;
}

float SegmentHelper::AngleClockwise(const Segment& segFrom, const Segment& segTo) {
    float turn = CrossOf(segFrom.Dirrection(), segTo.Dirrection());
    return turn == 0 ? 0 : std::copysign(Angle(segFrom, segTo), turn);
}

bool SegmentHelper::AreCrossing(const Segment& s1, const Segment& s2) {
    Vec3 d1 = s1.Delta();
    Vec3 d2 = s2.Delta();
    // The ends of each segment must lie strictly on opposite sides of the other's line; an end on
    // that line makes a product 0 and fails.
    return CrossOf(d2, s1.a - s2.b) * CrossOf(d2, s1.b - s2.b) < 0 &&
           CrossOf(d1, s2.a - s1.a) * CrossOf(d1, s2.b - s1.a) < 0;
}

std::optional<Vec2> SegmentHelper::GetCrossingPoint(const Segment& s1, const Segment& s2) {
    if (!AreCrossing(s1, s2)) return {};
    return CrossingPoint(GetLineEquationCoefs(s1), GetLineEquationCoefs(s2));
}

Vec3 SegmentHelper::GetLineEquationCoefs(const Segment& s) {
    // From (0, 1) to (2, 1) this gives (0, -2, 2), which is the line y = 1.
    return {s.b.y - s.a.y, s.a.x - s.b.x, s.a.y * (s.b.x - s.a.x) - s.a.x * (s.b.y - s.a.y)};
}

Vec2 SegmentHelper::CrossingPoint(Vec3 coefsA, Vec3 coefsB) {
    // Zero for parallel lines, so GetCrossingPoint asks AreCrossing first.
    float d = coefsA.x * coefsB.y - coefsA.y * coefsB.x;
    return {(coefsA.y * coefsB.z - coefsA.z * coefsB.y) / d, (coefsA.z * coefsB.x - coefsA.x * coefsB.z) / d};
}
