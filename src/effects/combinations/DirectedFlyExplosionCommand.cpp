/*
 * Supplies the line bomb's part of a fly bomb combination: the activation at the match point, and
 * a line through the landing point.
 */
#include "effects/combinations/DirectedFlyExplosionCommand.h"

#include "board/pieces/Element.h"
#include "effects/animation/ElementsAnimator.h"
#include "effects/explosions/DirectedExplosionCommand.h"
#include "effects/view/ViewGroup.h"
#include "rules/level/Location.h"

BombActivationAnimation* DirectedFlyExplosionCommand::ShowActivation(std::function<void()> onComplete) {
    return Loc().view->elementsAnimator->ShowGyperExplosion(matchPoint_, ElementType::FlyBomb, ElementType::LinearBombs,
                                                            std::move(onComplete));
}

std::shared_ptr<ExplosionCommand> DirectedFlyExplosionCommand::Cargo(Point goal) const {
    // Asked for on landing, so the direction is read from the piece this command still holds,
    // after it was killed.
    return std::make_shared<DirectedExplosionCommand>(goal, DirectionOf(*CargoElement()),
                                                      DirectedExplosionCommand::kToTheEdge);
}
