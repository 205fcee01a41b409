/*
 * Turns objects in the plane, frame by frame: one component derives its heading from the step made
 * since the last frame, the other adds a steady spin.
 */
#include "effects/small/Rotators.h"

#include <cmath>
#include <numbers>

#include "engine/scene/Clock.h"
#include "engine/scene/ComponentType.h"
#include "engine/scene/SceneObject.h"

COMPONENT(PrimitiveDirectionRotator, Component).Field("deltaAngle", &PrimitiveDirectionRotator::deltaAngle);
COMPONENT(ConstantRotation, Component).Field("speed", &ConstantRotation::speed);

void PrimitiveDirectionRotator::UpdateLastPosition() { lastPosition_ = Place().LocalPosition().XY(); }

void PrimitiveDirectionRotator::OnFrame() {
    Vec2 way = Place().LocalPosition().XY() - lastPosition_;
    UpdateLastPosition();
    constexpr float kStandsStill = 0.01f;
    // A step this short has no dependable direction, so the rotation stays as it was.
    if (way.Length() <= kStandsStill) return;
    float angle = std::atan2(way.y, way.x) * 180 / std::numbers::pi_v<float>;
    Quaternion ahead = Quaternion::FromAngles({0, 0, angle - deltaAngle});
    // Half of the remaining angle is made up per frame: a bend of 90 degrees stands at 45 after
    // one frame and at 67.5 after two.
    Place().SetRotation(Slerp(Place().Rotation(), ahead, 0.5f));
}

void ConstantRotation::OnFrame() {
    Quaternion turn = Quaternion::FromAngles({0, 0, speed * Clock::Delta()});
    Place().SetLocalRotation(Place().LocalRotation() * turn);
}
