/*
 * Crosses two line bombs at the match point. Both are killed, and after a quarter of a step the
 * two lines are sent to the edge at the same time. Explode ends when both have reported back
 * through the shared Pending.
 */
#include "effects/combinations/DirectedDirectedExplosionCommand.h"

#include "board/config/LocConfig.h"
#include "board/pieces/Element.h"
#include "data/AppSoundsConfig.h"
#include "effects/animation/ElementsAnimator.h"
#include "effects/animation/StaticAnimator.h"
#include "effects/combinations/CombinationSounds.h"
#include "effects/explosions/DirectedExplosionCommand.h"
#include "effects/explosions/Pending.h"
#include "effects/view/ViewGroup.h"
#include "rules/hits/ExplosionExtentions.h"
#include "rules/level/Location.h"

Routine DirectedDirectedExplosionCommand::Explode() {
    Record(*this);
    ElementType origin = element1_->type;
    co_yield MoveMatchedElement();
    Kill(element1_, element2_->type);
    Kill(element2_, element1_->type);
    Loc().view->elementsAnimator->ShowGyperExplosion(matchPoint_, ElementType::LinearBombs, ElementType::LinearBombs);
    PlayCombinationSound(&GyperReactionsSounds::bombBombGyperReaction);
    co_yield Seconds{LocConfig::StepTime() * 0.25f};

    PlayBombExplosion(BombExplosionSound::Line);
    Pending lines;
    std::string id = NewExplosionId();  // one for both: where they cross, a piece is hit once
    std::vector<Routine> routines;
    // The directions are fixed, whatever the two bombs were: two row bombs also give one row and
    // one column.
    for (Point direction : {Point{0, 1}, Point{1, 0}}) {
        DirectedExplosionCommand::ShowExplosion(matchPoint_, direction);
        routines.push_back(ExplosionExtentions::DirectedExplosion(
            Loc(), matchPoint_, direction, origin, id, DirectedExplosionCommand::kToTheEdge, Infected(), lines.One()));
    }
    // The routines are gathered first and played together; waiting for each inside the loop would
    // hold back the second line.
    co_yield StaticAnimator::PlaySimultaniously(std::move(routines));
    while (lines.Any()) co_yield EndOfFrame{};
    pauseOnFinish_ = false;
}
