/*
 * Holds the steps that explosions of swapped pairs share: sliding one piece onto the match point,
 * and hitting the cells around that point as a fly bomb does. Both work on matchPoint_, and the
 * slide on movedElement_ too, so these must be set before.
 */
#include "effects/explosions/GyperExplosionCommand.h"

#include "board/config/LocConfig.h"
#include "board/grid/DirectionsConfig.h"
#include "board/grid/LocationGrid.h"
#include "board/pieces/ERenderer.h"
#include "board/pieces/ETweener.h"
#include "board/pieces/Element.h"
#include "effects/view/SortingHelper.h"
#include "rules/hits/ExplosionExtentions.h"
#include "rules/hits/ShootingExtentions.h"
#include "rules/level/Location.h"

Routine GyperExplosionCommand::MoveMatchedElement() {
    float time = LocConfig::StepTime() * 0.5f;
    movedElement_->tweener->MoveTo(time, matchPoint_, Ease::Linear);
    co_yield Seconds{time};
    // The piece may have gone during the wait, so it is checked again before its renderer is used.
    if (movedElement_ && movedElement_->renderer)
        movedElement_->renderer->SetSortingOrder(SortingHelper::GetSortingOrder(Layer::Match, 1));
}

void GyperExplosionCommand::OnFlyHit() {
    const LocationGrid& grid = *Loc().grid;
    for (Point direction : DirectionsConfig::kDirections) {
        Point p = matchPoint_ + direction;
        // Neighbours off the board are skipped: with two of the four missing, as in a corner, two
        // cells are hit.
        if (!grid.Exist(p)) continue;
        ShootingExtentions::Hit(grid, p, ElementType::FlyBomb, HitType::Dirrect, Infected());
        ExplosionExtentions::AffectExplosionToNear(grid, p);
    }
}
