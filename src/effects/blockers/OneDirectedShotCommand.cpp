/*
 * Fires a line of hits from the cell of a shooter. The constructor copies cell, direction and
 * kind, so that a later run needs nothing from the shooter.
 */
#include "effects/blockers/OneDirectedShotCommand.h"

#include "board/grid/DirectionsConfig.h"
#include "board/pieces/Directioner.h"
#include "board/pieces/Element.h"
#include "effects/explosions/DirectedExplosionCommand.h"
#include "rules/hits/ExplosionExtentions.h"
#include "rules/level/Location.h"

// The directioner and its element must still exist here: both are read without a check.
OneDirectedShotCommand::OneDirectedShotCommand(Ref<Directioner> directioner)
    : start_(directioner->element->point),
      direction_(DirectionsConfig::GetDirection(directioner->direction)),
      shooter_(directioner->element->type) {}

// Each cell is an explosion of its own.
Routine OneDirectedShotCommand::Explode() {
    // The line is yielded directly, so the command lasts as long as it does. The `false` stands
    // where ExplodeRowAndColumn passes Infected(): a shot doesn't infect.
    co_yield ExplosionExtentions::OneDirectedExplosion(Loc(), start_, direction_, shooter_,
                                                       DirectedExplosionCommand::kToTheEdge, false);
}
