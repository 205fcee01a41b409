/*
 * Keeps keys sorted by time and works out a value between two neighbours from their values and
 * slopes.
 */
#include "engine/base/Curve.h"

#include <algorithm>
#include <cmath>

namespace {

// Cubic Hermite.
float BetweenKeys(const CurveKey& from, const CurveKey& to, float time) {
    // An infinite slope would spoil the sum below, so the earlier value holds until the next key.
    if (std::isinf(from.outTangent) || std::isinf(to.inTangent)) return from.value;
    // Above 0, because Evaluate passes one key that isn't after time and one that is. Slopes are
    // multiplied by it, as t runs from 0 to 1.
    float span = to.time - from.time;
    float t = (time - from.time) / span;
    float t2 = t * t;
    float t3 = t2 * t;
    return (2 * t3 - 3 * t2 + 1) * from.value + (t3 - 2 * t2 + t) * span * from.outTangent +
           (3 * t2 - 2 * t3) * to.value + (t3 - t2) * span * to.inTangent;
}

}  // namespace

Curve::Curve(std::vector<CurveKey> keys) : keys_(std::move(keys)) {
    // Stable: keys at one time keep their given order, and from that time on the last of them
    // counts.
    std::stable_sort(keys_.begin(), keys_.end(), [](const CurveKey& a, const CurveKey& b) { return a.time < b.time; });
}

Curve Curve::Linear(float startTime, float startValue, float endTime, float endValue) {
    // Equal slopes at both ends make the cubic a straight line; two equal times would divide by
    // zero.
    float slope = endTime == startTime ? 0 : (endValue - startValue) / (endTime - startTime);
    return Curve({{startTime, startValue, slope, slope}, {endTime, endValue, slope, slope}});
}

float Curve::Evaluate(float time) const {
    if (keys_.empty()) return 0;
    auto next =
        std::upper_bound(keys_.begin(), keys_.end(), time, [](float t, const CurveKey& k) { return t < k.time; });
    if (next == keys_.begin()) return next->value;
    if (next == keys_.end()) return keys_.back().value;
    return BetweenKeys(*(next - 1), *next, time);
}
