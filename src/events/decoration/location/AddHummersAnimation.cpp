/*
 * Shows the number of won hammers, then lets them fly along a curve to a target. StartAnimation
 * fades the object in and Fly follows from that callback; onEnd tells that the flight is over. The
 * number stays on screen until FadeOut is called, which switches the object off.
 */
#include "events/decoration/location/AddHummersAnimation.h"

#include <utility>

#include "engine/scene/ComponentType.h"
#include "engine/ui/Label.h"
#include "foundation/animation/MoveByBezier.h"
#include "foundation/utils/Bezier.h"
#include "foundation/utils/TextUtils.h"
#include "views/animated/AnimationCallback.h"

COMPONENT(AddHummersAnimation, Component)
    .Needs("hummersToAdd", &AddHummersAnimation::hummersToAdd)
    .Needs("newHummersCounter", &AddHummersAnimation::newHummersCounter)
    .Needs("hummersFly", &AddHummersAnimation::hummersFly)
    .Needs("animationCallback", &AddHummersAnimation::animationCallback);

namespace {

constexpr float kFlightSpeed = 1200;
constexpr float kSpacingOfWay = 40;
constexpr int kBend = 200;

}  // namespace

// The flying picture is unseen until Fly switches it on, so it does not show during the fade-in.
void AddHummersAnimation::OnWake() { hummersFly->SetActive(false); }

void AddHummersAnimation::StartAnimation(int newHummers, Vec3 targetPosition, std::function<void()> onEnd) {
    // The object is switched off at the end of FadeOut, so it has to be switched on again before
    // each run.
    Object().SetActive(true);
    newHummersCounter->text = "+" + TextUtils::Format(newHummers);
    animationCallback->PlayFadeIn([this, targetPosition, onEnd = std::move(onEnd)] { Fly(targetPosition, onEnd); });
}

void AddHummersAnimation::Fly(Vec3 targetPosition, const std::function<void()>& onEnd) {
    hummersFly->SetActive(true);
    // The way is measured when the flight starts, from where hummersToAdd stands after the
    // fade-in. It uses x and y only.
    Bezier way = BezierUtils::GetBezierUpDown(hummersToAdd->transform.Position().XY(), targetPosition.XY(), kBend);
    MoveByBezier(hummersFly->transform, way, kFlightSpeed, kSpacingOfWay, false, {}, [this, onEnd] {
        // Hidden before onEnd is called, so the caller goes on with the flying picture already
        // gone.
        hummersFly->SetActive(false);
        onEnd();
    }).SetEase(Ease::InQuad);
}

void AddHummersAnimation::FadeOut(std::function<void()> onEnd) {
    // If nothing is on show there is nothing to fade, but onEnd is still called, so a caller
    // waiting for it is not stuck.
    if (!Object().ActiveSelf()) return onEnd();
    animationCallback->PlayFadeOut([this, onEnd = std::move(onEnd)] {
        Object().SetActive(false);
        onEnd();
    });
}
