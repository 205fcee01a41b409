/*
 * Runs actions after a delay through Timer, and others once a condition holds. A wait for a
 * condition stays in a map under its id; Ask tests it and sets a timer for the next test, until it
 * succeeds or its owner is gone. The ids of AddDelayedAction are Timer's and have nothing to do
 * with those of the map, so CancelAction doesn't end a wait for a condition.
 */
#include "foundation/pools/DelayedCalls.h"

#include <map>
#include <utility>

#include "engine/scene/FrameLoop.h"
#include "engine/tween/Timer.h"

namespace {

struct Waiting {
    Owner owner;
    std::function<bool()> condition;
    std::function<void()> onSuccess;
    float retryDelay;
};

std::map<int, Waiting> waiting;
// Goes on counting when the map is cleared, so a new wait doesn't get the id of an old one.
int lastWaiting = 0;

// Runs as a static initializer, which registers the clearing before any wait is added by the
// running game.
const bool kForgetsWaiting = FrameLoop::OnReset([] { waiting.clear(); });

// What waits may do so for a whole session: asking it again takes no memory.
void Ask(int id) {
    // The id has to be in the map, or at() throws. The reference stays good if the condition adds
    // another wait, since a std::map doesn't move its entries.
    const Waiting& asked = waiting.at(id);
    // Tested before the condition, which may use what belongs to the owner.
    if (asked.owner.IsGone()) {
        waiting.erase(id);
        return;
    }
    if (!asked.condition()) {
        // The timer carries just the id; the functions stay in the map and aren't copied for each
        // try.
        Timer::After(asked.retryDelay, [id] { Ask(id); });
        return;
    }
    // The entry leaves the map before the call, so the wait is already over when onSuccess starts
    // new ones. An empty onSuccess simply ends the wait.
    auto onSuccess = std::move(waiting.extract(id).mapped().onSuccess);
    if (onSuccess) onSuccess();
}

}  // namespace

int DelayedCalls::AddDelayedAction(const Owner& owner, std::function<void()> action, float seconds) {
    return Timer::After(seconds, owner.Of(std::move(action)));
}

void DelayedCalls::CancelAction(int id) { Timer::Cancel(id); }

void DelayedCalls::InvokeOnCondition(const Owner& owner, std::function<bool()> condition,
                                     std::function<void()> onSuccess, float retryDelay) {
    if (!condition) return;  // it never comes true
    waiting.emplace(++lastWaiting, Waiting{owner, std::move(condition), std::move(onSuccess), retryDelay});
    // Ask takes the id by value, so it keeps its own even if the condition starts another wait and
    // raises lastWaiting.
    Ask(lastWaiting);
}
