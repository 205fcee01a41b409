/*
 * Runs one explosion from start to end: the subclass's Explode first, then the call for gravity,
 * then a pause if the subclass still wants one.
 */
#include "effects/explosions/ExplosionCommand.h"

#include "board/config/LocConfig.h"
#include "rules/commands/GravityCommand.h"
#include "rules/level/Location.h"
#include "rules/turn/StepQueue.h"

float ExplosionCommand::HitPause() { return LocConfig::StepTime() * 0.14f; }

void ExplosionCommand::QueueGravity() {
    Loc().queue->AddIfNotRepeat(std::make_shared<GravityCommand>(), StepQueuePriority::Automatch);
}

Routine ExplosionCommand::Execute() {
    isCompleted_ = false;
    isRunning_ = true;
    co_yield Explode();
    QueueGravity();
    if (pauseOnFinish_) co_yield Seconds{LocConfig::StepTime() * 0.25f};
    isCompleted_ = true;
    isRunning_ = false;
    // Cleared last, so Explode can read it throughout; the next run is uninfected unless Infect is
    // called again.
    infected_ = false;
}
