/*
 * Holds a duration as one signed 64-bit tick count, from which all other views are computed. The
 * From functions round a fractional count to the nearest tick, the part getters split the count by
 * division and remainder, and the Total getters express the whole span in one unit. Arithmetic
 * goes through the checked operators + and -.
 */
#pragma once

#include <compare>
#include <cstdint>

// A signed length of time in ticks of 100 ns: about 29,000 years either way. A result that doesn't fit is an Error.
class TimeSpan {
public:
    static constexpr int64_t kTicksPerMillisecond = 10'000;
    // Each unit builds on the one before in 64 bits, which also keeps products with an int, as in
    // the constructors, in 64 bits.
    static constexpr int64_t kTicksPerSecond = 1000 * kTicksPerMillisecond;
    static constexpr int64_t kTicksPerMinute = 60 * kTicksPerSecond;
    static constexpr int64_t kTicksPerHour = 60 * kTicksPerMinute;
    static constexpr int64_t kTicksPerDay = 24 * kTicksPerHour;

    constexpr TimeSpan() = default;
    // Explicit, so that a bare number can't silently pass for a span of that many ticks.
    constexpr explicit TimeSpan(int64_t ticks) : ticks_(ticks) {}
    TimeSpan(int hours, int minutes, int seconds);
    TimeSpan(int days, int hours, int minutes, int seconds, int milliseconds = 0);

    static TimeSpan FromDays(double days) { return From(days, kTicksPerDay); }
    static TimeSpan FromHours(double hours) { return From(hours, kTicksPerHour); }
    static TimeSpan FromMinutes(double minutes) { return From(minutes, kTicksPerMinute); }
    static TimeSpan FromSeconds(double seconds) { return From(seconds, kTicksPerSecond); }
    static TimeSpan FromMilliseconds(double milliseconds) { return From(milliseconds, kTicksPerMillisecond); }

    static constexpr TimeSpan Min() { return TimeSpan(INT64_MIN); }
    static constexpr TimeSpan Max() { return TimeSpan(INT64_MAX); }

    constexpr int64_t Ticks() const { return ticks_; }

    // The parts add up to the whole; those of a negative span are negative or 0.
    constexpr int Days() const { return static_cast<int>(ticks_ / kTicksPerDay); }
    // Division and remainder both cut towards zero. 90 minutes give 1 hour and 30 minutes, -90
    // minutes give -1 and -30.
    constexpr int Hours() const { return static_cast<int>(ticks_ / kTicksPerHour % 24); }
    constexpr int Minutes() const { return static_cast<int>(ticks_ / kTicksPerMinute % 60); }
    constexpr int Seconds() const { return static_cast<int>(ticks_ / kTicksPerSecond % 60); }
    constexpr int Milliseconds() const { return static_cast<int>(ticks_ / kTicksPerMillisecond % 1000); }

    // Keeps the fraction, unlike Days: 36 hours give 1.5 here and 1 there.
    constexpr double TotalDays() const { return static_cast<double>(ticks_) / kTicksPerDay; }
    constexpr double TotalHours() const { return static_cast<double>(ticks_) / kTicksPerHour; }
    constexpr double TotalMinutes() const { return static_cast<double>(ticks_) / kTicksPerMinute; }
    constexpr double TotalSeconds() const { return static_cast<double>(ticks_) / kTicksPerSecond; }
    constexpr double TotalMilliseconds() const { return static_cast<double>(ticks_) / kTicksPerMillisecond; }

    TimeSpan operator+(TimeSpan o) const;
    TimeSpan operator-(TimeSpan o) const;
    // Goes through the checked subtraction, so negating Min() throws: its positive counterpart is
    // one tick more than Max().
    TimeSpan operator-() const { return TimeSpan() - *this; }
    TimeSpan& operator+=(TimeSpan o) { return *this = *this + o; }
    TimeSpan& operator-=(TimeSpan o) { return *this = *this - o; }
    // Compares the tick counts, so spans built from different units are equal when their ticks
    // are.
    constexpr auto operator<=>(const TimeSpan&) const = default;

private:
    static TimeSpan From(double count, int64_t ticksEach);

    int64_t ticks_ = 0;
};
