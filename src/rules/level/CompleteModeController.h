#pragma once

#include <functional>

#include "board/turn/LocController.h"
#include "engine/scene/Event.h"

// The time between the last goal and the win.
class CompleteModeController : public LocController {
public:
    // While somebody listens, he announces the completed level instead, and calls the action when that is done.
    static Event<Location&, std::function<void()>> OnLevelCompleted;

    void Initialize();
    void OnEndPlay() override { destroyed_ = true; }

private:
    void StartCompleteMode();
    Routine WinSoon();

    bool destroyed_ = false;
};
