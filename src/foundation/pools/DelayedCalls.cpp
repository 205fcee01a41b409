#include "foundation/pools/DelayedCalls.h"

#include <utility>

#include "engine/tween/Timer.h"

int DelayedCalls::AddDelayedAction(std::function<void()> action, float seconds) {
    return Timer::After(seconds, std::move(action));
}

void DelayedCalls::CancelAction(int id) { Timer::Cancel(id); }

void DelayedCalls::InvokeOnCondition(std::function<bool()> condition, std::function<void()> onSuccess,
                                     float retryDelay) {
    if (condition && condition()) {
        if (onSuccess) onSuccess();
        return;
    }
    Timer::After(retryDelay, [=] { InvokeOnCondition(condition, onSuccess, retryDelay); });
}
