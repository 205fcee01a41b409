/*
 * Starts routines on the one instance of this component, so that code without a component of its
 * own can run them. A delayed action is a small routine too, so its handle can be cancelled like
 * the others.
 */
#include "foundation/pools/CoroutinerSingleton.h"

#include <utility>

RoutineHandle CoroutinerSingleton::AddDelayedAction(std::function<void()> action, float seconds) {
    return Start(RunLater(std::move(action), seconds));
}

RoutineHandle CoroutinerSingleton::AddCoroutine(Routine routine) { return Start(std::move(routine)); }

void CoroutinerSingleton::CancelCoroutine(RoutineHandle routine) { routine.Stop(); }

// The parameters are taken by value because the coroutine keeps them in its frame while it waits;
// references could outlive what the caller passed.
Routine CoroutinerSingleton::RunLater(std::function<void()> action, float seconds) {
    co_yield RealSeconds{seconds};
    // An empty function is let through to here and then skipped, as calling it would throw.
    if (action) action();
}
