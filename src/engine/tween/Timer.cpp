/*
 * Runs calls after a delay in real time, which the game's time scale doesn't touch. After files
 * each call by when it is due, and Step, once a frame after the tweens, takes the ripe ones from
 * the front. A call may ask for others, cancel them or reset everything, so each is taken out of
 * the list before it runs.
 */
#include "engine/tween/Timer.h"

#include <algorithm>
#include <exception>
#include <utility>
#include <vector>

#include "engine/base/Log.h"
#include "engine/scene/Clock.h"

namespace {

constexpr double kRoundingOfTimers = 1e-4;

struct DelayedCall {
    double due;
    int id;
    std::function<void()> call;
};
struct TimerState {
    std::vector<DelayedCall> open;  // in the order in which they are due
    int lastId = 0;
};
TimerState timerState;

}  // namespace

int Timer::After(float seconds, std::function<void()> call) {
    double due = Clock::RealTime() + (seconds > 0 ? seconds : 0);
    auto& open = timerState.open;
    // Calls due at the same moment keep the order in which they were asked for.
    auto later = std::ranges::upper_bound(open, due, {}, &DelayedCall::due);
    int id = ++timerState.lastId;
    open.insert(later, {due, id, std::move(call)});
    return id;
}

void Timer::Cancel(int id) {
    auto& open = timerState.open;
    auto found = std::ranges::find(open, id, &DelayedCall::id);
    if (found == open.end()) return;
    auto dropped = std::move(found->call);  // what it holds may act on timers when it goes
    open.erase(found);
}

int Timer::Count() { return static_cast<int>(timerState.open.size()); }

void Timer::Step() {
    // One that is asked for meanwhile waits for the next step.
    int newest = timerState.lastId;
    double now = Clock::RealTime() + kRoundingOfTimers;
    for (;;) {
        // The search starts over each time, since the call before may have changed the list. If
        // `newest` is 7 and call 7 asks for 8 without delay, 8 is due but skipped.
        auto& open = timerState.open;
        auto ripe =
            std::ranges::find_if(open, [&](const DelayedCall& one) { return one.due > now || one.id <= newest; });
        if (ripe == open.end() || ripe->due > now) return;
        auto call = std::move(ripe->call);
        open.erase(ripe);
        try {
            if (call) call();
        } catch (...) {
            Log::Exception(std::current_exception(), "a delayed call");
        }
    }
}

// What a dropped call held may ask for new ones as it goes, hence the loop.
void Timer::Reset() {
    while (!timerState.open.empty()) {
        auto dropped = std::exchange(timerState.open, {});
    }
}
