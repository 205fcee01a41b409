/*
 * Starts a line of hits on the StaticAnimator and ends without waiting for it. The action for the
 * visuals is called before the start, the sound is played after it, and the completion action
 * travels with the line.
 */
#include "effects/blockers/LineBombBoosterExplosionCommand.h"

#include "effects/animation/StaticAnimator.h"
#include "effects/explosions/DirectedExplosionCommand.h"
#include "rules/hits/ExplosionExtentions.h"
#include "rules/level/Location.h"

LineBombBoosterExplosionCommand::LineBombBoosterExplosionCommand(Point point, Point matchPoint, Point direction,
                                                                 Action visualExplosionAction, Action onCompleteAction,
                                                                 BombExplosionSound sound)
    : point_(point),
      matchPoint_(matchPoint),
      direction_(direction),
      visualExplosionAction_(std::move(visualExplosionAction)),
      onCompleteAction_(std::move(onCompleteAction)),
      sound_(sound) {}

Routine LineBombBoosterExplosionCommand::Explode() {
    // Infection is judged at the chosen cell, not at `matchPoint_`, and has to be settled before
    // Infected() is read below.
    InfectFrom(point_);
    if (visualExplosionAction_) visualExplosionAction_();
    // No return time is given, so this yields only for the start, and the sound comes at the
    // beginning of the line.
    co_yield StaticAnimator::PlaySimultaniously(ExplosionExtentions::OneDirectedExplosion(
        Loc(), matchPoint_, direction_, ElementType::LinearBombs, DirectedExplosionCommand::kToTheEdge, Infected(),
        onCompleteAction_, NewExplosionId()));
    PlayBombExplosion(sound_);
}
