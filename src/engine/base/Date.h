#pragma once

#include <compare>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

#include "engine/base/TimeSpan.h"

enum class DateKind { None, Utc, Local };
enum class Weekday { Sunday, Monday, Tuesday, Wednesday, Thursday, Friday, Saturday };

// A moment from 1 January of year 1 to the end of year 9999 on the Gregorian calendar, in steps of 100 ns. The game
// asks Clock for the present one. Comparing and subtracting look at the written time only, whatever the kinds. Parts
// that are no date and results beyond the ends are an Error.
class Date {
public:
    constexpr Date() = default;  // the first moment of year 1, without a kind
    Date(int year, int month, int day, int hour = 0, int minute = 0, int second = 0, int millisecond = 0,
         DateKind kind = DateKind::None);
    static Date FromTicks(int64_t ticksSinceYear1, DateKind kind = DateKind::None);
    static Date FromUnixSeconds(double seconds) { return UnixStart() + TimeSpan::FromSeconds(seconds); }
    static Date FromUnixMilliseconds(int64_t milliseconds);
    static Date MachineUtcNow();  // for Clock: the rest of the game would miss the time that tests set

    static constexpr Date Min() { return {}; }
    static constexpr Date Max() { return Date(kMaxTicks, DateKind::None); }
    static constexpr Date UnixStart() { return Date(kUnixStartTicks, DateKind::Utc); }

    constexpr int64_t Ticks() const { return ticks_; }
    constexpr DateKind Kind() const { return kind_; }
    constexpr Date WithKind(DateKind kind) const { return Date(ticks_, kind); }  // the same written time
    double UnixSeconds() const;                                                  // of the moment in UTC
    int64_t UnixMilliseconds() const;

    int Year() const;
    int Month() const;
    int Day() const;
    int Hour() const { return TimeOfDay().Hours(); }
    int Minute() const { return TimeOfDay().Minutes(); }
    int Second() const { return TimeOfDay().Seconds(); }
    int Millisecond() const { return TimeOfDay().Milliseconds(); }
    int DayOfYear() const;
    Weekday DayOfWeek() const { return static_cast<Weekday>((ticks_ / TimeSpan::kTicksPerDay + 1) % 7); }
    TimeSpan TimeOfDay() const { return TimeSpan(ticks_ % TimeSpan::kTicksPerDay); }
    Date Midnight() const { return *this - TimeOfDay(); }  // the start of the same day

    static int DaysInMonth(int year, int month);

    Date AddDays(double days) const { return *this + TimeSpan::FromDays(days); }
    Date AddMonths(int months) const;  // 31 January and one month is the last day of February
    Date AddYears(int years) const;
    Date operator+(TimeSpan span) const;
    Date operator-(TimeSpan span) const;
    TimeSpan operator-(const Date& o) const { return TimeSpan(ticks_ - o.ticks_); }
    Date& operator+=(TimeSpan span) { return *this = *this + span; }
    Date& operator-=(TimeSpan span) { return *this = *this - span; }
    constexpr bool operator==(const Date& o) const { return ticks_ == o.ticks_; }
    constexpr auto operator<=>(const Date& o) const { return ticks_ <=> o.ticks_; }

    // Through the machine's time zone. A date without a kind is taken for UTC by ToLocal and for local by ToUtc. There
    // and back is the same moment, also in the hour that a clock shows twice; at the ends of time the result stops
    // there.
    Date ToLocal() const;
    Date ToUtc() const;
    TimeSpan UtcOffset() const;  // of local time at this moment, in whole minutes; 0 for UTC

    // "2021-03-05T16:07:09.5Z": the fraction only when there is one; then Z for UTC, the offset ("+02:00") for local
    // time, nothing without a kind.
    std::string ToIso() const;
    // Reads that form; seconds, or the whole time, may be missing. A time with an offset becomes local time.
    static std::optional<Date> ParseIso(std::string_view text);

private:
    static constexpr int64_t kMaxTicks = 3'155'378'975'999'999'999;
    static constexpr int64_t kUnixStartTicks = 621'355'968'000'000'000;

    constexpr Date(int64_t ticks, DateKind kind) : ticks_(ticks), kind_(kind) {}
    static Date LocalFromUtc(int64_t utcTicks);

    int64_t ticks_ = 0;
    DateKind kind_ = DateKind::None;
    bool firstPass_ = false;  // local time in an hour shown twice: this is the earlier of the two moments
};
