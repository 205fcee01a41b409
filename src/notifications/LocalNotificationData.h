#pragma once

#include <optional>
#include <string>

#include "engine/base/TimeSpan.h"

// A reminder, as its owner plans it.
struct LocalNotificationData {
    int id = 0;                           // a pending one of the same id gives way to it
    TimeSpan delay;                       // from now
    std::string text;                     // its key
    std::optional<TimeSpan> inFixedTime;  // the time of day, on the day that the delay leads to
};
