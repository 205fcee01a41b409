#pragma once

#include <vector>

struct CurveKey {
    float time = 0;
    float value = 0;
    float inTangent = 0;  // slopes: value per time; an infinite one makes the stretch beside it a step
    float outTangent = 0;

    bool operator==(const CurveKey&) const = default;
};

// A value over time through keys, smooth between them; before the first and after the last it stays at theirs.
class Curve {
public:
    Curve() = default;  // always 0
    explicit Curve(std::vector<CurveKey> keys);
    static Curve Linear(float startTime, float startValue, float endTime, float endValue);

    float Evaluate(float time) const;
    const std::vector<CurveKey>& Keys() const { return keys_; }  // in order of time
    float EndTime() const { return keys_.empty() ? 0 : keys_.back().time; }

private:
    std::vector<CurveKey> keys_;
};
