/*
 * Builds the flight of a fly bomb as a sequence of short tweens: an arc on a circle that touches
 * its heading, then a straight way on to the target. MoveByCircle chooses the circle and the point
 * to leave it, and GetMoveByCircleSequence turns these into moves.
 */
#include "effects/movers/FlyBombMover.h"

#include <algorithm>
#include <cmath>

#include "board/config/LocConfig.h"
#include "effects/small/Rotators.h"
#include "engine/scene/ComponentType.h"
#include "engine/tween/Tween.h"
#include "foundation/utils/MathHelper.h"

COMPONENT(FlyBombMover, AnimationMover);

namespace {

constexpr float kArcStep = 0.07f;  // radians of one straight piece of the circle

Vec2 DirectionByAngle(float degrees) { return {std::cos(degrees / kDegrees), std::sin(degrees / kDegrees)}; }

}  // namespace

// It leaves along its nose and turns away from the target first, so that the circle brings it round to it.
Sequence FlyBombMover::MoveByCircle(Vec3 from, Vec3 target) {
    constexpr float kRadius = LocConfig::kCellSize;
    auto* rotator = Get<PrimitiveDirectionRotator>();
    float heading = rotator ? rotator->GetStartAngle() : 0;
    Vec2 right = from.XY() + DirectionByAngle(heading - 90) * kRadius;
    Vec2 left = from.XY() + DirectionByAngle(heading + 90) * kRadius;
    // The circle whose centre lies farther from the target wins. With the nose to the right and
    // the target straight above, that is the one below, flown clockwise: right, down, round and
    // up.
    bool clockwise = (right - target.XY()).Length() > (left - target.XY()).Length();
    Vec2 center = clockwise ? right : left;
    Vec2 exit = MathHelper::GetTangentStraightPoint(target.XY(), center, kRadius, clockwise);
    // Start and end of the arc are then the same, so no arc is flown and only the straight part
    // remains.
    if (!std::isfinite(exit.x + exit.y)) exit = from.XY();  // the target is on the circle

    ::Tween::Scale(Place(), StartMoveScale, LocConfig::StepTime());
    if (rotator) rotator->UpdateLastPosition();
    return GetMoveByCircleSequence(center, kRadius, clockwise, MathHelper::GetAngle(center, from.XY()),
                                   MathHelper::GetAngle(center, exit), target);
}

Sequence FlyBombMover::GetMoveByCircleSequence(Vec2 center, float radius, bool clockwise, float startPoint,
                                               float endPoint, Vec3 target) {
    // The end must lie ahead in the direction of turning. Clockwise from 0.5 to 2.0 radians, the
    // end becomes about -4.28, and the loop counts down to it.
    if (clockwise && startPoint < endPoint) endPoint -= 2 * kPi;
    if (!clockwise && endPoint < startPoint) endPoint += 2 * kPi;

    const float speed = LocConfig::BaseSpeed() * 3;
    Sequence flight = Sequence::Create();
    Vec3 current = Place().LocalPosition();
    // The moves are only planned here, so current tracks where the previous one will end; the
    // transform has not moved yet.
    auto moveTo = [&](Vec3 next, float slower, Ease ease) {
        float seconds = (next - current).Length() / speed * slower;
        flight.Append(::Tween::MoveLocal(Place(), next, seconds).SetEase(ease));
        current = next;
    };
    for (; std::abs(startPoint - endPoint) > kArcStep; startPoint += clockwise ? -kArcStep : kArcStep)
        moveTo(Vec3(center + Vec2(std::cos(startPoint), std::sin(startPoint)) * radius), 1, Ease::Linear);
    Vec3 end = GetTargetPosForNose(target, current);
    moveTo((end + current) / 2, 1, Ease::Linear);
    moveTo(end, 1.35f, Ease::OutSine);
    return flight;
}

Vec3 FlyBombMover::GetTargetPosForNose(Vec3 target, Vec3 current) {
    Vec3 way = target - current;
    // The centre stops 73.95 short of the target. If it is already nearer than that, it stays put
    // instead of backing away.
    return current + way.Normalized() * std::max(way.Length() - DistFromCenterToNose, 0.f);
}
