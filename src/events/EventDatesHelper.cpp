/*
 * Works out when event windows open and close, from an entry's own date or from points of the week
 * that repeat. A repeating window whose begin and end carry the same week number is looked up in
 * the calendar week of the moment; the others are sought backwards from there, week by week.
 * Lookups that need the present read the server clock once and pass that moment down. The helpers
 * dereference both ends of a duration, so the loops over entries test IsWhole first.
 */
#include "events/EventDatesHelper.h"

#include <algorithm>

#include "backend/ServerTime.h"
#include "events/APIExtensions.h"

namespace {

using Window = EventDatesHelper::Window;

constexpr int64_t kTicksPerWeek = 7 * TimeSpan::kTicksPerDay;

Window OnceWindow(const DateInfo& info) { return {info.date, info.date + TimeSpan::FromMinutes(info.duration)}; }

bool StaysInItsWeek(const GameEventDuration& duration) { return duration.timeBegin->week == duration.timeEnd->week; }

// Counts the days from the moment's weekday to the wanted one, which may go back: on a Sunday (7)
// a begin on Monday (1) gives -6. The result may lie after the moment.
Date BeginInWeekOf(const Date& moment, const GameEventDurationTime& begin) {
    int days = static_cast<int>(begin.day) - EventDatesHelper::GetDayOfWeek(moment);
    return moment.Midnight().AddDays(days) + TimeSpan(static_cast<int>(begin.hour), static_cast<int>(begin.minute), 0);
}

// The week in which a month ends and the next one begins is the last of the one and the first of the other.
bool IsInWeek(const Date& date, uint32_t week) {
    // For Wednesday the 30th in a month of 30 days this is the 4th of the next month, so the date
    // matches both week 5 and week 1.
    Date sunday = date.AddDays(7 - EventDatesHelper::GetDayOfWeek(date));
    return APIExtensions::GetWeekOfMonth(date) == static_cast<int>(week) ||
           APIExtensions::GetWeekOfMonth(sunday) == static_cast<int>(week);
}

// The latest window that runs at this moment, for windows that go on past Sunday.
std::optional<Date> BeginOfLongWindow(const Date& moment, const GameEventDuration& duration, RepeatType type) {
    TimeSpan length = APIExtensions::GetDuration(*duration.timeBegin, *duration.timeEnd);
    Date begin = BeginInWeekOf(moment, *duration.timeBegin);
    // Steps back until a window has already ended. With one from Saturday to Tuesday, on a Monday
    // the coming Saturday is skipped as not yet begun, and the last one is returned because its
    // end still lies ahead.
    for (; begin + length > moment; begin -= TimeSpan(kTicksPerWeek)) {
        bool isIts = type != RepeatType::Monthly || IsInWeek(begin, duration.timeBegin->week);
        if (begin <= moment && isIts) return begin;
    }
    return {};
}

bool IsOpen(const GameEventDuration& duration, RepeatType type, const Date& moment) {
    if (!StaysInItsWeek(duration)) return BeginOfLongWindow(moment, duration, type).has_value();
    bool isItsWeek = type != RepeatType::Monthly ||
                     APIExtensions::GetWeekOfMonth(moment) == static_cast<int>(duration.timeBegin->week);
    Date begin = BeginInWeekOf(moment, *duration.timeBegin);
    // The begin belongs to the window and the end doesn't.
    return isItsWeek && begin <= moment && moment < EventDatesHelper::GetEndTime(begin, duration);
}

// A window counts as the next one for the whole day on which it ends.
std::optional<Window> NextWindow(const GameEventDuration& duration, RepeatType type, const Date& now) {
    Date begin = EventDatesHelper::GetBeginTime(now, duration);
    bool isAhead = begin > now || EventDatesHelper::GetEndTime(begin, duration).Midnight() >= now.Midnight();
    // Only a closed window is moved to its own week, since an open one may have begun in an
    // earlier week. In week 1 a window of week 3 moves on by 2 weeks; in week 4 the difference is
    // -1, and none is left this month.
    if (type == RepeatType::Monthly && !IsOpen(duration, type, now)) {
        int weeks = static_cast<int>(duration.timeBegin->week) - APIExtensions::GetWeekOfMonth(now);
        begin += TimeSpan(weeks * kTicksPerWeek);
        isAhead = weeks > 0 || (weeks == 0 && isAhead);
    }
    if (!isAhead) return {};
    return Window{begin, EventDatesHelper::GetEndTime(begin, duration)};
}

int EndedSince(const Date& since, const GameEventDuration& duration, const Date& now) {
    Date begin = BeginInWeekOf(since, *duration.timeBegin);
    // Midnights are compared so that a window that began earlier on the day of `since` still
    // counts.
    if (begin.Midnight() < since.Midnight()) begin += TimeSpan(kTicksPerWeek);
    Date end = EventDatesHelper::GetEndTime(begin, duration);
    // If the first end lies 15 days back, 15 / 7 gives 2, and the first window itself makes 3.
    return end > now ? 0 : static_cast<int>((now - end).Ticks() / kTicksPerWeek) + 1;
}

}  // namespace

int EventDatesHelper::GetDayOfWeek(const Date& date) {
    return date.DayOfWeek() == Weekday::Sunday ? 7 : static_cast<int>(date.DayOfWeek());
}

const DateInfo* EventDatesHelper::FindActive(const std::vector<DateInfo>& dates, RepeatType type) {
    return FindActiveAt(dates, type, ServerTime::Now());
}

// The first open entry in the list wins. The pointer leads into `dates`, so it holds only while
// that vector stays unchanged.
const DateInfo* EventDatesHelper::FindActiveAt(const std::vector<DateInfo>& dates, RepeatType type,
                                               const Date& moment) {
    for (const DateInfo& info : dates) {
        if (type == RepeatType::None) {
            Window window = OnceWindow(info);
            if (window.begin <= moment && moment < window.end) return &info;
            continue;
        }
        const GameEventDuration& duration = info.gameEventDuration;
        if (!duration.IsWhole()) return nullptr;
        if (IsOpen(duration, type, moment)) return &info;
    }
    return nullptr;
}

Window EventDatesHelper::GetOpenWindow(const DateInfo& active, RepeatType type, const Date& moment) {
    if (type == RepeatType::None) return OnceWindow(active);
    Date begin = GetBeginTime(moment, active.gameEventDuration);
    return {begin, GetEndTime(begin, active.gameEventDuration)};
}

Date EventDatesHelper::GetBeginTime(const Date& moment, const GameEventDuration& duration) {
    if (duration.timeEnd && !StaysInItsWeek(duration)) {
        // No repeat type is passed in, so a begin in week 0 is taken as weekly.
        RepeatType type = duration.timeBegin->week == 0 ? RepeatType::Weekly : RepeatType::Monthly;
        if (auto running = BeginOfLongWindow(moment, duration, type)) return *running;
    }
    return BeginInWeekOf(moment, *duration.timeBegin);
}

Date EventDatesHelper::GetEndTime(const Date& begin, const GameEventDuration& duration) {
    return begin + APIExtensions::GetDuration(*duration.timeBegin, *duration.timeEnd);
}

TimeSpan EventDatesHelper::GetLeftEventTime(const GameEventDuration& duration) {
    Date now = ServerTime::Now();
    now -= TimeSpan(now.Ticks() % TimeSpan::kTicksPerSecond);
    return GetEndTime(GetBeginTime(now, duration), duration) - now;
}

std::optional<Window> EventDatesHelper::GetStartEndEvent(const std::vector<DateInfo>& dates, RepeatType type) {
    Date now = ServerTime::Now();
    for (const DateInfo& info : dates) {
        if (type == RepeatType::None) {
            Window window = OnceWindow(info);
            // This takes in windows still ahead, however far. The first in the list wins, even if
            // a later entry begins sooner.
            if (window.end > now) return window;
            continue;
        }
        const GameEventDuration& duration = info.gameEventDuration;
        if (!duration.IsWhole()) continue;
        if (auto window = NextWindow(duration, type, now)) return window;
    }
    return {};
}

// The hour in which a window ends counts as its own.
int EventDatesHelper::GetIterations(const Date& since, const std::vector<DateInfo>& dates, RepeatType type) {
    if (type != RepeatType::Weekly) return 0;
    Date now = ServerTime::Now();
    int fullWeeks = APIExtensions::GetWeeks(since, now) - 1;
    int count = 0;
    for (const DateInfo& info : dates) {
        const GameEventDuration& duration = info.gameEventDuration;
        if (!duration.IsWhole()) continue;
        if (!StaysInItsWeek(duration)) {
            count += EndedSince(since, duration, now);
            continue;
        }
        int endDay = static_cast<int>(duration.timeEnd->day);
        int today = GetDayOfWeek(now);
        bool hasEnded = endDay < today || (endDay == today && static_cast<int>(duration.timeEnd->hour) < now.Hour());
        bool wasAhead = static_cast<int>(duration.timeBegin->day) >= GetDayOfWeek(since);
        // The first and the current week are judged by their days, those between count in full.
        // From a Wednesday to a Friday with fullWeeks at 2, a window on Thursdays gives 2 + 1 + 1
        // = 4.
        count += std::max(fullWeeks, 0) + (fullWeeks >= 0 && wasAhead ? 1 : 0) + (hasEnded ? 1 : 0);
    }
    return count;
}
