/*
 * Flies a star along a curve to its target, with sounds and a trail. The object sleeps until
 * AnimateCalm places and wakes it; the star grows, then flies, and Land ends the flight and puts
 * the object to sleep again after a pause.
 */
#include "screens/chests/ChestStarAnimation.h"

#include "data/AppSoundsConfig.h"
#include "engine/particles/ParticleSystem.h"
#include "engine/scene/ComponentType.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Image.h"
#include "foundation/animation/MoveByBezier.h"
#include "foundation/pools/DelayedCalls.h"
#include "foundation/sound/TableSounds.h"

COMPONENT(ChestStarAnimation, Component)
    .Needs("sprite", &ChestStarAnimation::sprite)
    .Needs("trail", &ChestStarAnimation::trail)
    .Field("preFlightDelay", &ChestStarAnimation::preFlightDelay)
    .Field("speed", &ChestStarAnimation::speed)
    .Field("yOffset", &ChestStarAnimation::yOffset);

namespace {

constexpr float kSideways = 0.5f;
constexpr float kSpacingOfWay = 40;
constexpr float kSecondsAfterwards = 1;  // what trails behind it fades

}  // namespace

void ChestStarAnimation::OnWake() { Object().SetActive(false); }

Tween ChestStarAnimation::AnimateCalm(Vec3 start, Vec3 end) {
    // Placed before it is activated, so it isn't seen at its former position.
    Place().SetPosition(start);
    Object().SetActive(true);
    sprite->SetEnabled(true);
    PlaySound(&UISounds::starShow);
    sprite->Place().SetLocalScale(0);
    Tween::Scale(sprite->Place(), 1, preFlightDelay).SetEase(Ease::OutBack);

    Sequence flight = Sequence::Create();
    // Waits exactly as long as the star grows, 0.25 seconds by default, so that trail and flying
    // sound start at full size.
    flight.Interval(preFlightDelay);
    flight.Append([this] {
        trail->Play();
        PlaySound(&UISounds::starFly);
    });
    return MoveByBezier(
               Place(), BezierUtils::GetBezierSide(start, end, kSideways), speed, kSpacingOfWay, false, {},
               [this] { Land(); }, flight)
        .SetEase(Ease::InQuad);
}

void ChestStarAnimation::Land() {
    PlaySound(&UISounds::starAdd);
    // Only the image goes at once. The object stays active for another second, because
    // deactivating it now would cut off the particles still in the air.
    sprite->SetEnabled(false);
    trail->Stop();
    DelayedCalls::AddDelayedAction(this, [this] { Object().SetActive(false); }, kSecondsAfterwards);
}
