/*
 * Runs two animations side by side, the fireflies in idleAnimation_ and the bottle in
 * bgAnimation_. Adding the piece shows both at rest. HitAnimation swaps in their hit versions, and
 * OnHitShown then either brings the resting fireflies back or plays the activation. The armor
 * calls OnRemove, then HitAnimation, and takes the hit point last; the numbers passed on here
 * depend on that order.
 */
#include "board/armour/SideVulnerableAnimator.h"

#include <utility>

#include "board/armour/BaseArmor.h"
#include "board/grid/DirectionsConfig.h"
#include "board/pieces/Directioner.h"
#include "board/pieces/ETweener.h"
#include "board/pieces/Element.h"
#include "effects/bones/ConfiguredDragonBonesAnimation.h"
#include "effects/bones/DragonBonesAnimator.h"

namespace {

DragonBonesAnimator& FireflyEffects() { return DragonBonesAnimator::Instance(); }

}  // namespace

int SideVulnerableAnimator::HpLeft() const { return element->armor ? element->armor->Hp() : 0; }

void SideVulnerableAnimator::OnAdd() {
    Init(0);
    ShowBottle();
}

void SideVulnerableAnimator::Init(int number) {
    BaseAnimator::OnAdd();
    // A running animation is kept, so whoever wants another number must give the old one back
    // first, as OnHitShown does.
    if (idleAnimation_) return;
    idleAnimation_ = FireflyEffects().ShowSideVulnerableIdleAnimation(element->point, number);
    ShowSprite(!idleAnimation_);
    if (!idleAnimation_) return;
    Adopt(idleAnimation_);
    idleAnimation_->SetSortingOrder(LayerOrder(0));
    Lean(idleAnimation_);
}

void SideVulnerableAnimator::Lean(const Animation& fireflies) const {
    if (!element->directioner) return;
    constexpr float kDistance = 20;
    // A piece that faces {0, 1} has its fireflies moved by {0, 20}.
    Vec2 way = DirectionsConfig::GetDirection(element->directioner->direction) * kDistance;
    fireflies->Place().SetLocalPosition(fireflies->Place().LocalPosition() + way);
}

void SideVulnerableAnimator::SetBottle(ConfiguredDragonBonesAnimation* bottle) {
    bgAnimation_ = bottle;
    if (!bottle) return;
    Adopt(bgAnimation_);
    bottle->SetSortingOrder(LayerOrder(0) - 1);
    Vec3 turn = element->directioner ? ETweener::GetRotationByDirection(element->directioner->direction) : Vec3();
    bottle->Place().SetLocalAngles(turn);
}

void SideVulnerableAnimator::ShowBottle() {
    SetBottle(FireflyEffects().ShowFireFliesBottleIdleAnimation(element->point));
}

void SideVulnerableAnimator::HitAnimation(std::function<void()> onComplete) {
    if (bgAnimation_) HitBottle();
    idleAnimation_ = FireflyEffects().ShowSideVulnerableHitAnimation(
        element->point, HpLeft(),
        element->armor->InThisLife([this, onComplete = std::move(onComplete)] { OnHitShown(onComplete); }),
        LayerOrder(0) + 1);
    if (!idleAnimation_) return;
    Adopt(idleAnimation_);
    Lean(idleAnimation_);
}

void SideVulnerableAnimator::HitBottle() {
    // Must come before SetBottle, which overwrites the handle.
    GiveBack(bgAnimation_);
    // The point of this hit isn't taken yet, so 1 means the last hit: the bottle is activated and
    // doesn't come back. With 2 it only shows the hit.
    if (HpLeft() == 1) {
        SetBottle(FireflyEffects().ShowFireFliesBottleActivationAnimation(
            element->point, element->armor->InThisLife([this] { GiveBack(bgAnimation_); })));
    } else {
        SetBottle(FireflyEffects().ShowFireFliesBottleHitAnimation(element->point, element->armor->InThisLife([this] {
            GiveBack(bgAnimation_);
            // Read again at the end of the animation, so that no bottle returns to a piece whose
            // points have run out.
            if (HpLeft() > 0) ShowBottle();
        }),
                                                                   LayerOrder(0) - 1));
    }
}

// What has ended is given back at once: another piece may take it next. The fireflies that stay carry the number of
// those that there were before the hit.
void SideVulnerableAnimator::OnHitShown(const std::function<void()>& onComplete) {
    GiveBack(idleAnimation_);
    // From 3 points a hit leaves 2, and Init gets 3. Only at 0 is onComplete passed on; after
    // earlier hits it isn't called.
    if (HpLeft() == 0)
        FireflyEffects().ShowSideVulnerableActivateAnimation(element->point, onComplete);
    else
        Init(HpLeft() + 1);
}

void SideVulnerableAnimator::OnRemove() {
    BaseAnimator::OnRemove();
    GiveBack(idleAnimation_);
    // Before a hit the piece still has its cell: only the fireflies go then, and the bottle stays
    // for HitBottle to replace.
    bool leavesBoard = element->point == Element::kNowhere;
    if (leavesBoard) GiveBack(bgAnimation_);
}
