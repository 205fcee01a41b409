/*
 * Commands that only call a function or wait.
 */
#include "rules/turn/SimpleCommands.h"

Routine CustomCommand::Execute() {
    // An empty function is skipped.
    if (customAction_) customAction_();
    co_return;
}

Routine PauseCommand::Execute() { co_yield Seconds{pause_}; }
