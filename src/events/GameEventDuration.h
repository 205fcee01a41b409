#pragma once

#include <compare>
#include <cstdint>
#include <optional>

#include "engine/base/Date.h"

enum class RepeatType {
    None,     // windows with a date of their own
    Weekly,   // the same windows each week
    Monthly,  // in one week of each month
};

// A point of a week, or of a month. Weeks of a month count from 1, and each Monday begins one; Monday is day 1.
struct GameEventDurationTime {
    uint32_t week = 0;  // 0 where the week doesn't matter
    uint32_t day = 0;
    uint32_t hour = 0;
    uint32_t minute = 0;

    static void Fields(auto& field, auto& time) {
        field("Week", time.week);
        field("Day", time.day);
        field("Hour", time.hour);
        field("Minute", time.minute);
    }

    auto operator<=>(const GameEventDurationTime&) const = default;
};

struct GameEventDuration {
    std::optional<GameEventDurationTime> timeBegin;
    std::optional<GameEventDurationTime> timeEnd;

    static void Fields(auto& field, auto& duration) {
        field("TimeBegin", duration.timeBegin);
        field("TimeEnd", duration.timeEnd);
    }

    bool IsWhole() const { return timeBegin && timeEnd; }
};

// One window in which an event runs.
struct DateInfo {
    Date date;            // of a window that doesn't repeat
    double duration = 0;  // in minutes
    GameEventDuration gameEventDuration;

    static DateInfo Once(const Date& date, double minutes);
    static DateInfo Repeated(const GameEventDurationTime& begin, double minutes);

    static void Fields(auto& field, auto& info) {
        field("Date", info.date);
        field("Duration", info.duration);
        field("GameEventDuration", info.gameEventDuration);
    }

    // In the order of their beginnings.
    bool operator<(const DateInfo& other) const {
        return gameEventDuration.timeBegin < other.gameEventDuration.timeBegin;
    }
};
