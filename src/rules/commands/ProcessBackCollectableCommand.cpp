#include "rules/commands/ProcessBackCollectableCommand.h"

Routine ProcessBackCollectableCommand::Execute() {
    isCompleted_ = true;
    co_return;
}
