#pragma once

#include "engine/base/Date.h"
#include "events/GameEventDuration.h"

// Reckoning with weeks that begin on Monday.
class APIExtensions {
public:
    static int GetWeekOfYear(const Date& date);  // the first may be short
    static int GetWeekOfMonth(const Date& date);
    static int GetWeeks(const Date& begin, const Date& end);  // that have begun between the two

    static GameEventDurationTime ToGameEventDurationTime(const Date& date);
    static GameEventDurationTime NormalizeGameEventDurationTime(GameEventDurationTime time, RepeatType type);
    static GameEventDurationTime ToGameEventDurationTimeFromDuration(GameEventDurationTime begin, TimeSpan duration);
    static TimeSpan GetDuration(const GameEventDurationTime& begin, const GameEventDurationTime& end);
};
