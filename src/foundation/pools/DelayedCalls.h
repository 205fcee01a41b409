#pragma once

#include <functional>

#include "engine/scene/Owner.h"

// Calls that run in real time, also while the game stands still.
class DelayedCalls {
public:
    static int AddDelayedAction(const Owner& owner, std::function<void()> action, float seconds);
    static void CancelAction(int id);  // one that has run or was cancelled is ignored

    // At once when the condition holds, else as soon as it does when it is asked again, every so many seconds.
    static void InvokeOnCondition(const Owner& owner, std::function<bool()> condition, std::function<void()> onSuccess,
                                  float retryDelay);
};
