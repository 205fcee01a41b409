/*
 * Evaluates cubic curves, places points evenly along them and builds curves between two ends.
 * Equal steps of t don't cover equal distances, so GetPointsList first measures the curve as a
 * chain of 100 chords, then looks up in that table which t belongs to each distance.
 */
#include "foundation/utils/Bezier.h"

#include <algorithm>
#include <cmath>

#include "engine/base/Log.h"

namespace {

constexpr float kPartition = 1.f / BezierUtils::PartitionCount;

float LerpWithin(float a, float b, float t) { return Lerp(a, b, Clamp01(t)); }

}  // namespace

Vec3 Bezier::GetPoint(float t) const { return BezierUtils::GetPoint(p1, p2, c1, c2, t); }

std::vector<Vec3> Bezier::GetPointsList(float step) const { return BezierUtils::GetPointsList(p1, p2, c1, c2, step); }

Vec3 BezierUtils::GetPoint(Vec3 p1, Vec3 p2, Vec3 c1, Vec3 c2, float t) {
    // Beyond 0 to 1 the curve stays at its ends. The four weights add up to 1: at 0.5 they are
    // 1/8, 3/8, 3/8 and 1/8.
    t = Clamp01(t);
    float u = 1 - t;
    return p1 * (u * u * u) + c1 * (3 * u * u * t) + c2 * (3 * u * t * t) + p2 * (t * t * t);
}

std::array<float, BezierUtils::PartitionCount + 1> BezierUtils::GetTimeIntervalDistances(Vec3 p1, Vec3 p2, Vec3 c1,
                                                                                         Vec3 c2) {
    // A running sum that starts at 0 and never falls; the last element is the whole length.
    std::array<float, PartitionCount + 1> distances{};
    Vec3 last = p1;
    for (size_t i = 1; i < distances.size(); ++i) {
        Vec3 next = GetPoint(p1, p2, c1, c2, static_cast<float>(i) * kPartition);
        distances[i] = distances[i - 1] + (next - last).Length();
        last = next;
    }
    return distances;
}

std::vector<Vec3> BezierUtils::GetPointsList(Vec3 p1, Vec3 p2, Vec3 c1, Vec3 c2, float step) {
    // Written as a negation so that NaN is caught along with zero and negative steps.
    if (!(step > 0)) {
        Log::Error("BezierUtils.GetPointsList: a step of {} leads nowhere", step);
        return {p1, p2};
    }
    auto distances = GetTimeIntervalDistances(p1, p2, c1, c2);
    float length = distances.back();
    // A length of 10 with a step of 3 gives 3 pieces of 3.33. A step longer than the curve still
    // gives 1, hence just the two ends.
    int count = std::max(1, static_cast<int>(std::nearbyint(length / step)));
    std::vector<Vec3> points{p1};
    // Targets only grow, so this never has to go back.
    size_t end = 1;  // of the partition that holds the next point
    for (int i = 1; i < count; ++i) {
        float target = length / static_cast<float>(count) * static_cast<float>(i);
        while (end < PartitionCount && distances[end] < target) ++end;
        // With distances 4 and 6 around a target of 5 the share is 0.5; for end = 37 that makes t
        // = 0.365. The clamp takes up rounding at the last partition.
        float share = Clamp01((target - distances[end - 1]) / (distances[end] - distances[end - 1]));
        points.push_back(GetPoint(p1, p2, c1, c2, (static_cast<float>(end - 1) + share) * kPartition));
    }
    points.push_back(p2);
    return points;
}

// From (0, 0) to (10, 20) with 0.5 the pulls are (5, 0) and (10, 10); with 1 both sit in the
// corner (10, 0).
Bezier BezierUtils::GetBezierSide(Vec3 start, Vec3 finish, float multiplier) {
    return {start,
            finish,
            {LerpWithin(start.x, finish.x, multiplier), start.y, start.z},
            {finish.x, LerpWithin(finish.y, start.y, multiplier), finish.z}};
}

Bezier BezierUtils::GetBezierUpDown(Vec2 start, Vec2 finish, float multiplier) {
    return {start,
            finish,
            {start.x, LerpWithin(finish.y, start.y, multiplier)},
            {LerpWithin(start.x, finish.x, multiplier), start.y}};
}

// The argument's type picks the overload: 1 is a distance here, 1.f a share above.
Bezier BezierUtils::GetBezierUpDown(Vec2 start, Vec2 finish, int multiplier) {
    Vec2 pull{-static_cast<float>(multiplier), 0};
    return {start, finish, start + pull, finish + pull};
}

Bezier BezierUtils::GetBezierArc(Vec2 start, Vec2 finish, int arcMultiplier) {
    Vec2 pull{0, static_cast<float>(arcMultiplier)};
    return {start, finish, start + pull, finish + pull};
}
