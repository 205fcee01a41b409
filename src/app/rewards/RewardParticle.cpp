/*
 * Carries one reward's icon and count along a curve to its target. Init sets the contents, then
 * Animate places and shows the particle and plays the opening clip, whose end starts Fly; the end
 * of the curve calls FlightComplete. Listeners have to be added before Animate.
 */
#include "app/rewards/RewardParticle.h"

#include "app/rewards/ItemIconSelector.h"
#include "data/AppSoundsConfig.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/particles/ParticleSystem.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Label.h"
#include "foundation/animation/AnimationUtils.h"
#include "foundation/animation/MoveByBezier.h"
#include "foundation/pools/DelayedCalls.h"
#include "foundation/sound/TableSounds.h"
#include "foundation/types/Award.h"
#include "shop/items/ItemHelper.h"

COMPONENT(RewardParticle, Component)
    .Needs("icon", &RewardParticle::icon)
    .Needs("jet", &RewardParticle::jet)
    .Needs("count", &RewardParticle::count)
    .Field("speed", &RewardParticle::speed)
    .Needs("inAnimName", &RewardParticle::inAnimName);

namespace {

constexpr float kSideways = 0.7f;
constexpr float kSpacingOfWay = 40;
constexpr float kSecondsAfterwards = 1;

}  // namespace

void RewardParticle::OnWake() { Object().SetActive(false); }

void RewardParticle::OnDestroy() {
    // With hasArrived_ set on arrival, a particle reports either its arrival or its loss, not
    // both.
    if (!hasArrived_) OnLost();
}

void RewardParticle::Init(const Award& award) const {
    icon->Initialize(award.type);
    // A localised count takes precedence over the number formatted with a plus sign.
    count->text = award.localizedCount.value_or(ItemHelper::FormatItemCount(award.type, award.count, "+"));
}

void RewardParticle::Animate(Vec2 from, Vec2 to) {
    startPoint_ = from;
    endPoint_ = to;
    Place().SetPosition(from);
    Object().SetActive(true);
    icon->Object().SetActive(true);
    Start(AnimationUtils::PlayByFrames(Get<ClipPlayer>(), inAnimName, [this] { Fly(); }));
}

void RewardParticle::Fly() {
    jet->Play();
    Bezier way = BezierUtils::GetBezierSide(startPoint_, endPoint_, kSideways);
    // InQuad starts slowly and is fastest at the end, so the reward seems to be drawn in.
    MoveByBezier(Place(), way, speed, kSpacingOfWay, false, {}, [this] { FlightComplete(); }).SetEase(Ease::InQuad);
}

void RewardParticle::FlightComplete() {
    hasArrived_ = true;
    // The object itself stays for another second, so the icon and the count have to be hidden
    // separately.
    icon->Object().SetActive(false);
    count->Object().SetActive(false);
    jet->Stop();
    DelayedCalls::AddDelayedAction(this, [this] { Object().Destroy(); }, kSecondsAfterwards);
    OnAnimFinish();
    PlaySound(&UISounds::rewardAdded);
}
