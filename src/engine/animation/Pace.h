#pragma once

#include <cmath>
#include <utility>

#include "engine/scene/Clock.h"

// For what needn't move in each frame: the frames between look alike and aren't drawn again. Everything of one pace
// moves in the same frames.
class Pace {
public:
    float stepsPerSecond = 0;  // 0: with each frame

    // What has passed since the last step, or 0 when it isn't time for one.
    float Pass(float seconds) {
        if (stepsPerSecond <= 0) return seconds;
        saved_ += seconds;
        bool due = StepAt(Clock::RealTime()) != StepAt(Clock::RealTime() - Clock::RealDelta());
        return due ? std::exchange(saved_, 0.f) : 0;
    }

private:
    double StepAt(double time) const {
        constexpr double kRounding = 1e-4;
        return std::floor(time * stepsPerSecond + kRounding);
    }

    float saved_ = 0;
};
