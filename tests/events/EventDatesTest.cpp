/*
 * Checks the calendar arithmetic behind repeating events: weeks of a month, ends computed from a
 * beginning and a length, and the search for the window that is open, next or already over.
 * Entries are built in code as a one-time date or as week, day, hour and minute with a length in
 * minutes. Some helpers are given the moment as an argument, others read the server clock, so
 * those tests set that clock first. Expected dates can be checked by hand against March 2026.
 */
#include <gtest/gtest.h>

#include "backend/ServerTime.h"
#include "engine/base/Json.h"
#include "events/APIExtensions.h"
#include "events/EventDatesHelper.h"

namespace {

// March 2026 begins on a Sunday: the 2nd is the Monday of its second week.
Date March(int day, int hour = 0, int minute = 0, int second = 0) { return {2026, 3, day, hour, minute, second}; }

// The search returns a pointer into the vector, and subtracting the vector's start turns it into
// an index. The optional keeps index 0 apart from nothing found. The index stays usable after a
// temporary vector passed by the caller is gone, which the pointer would not.
std::optional<int> OpenAt(const std::vector<DateInfo>& dates, RepeatType type, const Date& moment) {
    const DateInfo* info = EventDatesHelper::FindActiveAt(dates, type, moment);
    return info ? std::optional(static_cast<int>(info - dates.data())) : std::nullopt;
}

void SetNow(const Date& local) { ServerTime::SetNow(local.WithKind(DateKind::Local)); }

}  // namespace

TEST(EventDates, WeeksOfAMonthBeginOnMondays) {
    // A month's first week may be a single day: Sunday 1 March is week 1 and Monday the 2nd opens
    // week 2, so Tuesday the 31st falls in week 6. June 2026 begins on a Monday and has a full
    // first week.
    for (const auto& [date, week] : {std::pair{March(1), 1},
                                     {March(2), 2},
                                     {March(31), 6},
                                     {Date(2026, 6, 7), 1},
                                     {Date(2026, 6, 8), 2},
                                     {Date(2024, 12, 31), 6}})
        EXPECT_EQ(APIExtensions::GetWeekOfMonth(date), week) << date.ToIso();
    // Both dates are Mondays seven days apart, so a new year in between must not disturb the
    // count.
    EXPECT_EQ(APIExtensions::GetWeeks(Date(2025, 12, 29), Date(2026, 1, 5)), 1);
}

TEST(EventDates, EndsAreBeginningsAndTheirLength) {
    using Time = GameEventDurationTime;
    auto plus = [](const Time& begin, double minutes) {
        return APIExtensions::ToGameEventDurationTimeFromDuration(begin, TimeSpan::FromMinutes(minutes));
    };
    // Saturday 22:00 plus 30 hours is 8 days and 4 hours, carried over as week 1, day 1, 04:00.
    EXPECT_EQ(plus({0, 6, 22, 0}, 1800), (Time{1, 1, 4, 0}));
    // Sunday is day 7 of its own week, so this total of 7 days and 22 hours does not carry into
    // week 1.
    EXPECT_EQ(plus({0, 6, 22, 0}, 1440), (Time{0, 7, 22, 0}));
    // 7 days plus 7 days make 14, written as week 2, day 0. GetDuration must read that form back
    // as the same 7 days.
    EXPECT_EQ(plus({0, 7, 0, 0}, 7 * 1440), (Time{2, 0, 0, 0}));
    EXPECT_EQ(APIExtensions::GetDuration({0, 7, 0, 0}, {2, 0, 0, 0}), TimeSpan::FromDays(7));
}

TEST(EventDates, WindowsOpenAndClose) {
    struct Case {
        RepeatType type;
        DateInfo info;
        Date first;
        Date end;
    };
    for (const Case& window : {
             // The lengths are 3 days, 2 hours, 30 hours and 6 days. Between them the windows
             // cross the end of a month and the step from Sunday to Monday, where a begin computed
             // from the current week or month could go astray.
             Case{RepeatType::None, DateInfo::Once(March(30, 10), 4320), March(30, 10), Date(2026, 4, 2, 10)},
             Case{RepeatType::Weekly, DateInfo::Repeated({0, 1, 10, 0}, 120), March(9, 10), March(9, 12)},
             Case{RepeatType::Weekly, DateInfo::Repeated({0, 6, 22, 0}, 1800), March(7, 22), March(9, 4)},
             Case{RepeatType::Monthly, DateInfo::Repeated({3, 3, 10, 0}, 8640), March(11, 10), March(17, 10)},
         }) {
        auto isOpen = [&](const Date& at) { return OpenAt({window.info}, window.type, at).has_value(); };
        // One tick on either side pins the edges: the beginning belongs to the window, the end
        // does not.
        TimeSpan tick(1);
        EXPECT_FALSE(isOpen(window.first - tick)) << window.first.ToIso();
        for (Date at = window.first; at < window.end; at += TimeSpan::FromHours(1)) EXPECT_TRUE(isOpen(at));
        EXPECT_TRUE(isOpen(window.end - tick)) << window.end.ToIso();
        EXPECT_FALSE(isOpen(window.end)) << window.end.ToIso();
    }
}

TEST(EventDates, AMonthlyWindowOpensInItsWeekAlone) {
    std::vector<DateInfo> dates{DateInfo::Repeated({2, 3, 8, 0}, 60)};
    // The 4th is the Wednesday of week 2; the 11th is also a Wednesday, but of week 3.
    EXPECT_TRUE(OpenAt(dates, RepeatType::Monthly, March(4, 8)));
    EXPECT_FALSE(OpenAt(dates, RepeatType::Monthly, March(11, 8)));
}

TEST(EventDates, AnEntryWithoutAnEndEndsTheSearch) {
    DateInfo open = DateInfo::Repeated({0, 1, 10, 0}, 120);
    DateInfo broken = open;
    broken.gameEventDuration.timeEnd.reset();
    // The first entry is merely closed on a Monday, so the search goes on and finds index 1.
    EXPECT_EQ(OpenAt({DateInfo::Repeated({0, 2, 0, 0}, 1), open}, RepeatType::Weekly, March(9, 11)), 1);
    // Here the missing end stops the search at index 0, although the entry behind it is open.
    EXPECT_EQ(OpenAt({broken, open}, RepeatType::Weekly, March(9, 11)), std::nullopt);
}

TEST(EventDates, ARunningWindowKeepsItsBeginningPastSunday) {
    DateInfo info = DateInfo::Repeated({0, 6, 22, 0}, 1800);
    // The second moment is on Monday, already in the next calendar week, 30 seconds before the
    // end. The beginning must still be Saturday the 7th.
    for (const Date& now : {March(7, 23), March(9, 3, 59, 30)}) {
        SetNow(now);
        EXPECT_EQ(EventDatesHelper::GetBeginTime(now, info.gameEventDuration), March(7, 22));
        EXPECT_EQ(EventDatesHelper::GetLeftEventTime(info.gameEventDuration), March(9, 4) - now);
        auto window = EventDatesHelper::GetStartEndEvent({info}, RepeatType::Weekly);
        ASSERT_TRUE(window);
        EXPECT_EQ(window->begin, March(7, 22));
        EXPECT_EQ(window->end, March(9, 4));
        EXPECT_EQ(EventDatesHelper::GetIterations(March(7, 22), {info}, RepeatType::Weekly), 0);
    }
    // An hour past the end the window counts as one finished iteration, and the next begins on the
    // following Saturday.
    SetNow(March(9, 5));
    EXPECT_EQ(EventDatesHelper::GetIterations(March(7, 22), {info}, RepeatType::Weekly), 1);
    EXPECT_EQ(EventDatesHelper::GetStartEndEvent({info}, RepeatType::Weekly)->begin, March(14, 22));
}

TEST(EventDates, TheNextWindowIsFound) {
    struct Case {
        RepeatType type;
        DateInfo info;
        std::optional<Date> begin;
    };
    SetNow(March(11, 12));  // Wednesday of the third week
    // The search stays within the current week or month. Tuesday's weekly window is past and gives
    // nothing, not next Tuesday's; the monthly one of week 2 lay on the 6th and gives nothing
    // either.
    for (const Case& next : {
             Case{RepeatType::None, DateInfo::Once(March(20), 60), March(20)},
             Case{RepeatType::None, DateInfo::Once(March(10), 60), {}},
             Case{RepeatType::Weekly, DateInfo::Repeated({0, 5, 8, 0}, 60), March(13, 8)},
             Case{RepeatType::Weekly, DateInfo::Repeated({0, 3, 8, 0}, 60), March(11, 8)},  // ended, but today
             Case{RepeatType::Weekly, DateInfo::Repeated({0, 2, 8, 0}, 60), {}},
             Case{RepeatType::Monthly, DateInfo::Repeated({4, 2, 8, 0}, 60), March(17, 8)},
             Case{RepeatType::Monthly, DateInfo::Repeated({2, 5, 8, 0}, 60), {}},
         }) {
        auto window = EventDatesHelper::GetStartEndEvent({next.info}, next.type);
        EXPECT_EQ(window ? std::optional(window->begin) : std::nullopt, next.begin)
            << static_cast<int>(next.type) << WriteJson(next.info);
    }
}

TEST(EventDates, EndedWindowsAreCounted) {
    std::vector<DateInfo> dates{DateInfo::Repeated({0, 1, 8, 0}, 60), DateInfo::Repeated({0, 4, 8, 0}, 60)};
    SetNow(March(11, 12));
    // Counting back from Wednesday the 11th, the ended windows began on Monday the 9th, Thursday
    // the 5th, Monday the 2nd and Thursday 26 February, so each earlier start takes in one more.
    for (const auto& [since, count] : {std::pair{March(9), 1}, {March(4), 2}, {March(2), 3}, {Date(2026, 2, 25), 4}})
        EXPECT_EQ(EventDatesHelper::GetIterations(since, dates, RepeatType::Weekly), count) << since.ToIso();
    // Read as monthly, the same entries name week 0, and nothing is counted.
    EXPECT_EQ(EventDatesHelper::GetIterations(March(2), dates, RepeatType::Monthly), 0);
}
