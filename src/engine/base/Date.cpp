/*
 * Keeps a date as ticks since the start of year 1, with a kind that tells whether they are UTC or
 * local time. Calendar fields are worked out from the ticks when asked for, and sums go through
 * FromTicks, which throws outside the years 1 to 9999. Between UTC and local time, ZoneOffset asks
 * the system's zone and LocalToUtc searches for the offset that fits. firstPass_ remembers which
 * of two equal local times is meant when a clock is put back.
 */
#include "engine/base/Date.h"

#include <fmt/core.h>

#include <algorithm>
#include <chrono>
#include <ctime>

#include "engine/base/Error.h"

namespace {

constexpr int64_t kDaysToUnixStart = 719'162;  // from the start of year 1

std::chrono::year_month_day CalendarDay(int64_t ticks) {
    return std::chrono::sys_days(std::chrono::days(ticks / TimeSpan::kTicksPerDay - kDaysToUnixStart));
}

// Rounds down where / rounds towards zero: -1 by 60 gives -1, not 0. The divisor must be positive.
int64_t FloorDivide(int64_t a, int64_t b) { return a / b - (a % b < 0); }

// Local time is UTC and this. Old zones have odd seconds, which are rounded away: offsets are written in minutes.
int64_t ZoneOffset(int64_t utcTicks) {
    time_t seconds = FloorDivide(utcTicks, TimeSpan::kTicksPerSecond) - kDaysToUnixStart * 86400;
    tm local{};
    localtime_r(&seconds, &local);
    // Adding 30 before rounding down gives the nearest minute: 1172 seconds become 20 minutes.
    return FloorDivide(local.tm_gmtoff + 30, 60) * TimeSpan::kTicksPerMinute;
}

// A clock that is put back shows an hour twice; one that is put forward leaves an hour out, and what is written in it
// counts as if the clock had not been changed yet.
int64_t LocalToUtc(int64_t localTicks, bool firstPass) {
    // No zone is a whole day away from UTC, so these two moments lie on either side of the one
    // sought, and a change of the clock near it shows as two different offsets.
    int64_t before = ZoneOffset(localTicks - TimeSpan::kTicksPerDay);
    int64_t after = ZoneOffset(localTicks + TimeSpan::kTicksPerDay);
    // An offset fits when the UTC time that it leads to really has it. Going from +2 to +1 hours,
    // 02:30 fits both: 00:30 UTC is the first pass and 01:30 UTC the second.
    bool fitsBefore = ZoneOffset(localTicks - before) == before;
    bool fitsAfter = ZoneOffset(localTicks - after) == after;
    // In an hour that is left out neither fits and the offset before the change is used: going
    // from +1 to +2, 02:30 becomes 01:30 UTC.
    return localTicks - (fitsAfter && !(fitsBefore && firstPass) ? after : before);
}

// Takes so many digits from the front; -1 when they aren't there.
int TakeDigits(std::string_view& text, size_t count) {
    // On failure the text stays untouched, so a caller can take several parts in a row and check
    // them together at the end.
    if (text.size() < count) return -1;
    int number = 0;
    for (char digit : text.substr(0, count)) {
        if (digit < '0' || digit > '9') return -1;
        number = number * 10 + (digit - '0');
    }
    text.remove_prefix(count);
    return number;
}

bool TakeMark(std::string_view& text, char mark) {
    if (text.empty() || text.front() != mark) return false;
    text.remove_prefix(1);
    return true;
}

// ".5" as ticks; 0 when there is none, -1 when it is malformed.
int64_t TakeFraction(std::string_view& text) {
    if (!TakeMark(text, '.')) return 0;
    size_t digits = std::min(text.find_first_not_of("0123456789"), text.size());
    // A tick is a ten-millionth of a second, so a finer fraction than 7 digits couldn't be kept.
    if (digits == 0 || digits > 7) return -1;
    int64_t ticks = TakeDigits(text, digits);
    // Fills up to 7 digits: ".5" becomes 5,000,000 ticks.
    for (; digits < 7; ++digits) ticks *= 10;
    return ticks;
}

bool IsTime(int hour, int minute, int second) {
    return hour >= 0 && hour < 24 && minute >= 0 && minute < 60 && second >= 0 && second < 60;
}

}  // namespace

Date::Date(int year, int month, int day, int hour, int minute, int second, int millisecond, DateKind kind)
    : kind_(kind) {
    // The month is checked before DaysInMonth, which would throw an error of its own for a wrong
    // one.
    if (year < 1 || year > 9999 || month < 1 || month > 12 || day < 1 || day > DaysInMonth(year, month) ||
        !IsTime(hour, minute, second) || millisecond < 0 || millisecond > 999)
        throw Error(
            fmt::format("{}-{}-{} {}:{}:{}.{} is no date.", year, month, day, hour, minute, second, millisecond));
    std::chrono::sys_days calendarDay = std::chrono::year(year) / month / day;
    TimeSpan time(0, hour, minute, second, millisecond);
    // Days before 1970 are negative in the calendar; the constant shifts them so that 1 January of
    // year 1 is day 0.
    ticks_ = (calendarDay.time_since_epoch().count() + kDaysToUnixStart) * TimeSpan::kTicksPerDay + time.Ticks();
}

Date Date::FromTicks(int64_t ticksSinceYear1, DateKind kind) {
    if (ticksSinceYear1 < 0 || ticksSinceYear1 > kMaxTicks) throw Error("A date lies outside the years 1 to 9999.");
    return Date(ticksSinceYear1, kind);
}

Date Date::FromUnixMilliseconds(int64_t milliseconds) {
    int64_t ticks;
    // Catches what doesn't fit into 64 bits; the sum below checks the range of years.
    if (__builtin_mul_overflow(milliseconds, TimeSpan::kTicksPerMillisecond, &ticks))
        throw Error("A date lies outside the years 1 to 9999.");
    return UnixStart() + TimeSpan(ticks);
}

Date Date::MachineUtcNow() {
    auto sinceStart = std::chrono::system_clock::now().time_since_epoch();
    using Ticks = std::chrono::duration<int64_t, std::ratio<1, TimeSpan::kTicksPerSecond>>;
    return UnixStart() + TimeSpan(std::chrono::duration_cast<Ticks>(sinceStart).count());
}

double Date::UnixSeconds() const { return (ToUtc() - UnixStart()).TotalSeconds(); }

int64_t Date::UnixMilliseconds() const {
    // Rounds down before 1970 as well: one tick before the start is -1 ms, not 0.
    return FloorDivide((ToUtc() - UnixStart()).Ticks(), TimeSpan::kTicksPerMillisecond);
}

int Date::Year() const { return static_cast<int>(CalendarDay(ticks_).year()); }
int Date::Month() const { return static_cast<int>(static_cast<unsigned>(CalendarDay(ticks_).month())); }
int Date::Day() const { return static_cast<int>(static_cast<unsigned>(CalendarDay(ticks_).day())); }
int Date::DayOfYear() const { return (*this - Date(Year(), 1, 1)).Days() + 1; }

int Date::DaysInMonth(int year, int month) {
    if (month < 1 || month > 12) throw Error(fmt::format("There is no month {}.", month));
    std::chrono::year_month_day_last last = std::chrono::year(year) / month / std::chrono::last;
    return static_cast<int>(static_cast<unsigned>(last.day()));
}

Date Date::AddMonths(int months) const {
    // Counts months from year 0, so year 1 begins at 12. 31 January 2023 and one month is 24277:
    // year 2023, remainder 1, which is February.
    int64_t month = int64_t{Year()} * 12 + Month() - 1 + months;
    if (month < 12 || month >= 12 * 10'000) throw Error("A date lies outside the years 1 to 9999.");
    int year = static_cast<int>(month / 12);
    int monthOfYear = static_cast<int>(month % 12) + 1;
    // A day that the new month lacks becomes its last: 31 January turns into 28 February. The time
    // of day is added afterwards.
    return Date(year, monthOfYear, std::min(Day(), DaysInMonth(year, monthOfYear)), 0, 0, 0, 0, kind_) + TimeOfDay();
}

Date Date::AddYears(int years) const {
    // Keeps 12 * years within an int.
    if (std::abs(int64_t{years}) > 9999) throw Error("A date lies outside the years 1 to 9999.");
    return AddMonths(12 * years);
}

Date Date::operator+(TimeSpan span) const {
    int64_t ticks;
    // -1 lies outside the range, so FromTicks throws for an overflow too.
    if (__builtin_add_overflow(ticks_, span.Ticks(), &ticks)) ticks = -1;
    return FromTicks(ticks, kind_);
}

Date Date::operator-(TimeSpan span) const {
    int64_t ticks;
    if (__builtin_sub_overflow(ticks_, span.Ticks(), &ticks)) ticks = -1;
    return FromTicks(ticks, kind_);
}

Date Date::LocalFromUtc(int64_t utcTicks) {
    int64_t ticks = utcTicks + ZoneOffset(utcTicks);
    Date local(std::clamp<int64_t>(ticks, 0, kMaxTicks), DateKind::Local);
    // Uses the ticks before the clamp. If reading them as the second pass doesn't lead back to the
    // same UTC time, this is the first pass.
    local.firstPass_ = LocalToUtc(ticks, false) != utcTicks;
    return local;
}

// A date of another kind than Local is taken as UTC here, while ToUtc takes one of another kind
// than Utc as local.
Date Date::ToLocal() const { return kind_ == DateKind::Local ? *this : LocalFromUtc(ticks_); }

Date Date::ToUtc() const {
    if (kind_ == DateKind::Utc) return *this;
    return Date(std::clamp<int64_t>(LocalToUtc(ticks_, firstPass_), 0, kMaxTicks), DateKind::Utc);
}

TimeSpan Date::UtcOffset() const {
    // Asks LocalToUtc directly, since the clamp in ToUtc would falsify the offset at the ends of
    // the range.
    return kind_ == DateKind::Utc ? TimeSpan() : TimeSpan(ticks_ - LocalToUtc(ticks_, firstPass_));
}

std::string Date::ToIso() const {
    std::string text =
        fmt::format("{:04}-{:02}-{:02}T{:02}:{:02}:{:02}", Year(), Month(), Day(), Hour(), Minute(), Second());
    if (int64_t fraction = ticks_ % TimeSpan::kTicksPerSecond) {
        text += fmt::format(".{:07}", fraction);
        // The fraction isn't 0 here, so a digit remains: ".5000000" becomes ".5".
        text.erase(text.find_last_not_of('0') + 1);
    }
    if (kind_ == DateKind::Utc) text += 'Z';
    if (kind_ == DateKind::Local) {
        int64_t minutes = UtcOffset().Ticks() / TimeSpan::kTicksPerMinute;
        // The sign is written apart from the hours, which are 0 for an offset of -30 minutes:
        // "-00:30".
        text += fmt::format("{}{:02}:{:02}", minutes < 0 ? '-' : '+', std::abs(minutes) / 60, std::abs(minutes) % 60);
    }
    return text;
}

std::optional<Date> Date::ParseIso(std::string_view text) {
    int year = TakeDigits(text, 4);
    int month = TakeMark(text, '-') ? TakeDigits(text, 2) : -1;
    int day = TakeMark(text, '-') ? TakeDigits(text, 2) : -1;
    // A part that couldn't be taken is -1 and fails here. The month must be checked first, because
    // DaysInMonth throws for a wrong one.
    if (year < 1 || month < 1 || month > 12 || day < 1 || day > DaysInMonth(year, month)) return {};
    if (text.empty()) return Date(year, month, day);

    int hour = TakeMark(text, 'T') ? TakeDigits(text, 2) : -1;
    int minute = TakeMark(text, ':') ? TakeDigits(text, 2) : -1;
    // Seconds may be left out, but a colon without two digits after it is refused.
    int second = TakeMark(text, ':') ? TakeDigits(text, 2) : 0;
    int64_t fraction = TakeFraction(text);
    if (!IsTime(hour, minute, second) || fraction < 0) return {};
    Date date = Date(year, month, day, hour, minute, second) + TimeSpan(fraction);
    if (text.empty()) return date;
    if (text == "Z") return date.WithKind(DateKind::Utc);

    int sign = TakeMark(text, '-') ? -1 : TakeMark(text, '+') ? 1 : 0;
    int offsetHours = TakeDigits(text, 2);
    int offsetMinutes = TakeMark(text, ':') ? TakeDigits(text, 2) : -1;
    if (sign == 0 || !IsTime(offsetHours, offsetMinutes, 0) || !text.empty()) return {};
    // Taking the offset off gives UTC: 12:00 at +02:00 is 10:00 UTC. The result is in this
    // machine's zone, and the written offset isn't kept.
    return LocalFromUtc(date.ticks_ - sign * TimeSpan(offsetHours, offsetMinutes, 0).Ticks());
}
