/*
 * Puts an idle animation in the place of the basket's sprite. Enabling builds a fresh one from
 * whatever GetLook supplies, so the on-field variant differs only in path, sorting order and
 * angle. Pausing and playing then act on that same instance and do nothing when there is none.
 */
#include "board/armour/DropDownColumnBasketAnimator.h"

#include "effects/bones/ConfiguredDragonBonesAnimation.h"
#include "effects/view/SortingHelper.h"
#include "foundation/pools/SpawnUtils.h"

DropDownColumnBasketAnimator::Look DropDownColumnBasketAnimator::GetLook() const {
    return {"Prefabs/Effects/DropDown/DropDownColumnBasketIdleAnimation", SortingHelper::GetSortingOrder(Layer::Fore),
            180};
}

DropDownColumnBasketAnimator::Look DropDownColumnBasketOnFieldAnimator::GetLook() const {
    return {"Prefabs/Effects/DropDown/DropDownColumnBasketOnFieldIdleAnimation",
            SortingHelper::GetSortingOrder(Layer::Match, -1), 0};
}

void DropDownColumnBasketAnimator::OnEnable() {
    // Without this, each switching on would leave the former animation behind, with its only
    // handle overwritten below.
    if (idleAnimation_) idleAnimation_->Object().Destroy();
    Look look = GetLook();
    idleAnimation_ = SpawnUtils::Create<ConfiguredDragonBonesAnimation>(look.path, &Object());
    // The plain sprite stands in when the animation couldn't be created.
    ShowSprite(!idleAnimation_);
    if (!idleAnimation_) return;
    idleAnimation_->Place().SetLocalPosition({});
    idleAnimation_->Place().SetLocalAngles({0, 0, look.angle});
    idleAnimation_->SetSortingOrder(look.sortingOrder);
    PlayAnimation();
}

void DropDownColumnBasketAnimator::PauseAnimation() {
    if (idleAnimation_) idleAnimation_->StopAnimation();
}

void DropDownColumnBasketAnimator::PlayAnimation() {
    if (!idleAnimation_) return;
    idleAnimation_->Object().SetActive(true);
    idleAnimation_->ShowAnimation(true);
}
