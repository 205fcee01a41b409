/*
 * Sends two lines through the cell of a piece, of limited length, as one explosion: they share an
 * id, start together, and the command waits until neither is pending.
 */
#include "effects/blockers/CrossExplosionCommand.h"

#include "board/armour/PieceSounds.h"
#include "board/grid/LocationGrid.h"
#include "board/pieces/Element.h"
#include "data/AppSoundsConfig.h"
#include "effects/bones/DragonBonesAnimator.h"
#include "effects/explosions/DirectedExplosionCommand.h"
#include "rules/hits/ExplosionExtentions.h"
#include "rules/level/Location.h"

Routine CrossExplosionCommand::Explode() {
    // Read before the lines run, as they may remove the piece whose kind they carry. The cell must
    // hold a piece.
    ElementType origin = (*Loc().grid)[point_]->type;
    DragonBonesAnimator::Instance().ShowCrossBombBoosterExplosionAnimation(point_);
    PlayPieceSound(&ElementsSounds::crossBombExplosion);
    // Has to come before the loop, where Infected() is handed to the lines.
    InfectFrom(point_);
    Pending pending;
    std::string id = NewExplosionId();
    std::vector<Routine> lines;
    // One direction for each axis is enough here, where ExplodeRowAndColumn sends four separate
    // arms.
    for (Point direction : {Point{0, 1}, Point{1, 0}}) {
        DirectedExplosionCommand::ShowExplosion(point_, direction);
        lines.push_back(ExplosionExtentions::DirectedExplosion(Loc(), point_, direction, origin, id, length_,
                                                               Infected(), pending.One()));
    }
    co_yield ExplodeTogether(std::move(lines), pending);
}
