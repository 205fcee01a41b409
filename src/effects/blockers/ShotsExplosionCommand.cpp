/*
 * Holds the steps that crosses and lines share. InfectFrom settles whether the hits infect and has
 * to run before the parts are built, since they are given Infected() then. ExplodeRowAndColumn
 * builds the parts of a full cross, and ExplodeTogether starts parts and waits until none is
 * pending.
 */
#include "effects/blockers/ShotsExplosionCommand.h"

#include "effects/animation/StaticAnimator.h"
#include "effects/explosions/DirectedExplosionCommand.h"
#include "rules/hits/ExplosionExtentions.h"
#include "rules/level/Location.h"
#include "rules/match/InfectingExtentions.h"

void ShotsExplosionCommand::InfectFrom(Point point) {
    const LocationGrid& grid = *Loc().grid;
    // A blocker on the cell keeps the infection from starting there, even with an infector
    // present.
    if (InfectingExtentions::HasInfector(grid, point) && !InfectingExtentions::HasBlocker(grid, point)) Infect();
}

Routine ShotsExplosionCommand::ExplodeRowAndColumn(Point point) {
    constexpr ElementType kOrigin = ElementType::CrossBombBooster;
    constexpr Point kArms[] = {{1, 0}, {-1, 0}, {0, 1}, {0, -1}};
    Pending pending;
    std::string id = NewExplosionId();
    std::vector<Routine> parts;
    parts.push_back(ExplosionExtentions::OneShootExplosion(Loc(), point, kOrigin, Infected(), pending.One(), id));
    // The arms begin one cell out because the centre has its own hit above: from {4, 4} they start
    // at {5, 4}, {3, 4}, {4, 5} and {4, 3}. The shared id makes all five parts one explosion.
    for (Point arm : kArms)
        parts.push_back(ExplosionExtentions::OneDirectedExplosion(
            Loc(), point + arm, arm, kOrigin, DirectedExplosionCommand::kToTheEdge, Infected(), pending.One(), id));
    co_yield ExplodeTogether(std::move(parts), pending);
}

// `pending` comes by value while the parts hold what the caller's copy gave out, so the copies
// have to share one count.
Routine ShotsExplosionCommand::ExplodeTogether(std::vector<Routine> parts, Pending pending) {
    // Ends once all parts have started, so the sound plays at the start and the loop below does
    // the real waiting.
    co_yield StaticAnimator::PlaySimultaniously(std::move(parts));
    PlayBombExplosion(BombExplosionSound::Line);
    while (pending.Any()) co_yield EndOfFrame{};
    pauseOnFinish_ = false;
}
