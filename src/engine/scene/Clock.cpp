/*
 * Keeps the frame times in one static record that Begin advances once a frame and the getters only
 * read. The scale is read in Begin, so a change leaves the current delta as it was.
 */
#include "engine/scene/Clock.h"

#include <optional>

namespace {

struct Times {
    double realDelta = 0;
    double delta = 0;
    double real = 0;
    double scaled = 0;
    int64_t frames = 0;
    float scale = 1;
    std::optional<Date> setDate;  // at real time 0
};
Times times;

}  // namespace

float Clock::Delta() { return static_cast<float>(times.delta); }
float Clock::RealDelta() { return static_cast<float>(times.realDelta); }
double Clock::Time() { return times.scaled; }
double Clock::RealTime() { return times.real; }
int64_t Clock::FrameCount() { return times.frames; }
float Clock::Scale() { return times.scale; }
void Clock::SetScale(float scale) { times.scale = scale; }

Date Clock::Now() { return UtcNow().ToLocal(); }

// Adds the real time to the stored start, so a set date moves on frame by frame, not within a
// frame.
Date Clock::UtcNow() {
    return times.setDate ? *times.setDate + TimeSpan::FromSeconds(times.real) : Date::MachineUtcNow();
}

// Stores the date that held at real time 0: 12:00:00 set at 100 real seconds is kept as 11:58:20,
// and at 120 seconds UtcNow gives 12:00:20.
void Clock::SetDate(Date utc) { times.setDate = utc - TimeSpan::FromSeconds(times.real); }

void Clock::PassDate(TimeSpan span) {
    if (times.setDate) *times.setDate += span;
}

void Clock::Begin(double realSeconds) {
    times.realDelta = realSeconds;
    times.delta = realSeconds * static_cast<double>(times.scale);
    times.real += times.realDelta;
    times.scaled += times.delta;
    ++times.frames;
}

void Clock::Reset() { times = {}; }
