#pragma once

#include <optional>
#include <vector>

#include "engine/base/Date.h"
#include "events/GameEventDuration.h"

// When events run, by the clock of the server. A window that repeats may go on past Sunday: it stays open to its end.
class EventDatesHelper {
public:
    struct Window {
        Date begin;
        Date end;
    };

    // The entry whose window is open; none when all are closed.
    static const DateInfo* FindActive(const std::vector<DateInfo>& dates, RepeatType type);
    static const DateInfo* FindActiveAt(const std::vector<DateInfo>& dates, RepeatType type, const Date& moment);
    static bool IsEventActive(const std::vector<DateInfo>& dates, RepeatType type) { return FindActive(dates, type); }

    // The open window of such an entry.
    static Window GetOpenWindow(const DateInfo& active, RepeatType type, const Date& moment);

    // Of the window that runs at this moment; when none does, of the one in the same week.
    static Date GetBeginTime(const Date& moment, const GameEventDuration& duration);
    static Date GetEndTime(const Date& begin, const GameEventDuration& duration);
    // Until the end of that window. Below 0 once it has ended.
    static TimeSpan GetLeftEventTime(const GameEventDuration& duration);

    // The window that runs, or the next one of this week.
    static std::optional<Window> GetStartEndEvent(const std::vector<DateInfo>& dates, RepeatType type);

    // How many windows of a weekly event have ended since then.
    static int GetIterations(const Date& since, const std::vector<DateInfo>& dates, RepeatType type);

    static int GetDayOfWeek(const Date& date);  // Monday is 1, Sunday 7
};
