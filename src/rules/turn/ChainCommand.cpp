/*
 * Runs the listed commands in order, waiting for each to finish before the next starts.
 */
#include "rules/turn/ChainCommand.h"

Routine ChainCommand::Execute() {
    for (const auto& command : commands) co_yield command->Run();
}

Routine ChainAsyncCommand::Execute() {
    isCompleted_ = false;
    for (const auto& command : commands) co_yield command->Run();
    isCompleted_ = true;
}
