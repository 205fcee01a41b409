/*
 * Sets off a cross bomb on a cell: the animation and sound come first, then a picture for each
 * line, and last the hits along row and column, which the command waits for.
 */
#include "effects/blockers/CrossBombBoosterExplosionCommand.h"

#include "board/armour/PieceSounds.h"
#include "data/AppSoundsConfig.h"
#include "effects/bones/DragonBonesAnimator.h"
#include "effects/explosions/DirectedExplosionCommand.h"

Routine CrossBombBoosterExplosionCommand::Explode() {
    DragonBonesAnimator::Instance().ShowCrossBombBoosterExplosionAnimation(point_);
    PlayPieceSound(&ElementsSounds::crossBombExplosion);
    // Has to come before ExplodeRowAndColumn, which reads Infected() while it builds the hits.
    InfectFrom(point_);
    DirectedExplosionCommand::ShowExplosion(point_, {0, 1});
    DirectedExplosionCommand::ShowExplosion(point_, {1, 0});
    co_yield ExplodeRowAndColumn(point_);
}
