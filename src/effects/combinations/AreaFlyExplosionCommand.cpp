/*
 * Supplies the area bomb's part of a fly bomb combination. The base class shows the activation,
 * calls BeforeTakeOff ahead of the flight, and asks for the cargo once the bomb has landed.
 */
#include "effects/combinations/AreaFlyExplosionCommand.h"

#include "effects/animation/ElementsAnimator.h"
#include "effects/explosions/AreaExplosionCommand.h"
#include "effects/view/ViewGroup.h"
#include "rules/hits/ExplosionTargetExtentions.h"
#include "rules/level/Location.h"

BombActivationAnimation* AreaFlyExplosionCommand::ShowActivation(std::function<void()> onComplete) {
    return Loc().view->elementsAnimator->ShowGyperExplosion(matchPoint_, ElementType::AreaBomb, ElementType::FlyBomb,
                                                            std::move(onComplete));
}

// It shall not come back to where it took off.
void AreaFlyExplosionCommand::BeforeTakeOff() { ExplosionTargetExtentions::ForbidPoint(matchPoint_); }

std::shared_ptr<ExplosionCommand> AreaFlyExplosionCommand::Cargo(Point goal) const {
    // The explosion is centred on the landing point and needs no piece there, as both bombs of the
    // pair are killed at the match point.
    constexpr int kRadius = 1;
    return std::make_shared<AreaExplosionCommand>(goal, kRadius);
}
