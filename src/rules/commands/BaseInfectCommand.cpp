/*
 * Completes only after the overridable Infect step has finished; the base step does nothing.
 */
#include "rules/commands/BaseInfectCommand.h"

Routine BaseInfectCommand::Execute() {
    co_yield Infect();
    isCompleted_ = true;
}

Routine BaseInfectCommand::Infect() { co_return; }
