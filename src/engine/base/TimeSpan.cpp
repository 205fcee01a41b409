/*
 * Builds spans from calendar-like parts or fractional counts and adds them, throwing an Error
 * instead of wrapping around when the ticks don't fit into 64 bits.
 */
#include "engine/base/TimeSpan.h"

#include <cmath>

#include "engine/base/Error.h"

TimeSpan::TimeSpan(int hours, int minutes, int seconds) : TimeSpan(0, hours, minutes, seconds) {}

TimeSpan::TimeSpan(int days, int hours, int minutes, int seconds, int milliseconds) {
    // No sum of ints in these units overflows but for the days.
    TimeSpan rest(hours * kTicksPerHour + minutes * kTicksPerMinute + seconds * kTicksPerSecond +
                  milliseconds * kTicksPerMillisecond);
    *this = FromDays(days) + rest;
}

TimeSpan TimeSpan::From(double count, int64_t ticksEach) {
    double ticks = std::nearbyint(count * static_cast<double>(ticksEach));
    // Written as a negation so that NaN, for which each comparison is false, is refused too. The
    // cast below would be undefined for such values.
    if (!(std::abs(ticks) < 0x1p63)) throw Error("A time span of this length can't be held.");
    return TimeSpan(static_cast<int64_t>(ticks));
}

TimeSpan TimeSpan::operator+(TimeSpan o) const {
    int64_t sum;
    if (__builtin_add_overflow(ticks_, o.ticks_, &sum)) throw Error("The sum of two time spans can't be held.");
    return TimeSpan(sum);
}

TimeSpan TimeSpan::operator-(TimeSpan o) const {
    int64_t difference;
    if (__builtin_sub_overflow(ticks_, o.ticks_, &difference))
        throw Error("The difference of two time spans can't be held.");
    return TimeSpan(difference);
}
