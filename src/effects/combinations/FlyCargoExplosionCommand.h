#pragma once

#include <functional>
#include <memory>

#include "effects/combinations/TwoBombsExplosionCommand.h"

class BombActivationAnimation;

// A fly bomb with a bomb of another kind: both vanish, what lies around them is hit, and the fly bomb carries the other
// one's explosion to where it is needed most.
class FlyCargoExplosionCommand : public TwoBombsExplosionCommand {
protected:
    Routine Explode() override;

    virtual BombActivationAnimation* ShowActivation(std::function<void()> onComplete) = 0;
    virtual void BeforeTakeOff() = 0;
    virtual ElementType FlyingType() const = 0;
    virtual std::shared_ptr<ExplosionCommand> Cargo(Point goal) const = 0;  // explodes there

    const Ref<Element>& CargoElement() const;
    const Ref<Element>& FlyElement() const;

private:
    void HitAround();
    void OnMatchAnimComplete();
    Routine OnFirstBombHit(Point goal, bool infectCargo);

    bool aroundHit_ = false;
    bool matchAnimCompleted_ = false;
};
