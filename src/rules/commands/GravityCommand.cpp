#include "rules/commands/GravityCommand.h"

Routine GravityCommand::Execute() {
    if (!simulation_) co_yield NextFrame{};
}
