/*
 * Puts a pause command into the level's queue and completes it on End; a second Begin ends the
 * first pause, and End without one does nothing.
 */
#include "board/armour/PendingPause.h"

#include "board/turn/LocContext.h"
#include "rules/commands/AsyncPauseCommand.h"
#include "rules/level/Location.h"
#include "rules/turn/StepQueue.h"

void PendingPause::Begin() {
    End();
    command_ = std::make_shared<AsyncPauseCommand>();
    LocContext::Loc().queue->ExecuteSimultaniously(command_, StepQueuePriority::Automove);
}

void PendingPause::End() {
    if (command_) command_->SetIsCompleted(true);
    command_ = nullptr;
}
