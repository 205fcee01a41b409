/*
 * A fly bomb with an area bomb: fills in the hooks of the flight so that an area explosion goes
 * off where it lands.
 */
#pragma once

#include "effects/combinations/FlyCargoExplosionCommand.h"

class AreaFlyExplosionCommand : public FlyCargoExplosionCommand {
protected:
    BombActivationAnimation* ShowActivation(std::function<void()> onComplete) override;
    void BeforeTakeOff() override;
    ElementType FlyingType() const override { return ElementType::FlyPlusArea; }
    std::shared_ptr<ExplosionCommand> Cargo(Point goal) const override;
};
