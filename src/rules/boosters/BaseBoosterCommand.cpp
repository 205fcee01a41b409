/*
 * Gives booster commands their common steps: queuing the checks that end a move, reporting the
 * booster as spent, and queuing gravity.
 */
#include "rules/boosters/BaseBoosterCommand.h"

#include "rules/commands/CheckCompletion.h"
#include "rules/commands/CycleCommands.h"
#include "rules/commands/GravityCommand.h"
#include "rules/level/Location.h"
#include "rules/turn/StepQueue.h"

Routine BaseBoosterCommand::Execute() {
    StepQueue& queue = *Loc().queue;
    queue.Add(std::make_shared<CheckCompletion>(), StepQueuePriority::Finalize);
    queue.Add(std::make_shared<CheckShuffleCommand>(), StepQueuePriority::Finalize);
    co_return;
}

void BaseBoosterCommand::TellUsed() const {
    // An empty action is allowed; calling it unchecked would throw.
    if (onCompleteAction_) onCompleteAction_(point_, type_);
}

void BaseBoosterCommand::QueueGravity() {
    Loc().queue->AddIfNotRepeat(std::make_shared<GravityCommand>(), StepQueuePriority::Automatch);
}
