#pragma once

#include <functional>

#include "effects/explosions/ExplosionCommand.h"
#include "engine/base/Vec.h"
#include "engine/scene/Ref.h"
#include "foundation/types/ElementType.h"
#include "foundation/types/Point.h"

class FlyBombMover;

// What flies of a fly bomb: it takes off, chooses where it is needed most, and hits there.
class FlyPartExplosionCommand : public ExplosionCommand {
public:
    using GoalAction = std::function<Routine(Point)>;

    // The action takes the place of the hit. `delta`: from the middle of the cell to where it takes off.
    FlyPartExplosionCommand(Point startPoint, GoalAction goalAction, bool warmupNeeded, ElementType type,
                            Vec3 delta = {});

    bool IsWarmupFinished() const { return warmupFinished_; }

protected:
    Routine Explode() override;

private:
    void OnWarmupFinished();
    bool ChooseTarget();
    void MoveToTarget();
    Routine HitTarget();

    Point startPoint_;
    GoalAction goalAction_;
    bool warmupNeeded_;
    ElementType type_;
    Vec3 delta_;
    Point targetPoint_;
    Ref<FlyBombMover> flyBombMover_;
    bool warmupFinished_ = false;
    bool flyMoveFinished_ = false;
};
