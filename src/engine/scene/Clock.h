#pragma once

#include <cstdint>

#include "engine/base/Date.h"

// The one source of real time, scaled time and the date. The window's loop feeds it from the machine's clocks; tests
// and the robot feed it what they like.
class Clock {
public:
    static float Delta();  // duration of this frame in scaled seconds
    static float RealDelta();
    static double Time();      // scaled seconds since the start
    static double RealTime();  // real seconds since the start, without those spent minimised
    static int64_t FrameCount();

    static float Scale();
    static void SetScale(float scale);  // holds from the next frame on

    static Date Now();  // local time
    static Date UtcNow();

    // A set date goes on with real time; until one is set, the machine's own date holds.
    static void SetDate(Date utc);
    static void PassDate(TimeSpan span);  // time spent minimised, in virtual time

private:
    static void Begin(double realSeconds);
    static void Reset();
    friend class FrameLoop;
};
