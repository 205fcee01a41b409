/*
 * Turns an event's end into the remaining time as text; an end that is exactly now already counts
 * as over.
 */
#include "social/competition/CompetitionTimer.h"

#include "backend/ServerTime.h"
#include "views/text/TimeLeftText.h"

std::string CompetitionTimeLeft(const Date& end) {
    TimeSpan left = end - ServerTime::UtcNow();
    return left > TimeSpan() ? HoursLeftText(left) : "";
}
