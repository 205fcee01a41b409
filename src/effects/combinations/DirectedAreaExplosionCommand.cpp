/*
 * Joins an area bomb and a line bomb into three parallel lines that run to the edge. Explode finds
 * out which piece is which and reads the direction, kills the area bomb and shows the blast, and a
 * quarter of a step later removes the directed bomb and sends the lines. They share one explosion
 * id, and the routine ends once the last of them has reported back.
 */
#include "effects/combinations/DirectedAreaExplosionCommand.h"

#include "board/armour/BaseArmor.h"
#include "board/config/LocConfig.h"
#include "board/grid/LocationGrid.h"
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

Routine DirectedAreaExplosionCommand::Explode() {
    Record(*this);
    bool areaFirst = element1_->type == ElementType::AreaBomb;
    Ref<Element> areaElement = areaFirst ? element1_ : element2_;
    Ref<Element> directedElement = areaFirst ? element2_ : element1_;
    Point direction = DirectionOf(*directedElement);
    co_yield MoveMatchedElement();
    Kill(areaElement, ElementType::Empty);
    PlayCombinationSound(&GyperReactionsSounds::bombBombGyperReaction);
    Loc().view->elementsAnimator->ShowGyperExplosion(matchPoint_, ElementType::AreaBomb, ElementType::LinearBombs, {},
                                                     direction);
    co_yield Seconds{LocConfig::StepTime() * 0.25f};

    if (directedElement->armor) directedElement->armor->Hit(ElementType::AreaBomb, HitType::ForceKill, matchPoint_);
    Pending lines;
    std::string id = NewExplosionId();
    // Swap gives the step across the line: for direction {1, 0} it is {0, 1}, so from {4, 4} the
    // lines start at {4, 3}, {4, 4} and {4, 5}.
    for (int side : {-1, 0, 1}) {
        Point start = matchPoint_ + direction.Swap() * side;
        DirectedExplosionCommand::ShowExplosion(start, direction);
        // Beside the edge a line may start off the board: it is shown but hits nothing. It must be
        // skipped before lines.One() is called, or the wait below would never end.
        if (!Loc().grid->Exist(start)) continue;
        co_yield StaticAnimator::PlaySimultaniously(
            ExplosionExtentions::DirectedExplosion(Loc(), start, direction, ElementType::AreaBomb, id,
                                                   DirectedExplosionCommand::kToTheEdge, Infected(), lines.One()));
    }
    PlayBombExplosion(BombExplosionSound::Line);
    while (lines.Any()) co_yield NextFrame{};
}
