#pragma once

#include "foundation/types/Point.h"

// The units of time and space on the board, which its motions are multiples of.
class LocConfig {
public:
    static constexpr float kNormalStepTime = 0.32f;       // seconds of one step of an animation
    static constexpr float kCellSize = Point::kCellSize;  // in the board's own space

    static inline float timeScale = 1;  // the speed of all motions; only debug tools change it

    static float StepTime() { return kNormalStepTime / timeScale; }
    static float BaseSpeed() { return kCellSize / StepTime(); }  // a cell in a step, by the second
};
