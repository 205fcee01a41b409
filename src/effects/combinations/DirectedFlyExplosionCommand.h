/*
 * A fly bomb that carries a line explosion to its goal.
 */
#pragma once

#include "effects/combinations/FlyCargoExplosionCommand.h"

// With a row or column bomb.
class DirectedFlyExplosionCommand : public FlyCargoExplosionCommand {
protected:
    BombActivationAnimation* ShowActivation(std::function<void()> onComplete) override;
    // OnFlyHit runs for the second time here, as HitAround has called it by now.
    void BeforeTakeOff() override { OnFlyHit(); }
    ElementType FlyingType() const override { return ElementType::FlyPlusLine; }
    std::shared_ptr<ExplosionCommand> Cargo(Point goal) const override;
};
