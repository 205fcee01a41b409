#include "social/competition/CompetitionTimer.h"

#include <fmt/core.h>

#include "backend/ServerTime.h"

std::string CompetitionTimeLeft(const Date& end) {
    TimeSpan left = end - ServerTime::UtcNow();
    if (left <= TimeSpan()) return "";
    return fmt::format("{:02}:{:02}:{:02}", left.Days() * 24 + left.Hours(), left.Minutes(), left.Seconds());
}
