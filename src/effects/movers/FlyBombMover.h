#pragma once

#include "effects/movers/AnimationMover.h"

// A fly bomb on its way: part of a circle, then straight ahead until its nose touches the target.
class FlyBombMover : public AnimationMover {
public:
    static constexpr float StartMoveScale = 0.85f;
    static constexpr float DistFromCenterToNose = StartMoveScale * 87;

    // In the board's own space. Whoever sends it attaches what happens at the end.
    Sequence MoveByCircle(Vec3 from, Vec3 target);

    static Vec3 GetTargetPosForNose(Vec3 target, Vec3 current);

private:
    Sequence GetMoveByCircleSequence(Vec2 center, float radius, bool clockwise, float startPoint, float endPoint,
                                     Vec3 target);
};
