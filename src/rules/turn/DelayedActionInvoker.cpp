/*
 * Each action waits in a routine of its own, so delays run side by side.
 */
#include "rules/turn/DelayedActionInvoker.h"

void DelayedActionInvoker::AddDelayedAction(std::function<void()> action, float seconds) {
    Start(Invoke(std::move(action), seconds));
}

Routine DelayedActionInvoker::Invoke(std::function<void()> action, float seconds) {
    co_yield Seconds{seconds};
    if (action) action();
}
