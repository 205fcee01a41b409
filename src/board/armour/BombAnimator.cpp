/*
 * Puts a looping idle animation in place of a bomb's sprite when the piece is added, and gives it
 * back to the pool when the piece is removed. In between, idleAnimation_ is the state that the
 * methods check: where the type has no animation it stays null, the sprite is left alone and the
 * calls have no effect on it.
 */
#include "board/armour/BombAnimator.h"

#include "board/pieces/Element.h"
#include "effects/animation/BombAnimation.h"
#include "effects/animation/ElementsAnimator.h"
#include "effects/view/ViewGroup.h"
#include "foundation/pools/PoolsCache.h"
#include "rules/level/Location.h"

void BombAnimator::OnAdd() {
    BaseAnimator::OnAdd();
    idleAnimation_ = Loc().view->elementsAnimator->GetIdleLoopAnimation(element->type);
    if (!idleAnimation_) return;
    idleAnimation_->Object().SetParent(&Object());
    idleAnimation_->Place().SetLocalPosition({});
    // The row bomb is the column bomb, turned.
    idleAnimation_->Place().SetLocalAngles({0, 0, element->type == ElementType::RowBomb ? -90.f : 0.f});
    SetSortingOrder(LayerOrder(0));
    ShowSprite(false);
    // With a random start, bombs added together need not move in step.
    ShowAnimation(true);
}

void BombAnimator::ShowAnimation(bool randomStart) {
    if (!idleAnimation_) return;
    idleAnimation_->Object().SetActive(true);
    idleAnimation_->PlayIdleLoop(randomStart);
}

void BombAnimator::HideAnimation() {
    if (idleAnimation_) idleAnimation_->Place().SetLocalScale(1);
}

void BombAnimator::SetSortingOrder(int order) {
    if (idleAnimation_) idleAnimation_->SetSortingOrder(order);
}

void BombAnimator::OnRemove() {
    BaseAnimator::OnRemove();
    if (!idleAnimation_) return;
    // Stopped and switched off before it goes back, so that it doesn't play on in the pool.
    idleAnimation_->StopAnimation();
    idleAnimation_->Object().SetActive(false);
    Loc().view->elementsPool->ReturnToContainer(idleAnimation_->Object());
    idleAnimation_ = nullptr;
}
