#pragma once

#include <functional>

#include "board/turn/LocController.h"

// Actions that the level takes later, in seconds of play. They end with it.
class DelayedActionInvoker : public LocController {
public:
    void AddDelayedAction(std::function<void()> action, float seconds);

private:
    Routine Invoke(std::function<void()> action, float seconds);
};
