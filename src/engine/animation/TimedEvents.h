#pragma once

#include <algorithm>
#include <cmath>
#include <vector>

// Sends the events of something that is `length` long and played `turns` times (0: endlessly), after `from` up to `to`,
// in order of time; both count earlier turns. `from` is below 0 at the very beginning. Ends, and answers false, when
// `send` does.
template <class Event, class Send>
bool SendTimedEvents(const std::vector<Event>& events, double length, int turns, double from, double to,
                     const Send& send) {
    if (events.empty()) return true;
    if (length <= 0) turns = 1;
    double turn = length > 0 ? std::floor(std::max(from, 0.0) / length) : 0;
    for (; (turns == 0 || turn < turns) && turn * length <= to; ++turn)
        for (const Event& event : events) {
            double at = turn * length + event.time;
            if (at > from && at <= to && !send(event)) return false;
        }
    return true;
}
