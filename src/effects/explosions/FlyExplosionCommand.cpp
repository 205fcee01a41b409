/*
 * Takes the bomb off the board, queues its flying part as a command of its own, and hits the start
 * cell and the cells around it a quarter step later. The run then lasts until the part has
 * finished its warm-up. From there on the part needs nothing from this command.
 */
#include "effects/explosions/FlyExplosionCommand.h"

#include "board/config/LocConfig.h"
#include "board/grid/DirectionsConfig.h"
#include "rules/hits/ExplosionExtentions.h"
#include "rules/hits/ShootingExtentions.h"
#include "rules/level/Location.h"
#include "rules/turn/StepQueue.h"

// The cascade goes on below what flies; only the end of the move waits for it.
Routine FlyExplosionCommand::Explode() {
    source_.Begin();
    Point start = source_.Kill(ElementType::FlyBomb);
    auto part = std::make_shared<FlyPartExplosionCommand>(start, goalAction_, true, ElementType::FlyBomb);
    // Passed on before the part is queued, because this command's own flag is cleared when its run
    // ends and the part is still flying then.
    if (Infected()) part->Infect();
    Loc().queue->ExecuteSimultaniously(part, StepQueuePriority::Automove);
    co_yield Seconds{LocConfig::StepTime() * 0.25f};

    const LocationGrid& grid = *Loc().grid;
    ShootingExtentions::Hit(grid, start, ElementType::FlyBomb, HitType::Dirrect, Infected());
    for (Point direction : DirectionsConfig::kDirections) {
        ShootingExtentions::Hit(grid, start + direction, ElementType::FlyBomb, HitType::Dirrect, Infected());
        ExplosionExtentions::AffectExplosionToNear(grid, start + direction);
    }
    while (!part->IsWarmupFinished()) co_yield EndOfFrame{};
    pauseOnFinish_ = false;
}
