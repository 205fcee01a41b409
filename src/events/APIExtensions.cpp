/*
 * Numbers the weeks of a year and a month, counts weeks between dates, and reckons with times
 * given as week, day, hour and minute. The month and the count between dates both rest on
 * GetWeekOfYear.
 */
#include "events/APIExtensions.h"

#include "events/EventDatesHelper.h"

int APIExtensions::GetWeekOfYear(const Date& date) {
    // The days of the first week that fall into the year before. If 1 January is a Thursday, that
    // is 3, and 5 January gets (4 + 3) / 7 + 1 = 2.
    int daysOfFirstWeekBefore = EventDatesHelper::GetDayOfWeek(Date(date.Year(), 1, 1)) - 1;
    return (date.DayOfYear() - 1 + daysOfFirstWeekBefore) / 7 + 1;
}

int APIExtensions::GetWeekOfMonth(const Date& date) {
    return GetWeekOfYear(date) - GetWeekOfYear(Date(date.Year(), date.Month(), 1)) + 1;
}

// The step from a year's last week into the first of the next one isn't counted.
int APIExtensions::GetWeeks(const Date& begin, const Date& end) {
    if (begin.Year() == end.Year()) return GetWeekOfYear(end) - GetWeekOfYear(begin);
    if (begin.Year() > end.Year()) return 0;
    // From week 50 to week 2 of the next year, with 53 weeks in the first: 2 - 1 - 50 + 53 = 4. A
    // whole year in between adds its last week's number less one.
    int weeks = GetWeekOfYear(end) - 1 - GetWeekOfYear(begin);
    for (int year = begin.Year(); year < end.Year(); ++year) {
        weeks += GetWeekOfYear(Date(year, 12, 31));
        if (year > begin.Year()) --weeks;
    }
    return weeks;
}

GameEventDurationTime APIExtensions::ToGameEventDurationTime(const Date& date) {
    return {static_cast<uint32_t>(GetWeekOfMonth(date)), static_cast<uint32_t>(EventDatesHelper::GetDayOfWeek(date)),
            static_cast<uint32_t>(date.Hour()), static_cast<uint32_t>(date.Minute())};
}

GameEventDurationTime APIExtensions::NormalizeGameEventDurationTime(GameEventDurationTime time, RepeatType type) {
    if (type == RepeatType::Weekly) time.week = 0;
    return time;
}

GameEventDurationTime APIExtensions::ToGameEventDurationTimeFromDuration(GameEventDurationTime begin,
                                                                         TimeSpan duration) {
    GameEventDurationTime end = begin;
    end.minute += static_cast<uint32_t>(duration.Minutes());
    // Minutes carry before hours and hours before days: 23:50 and 20 minutes make 00:10 of the
    // next day.
    if (end.minute > 59) {
        end.minute -= 60;
        ++end.hour;
    }
    end.hour += static_cast<uint32_t>(duration.Hours());
    if (end.hour > 23) {
        end.hour -= 24;
        ++end.day;
    }
    end.day += static_cast<uint32_t>(duration.Days());
    // Day 7 still belongs to its week; day 9 becomes day 2 of the next.
    if (end.day >= 8) {
        end.week += end.day / 7;
        end.day %= 7;
    }
    return end;
}

TimeSpan APIExtensions::GetDuration(const GameEventDurationTime& begin, const GameEventDurationTime& end) {
    auto minutes = [](const GameEventDurationTime& time) {
        // Signed 64 bits let an end before the begin give a negative span instead of wrapping
        // around.
        return ((int64_t{time.week} * 7 + time.day) * 24 + time.hour) * 60 + time.minute;
    };
    return TimeSpan((minutes(end) - minutes(begin)) * TimeSpan::kTicksPerMinute);
}
