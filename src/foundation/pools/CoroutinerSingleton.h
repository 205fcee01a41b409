#pragma once

#include <functional>

#include "foundation/pools/MonoSingleton.h"

// Runs routines of whoever is no component.
class CoroutinerSingleton : public MonoSingleton<CoroutinerSingleton> {
public:
    RoutineHandle AddDelayedAction(std::function<void()> action, float seconds);  // of real time
    RoutineHandle AddCoroutine(Routine routine);
    void CancelCoroutine(RoutineHandle routine);

private:
    static Routine RunLater(std::function<void()> action, float seconds);
};
