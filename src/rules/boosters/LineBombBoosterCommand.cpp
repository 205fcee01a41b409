/*
 * Waits 0.3 seconds, starts the explosion alongside the queue's other steps, asks for gravity and
 * hands over to the base command. The callback given to the explosion completes this command and
 * reports the booster used.
 */
#include "rules/boosters/LineBombBoosterCommand.h"

#include "effects/blockers/LineBombBoosterExplosionCommand.h"
#include "rules/level/Location.h"
#include "rules/turn/StepQueue.h"

Routine LineBombBoosterCommand::Execute() {
    constexpr float kWindUp = 0.3f;
    co_yield Seconds{kWindUp};
    auto explosion = std::make_shared<LineBombBoosterExplosionCommand>(
        point_, matchPoint_, direction_, visualExplosionAction_, WhileThere([this] { OnAnimationEnd(); }), sound_);
    Loc().queue->ExecuteSimultaniously(std::move(explosion), StepQueuePriority::Automatch);
    QueueGravity();
    co_yield BaseBoosterCommand::Execute();
}

void LineBombBoosterCommand::OnAnimationEnd() {
    isCompleted_ = true;
    TellUsed();
}
