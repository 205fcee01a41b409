#include "rules/commands/CycleCommands.h"

#include "board/model/LocModel.h"
#include "board/model/LocProgress.h"
#include "rules/level/Location.h"
#include "rules/turn/EventBus.h"

Routine MoveElementsCommand::Execute() { co_return; }

Routine ShowComplimentCommand::Execute() { co_return; }

Routine FinalizeCommand::Execute() {
    co_yield ChainCommand::Execute();
    Loc().eventBus->EndCycle();
    Loc().model->progress->cycleProgress.Clear();
}

Routine CheckShuffleCommand::Execute() { co_return; }
