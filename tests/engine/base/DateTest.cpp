/*
 * Checks dates and spans against known values: the calendar from year 1 to 9999, adding months,
 * ISO text, local time and Unix time. Date and TimeSpan count in ticks, ten million to a second.
 * Tests that depend on the local zone set up a ZoneOfTest first, which here is two hours ahead of
 * UTC in winter and three in summer.
 */
#include "engine/base/Date.h"

#include <gtest/gtest.h>

#include "engine/base/Error.h"
#include "engine/base/ZoneOfTest.h"

namespace {

// The text must be a valid date, as the result of ParseIso is used unchecked.
std::string AfterMonths(const char* date, int months) { return Date::ParseIso(date)->AddMonths(months).ToIso(); }

}  // namespace

TEST(Date, KnowsTheCalendarFromEndToEnd) {
    // Days are counted from 0 at 1 January of year 1. The rows sit around leap days: 1 March 1900
    // is day 60 because that year has no 29 February, while 2000 has one and ends on day 366.
    struct {
        int year, month, day;
        int64_t days;
        Weekday weekday;
        int dayOfYear;
    } const cases[] = {
        {1, 1, 1, 0, Weekday::Monday, 1},
        {1600, 2, 29, 584081, Weekday::Tuesday, 60},
        {1900, 3, 1, 693654, Weekday::Thursday, 60},
        {1970, 1, 1, 719162, Weekday::Thursday, 1},
        {2000, 12, 31, 730484, Weekday::Sunday, 366},
        {2024, 2, 29, 738944, Weekday::Thursday, 60},
        {9999, 12, 31, 3652058, Weekday::Friday, 365},
    };
    for (const auto& c : cases) {
        // A time just before the next midnight shows that it is cut off and not rounded up.
        Date date(c.year, c.month, c.day, 23, 59, 58, 999);
        SCOPED_TRACE(date.ToIso());
        EXPECT_EQ(date.Midnight().Ticks(), c.days * TimeSpan::kTicksPerDay);
        EXPECT_EQ(date.DayOfWeek(), c.weekday);
        EXPECT_EQ(date.DayOfYear(), c.dayOfYear);
        EXPECT_EQ(date.Year(), c.year);
        EXPECT_EQ(date.Month(), c.month);
        EXPECT_EQ(date.Day(), c.day);
        EXPECT_EQ(date.Hour(), 23);
        EXPECT_EQ(date.Second(), 58);
        EXPECT_EQ(date.Millisecond(), 999);
    }
}

TEST(Date, RefusesWhatIsNoDate) {
    EXPECT_THROW(Date(2023, 2, 29), Error);
    // A century is a leap year only if 400 divides it.
    EXPECT_THROW(Date(1900, 2, 29), Error);
    EXPECT_THROW(Date(10000, 1, 1), Error);
    EXPECT_THROW(Date(2023, 1, 1, 24), Error);
    EXPECT_THROW(Date::Min() - TimeSpan(1), Error);
    EXPECT_THROW(Date::Max() + TimeSpan(1), Error);
    EXPECT_THROW(Date::Max() + TimeSpan::Max(), Error);
    EXPECT_THROW(Date::Min().AddMonths(-1), Error);
    EXPECT_THROW(Date::Max().AddYears(INT32_MAX), Error);
    // 2e7 days are about 1.7e19 ticks, more than 64 bits with a sign can hold.
    EXPECT_THROW(TimeSpan::FromDays(2e7), Error);
    // The smallest value has no positive counterpart.
    EXPECT_THROW(-TimeSpan::Min(), Error);
    EXPECT_EQ((Date::Min() + (Date::Max() - Date::Min())).ToIso(), "9999-12-31T23:59:59.9999999");
}

TEST(Date, AddsMonthsWithinTheirLength) {
    // The day is cut to the length of the new month, so 31 January becomes 29 February in 2024 and
    // 28 February in 2023. Time and zone stay.
    EXPECT_EQ(AfterMonths("2024-01-31T10:00:00Z", 1), "2024-02-29T10:00:00Z");
    EXPECT_EQ(AfterMonths("2023-01-31", 1), "2023-02-28T00:00:00");
    EXPECT_EQ(AfterMonths("2023-03-31", -13), "2022-02-28T00:00:00");
    EXPECT_EQ(AfterMonths("2023-12-15", 1), "2024-01-15T00:00:00");
    EXPECT_EQ(Date(2024, 2, 29).AddYears(1).ToIso(), "2025-02-28T00:00:00");
}

TEST(Date, WritesAndReadsIso) {
    ZoneOfTest zone;
    // These come back unchanged, so zeros at the end of a fraction are left out and an offset is
    // kept.
    for (const char* text : {"2021-03-05T16:07:09.5Z", "2021-03-05T16:07:09", "0001-01-01T00:00:00",
                             "9999-12-31T23:59:59.9999999Z", "2021-07-05T16:07:09.0000001+03:00"}) {
        auto date = Date::ParseIso(text);
        ASSERT_TRUE(date) << text;
        EXPECT_EQ(date->ToIso(), text);
    }
    // 16:07:09 at -05:30 is 21:37:09 in UTC, which is written in the local zone as 23:37:09+02:00.
    EXPECT_EQ(Date::ParseIso("2021-01-05T16:07:09-05:30")->ToIso(), "2021-01-05T23:37:09+02:00");
    EXPECT_EQ(Date::ParseIso("2021-01-05T16:07")->ToIso(), "2021-01-05T16:07:00");
    // The form is strict: two digits each, a T between date and time, no hour 24, one to seven
    // digits of fraction and nothing after the zone.
    for (const char* text : {"", "2021", "2021-3-05", "2021-02-29", "2021-03-05 16:07:09", "2021-03-05T24:00:00",
                             "2021-03-05T16:07:09.", "2021-03-05T16:07:09.12345678", "2021-03-05T16:07:09ZZ",
                             "2021-03-05T16:07:09+2:00", "2021-03-05T16:07:09+02:00 ", "+021-03-05"})
        EXPECT_FALSE(Date::ParseIso(text)) << text;
}

TEST(Date, ComesBackFromLocalTime) {
    ZoneOfTest zone;
    // Each half hour around both changes of the clocks, one of which shows 3:00 to 4:00 twice.
    for (Date start : {Date(2024, 3, 30, 20, 0, 0, 0, DateKind::Utc), Date(2024, 10, 26, 20, 0, 0, 0, DateKind::Utc)}) {
        // Twenty half hours from 20:00 UTC reach 5:30 the next morning, well past the change at
        // 1:00 UTC. In the doubled hour a local date has to remember which of the two it is.
        for (int i = 0; i < 20; ++i) {
            Date utc = start + TimeSpan::FromMinutes(30 * i);
            Date local = utc.ToLocal();
            EXPECT_EQ(local.ToUtc(), utc) << local.ToIso();
            EXPECT_EQ(Date::ParseIso(local.ToIso())->ToUtc(), utc) << local.ToIso();
        }
    }
    EXPECT_EQ(Date(2024, 7, 1, 12).ToUtc().ToIso(), "2024-07-01T09:00:00Z");
    // Without a kind, the winter offset of two hours is taken in both odd cases: 3:30 becomes 1:30
    // UTC.
    EXPECT_EQ(Date(2024, 3, 31, 3, 30).ToUtc().ToIso(), "2024-03-31T01:30:00Z");   // left out by the clock
    EXPECT_EQ(Date(2024, 10, 27, 3, 30).ToUtc().ToIso(), "2024-10-27T01:30:00Z");  // the second of the two
    // A shift by the zone would leave the range of dates, so the ends stay as they are.
    EXPECT_EQ(Date::Min().ToUtc(), Date::Min());
    EXPECT_EQ(Date::Max().ToLocal(), Date::Max());
}

TEST(Date, CountsUnixTime) {
    ZoneOfTest zone;
    Date date(2021, 3, 5, 16, 7, 9, 250, DateKind::Utc);
    EXPECT_EQ(date.UnixSeconds(), 1614960429.25);
    EXPECT_EQ(date.ToLocal().UnixMilliseconds(), 1614960429250);
    EXPECT_EQ(Date::FromUnixMilliseconds(1614960429250), date);
    // Times before 1970 are negative, and half a second is exact in a double.
    EXPECT_EQ(Date::FromUnixSeconds(-0.5).ToIso(), "1969-12-31T23:59:59.5Z");
}

TEST(TimeSpan, SplitsBothSigns) {
    // 1 day, 2 hours, 3 minutes, 4 seconds and 5 milliseconds. Each part takes the sign of the
    // whole, and the total is -(86400 + 7200 + 180 + 4.005).
    TimeSpan span = -TimeSpan(1, 2, 3, 4, 5);
    EXPECT_EQ(span.Days(), -1);
    EXPECT_EQ(span.Hours(), -2);
    EXPECT_EQ(span.Minutes(), -3);
    EXPECT_EQ(span.Seconds(), -4);
    EXPECT_EQ(span.Milliseconds(), -5);
    EXPECT_DOUBLE_EQ(span.TotalSeconds(), -93784.005);
    EXPECT_EQ(TimeSpan::FromSeconds(0.1).Ticks(), 1'000'000);
    // Three numbers are hours, minutes and seconds, and 25 hours carry over into a day.
    EXPECT_EQ(TimeSpan(25, 0, 0), TimeSpan::FromDays(1) + TimeSpan::FromHours(1));
}
