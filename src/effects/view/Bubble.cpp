/*
 * Keeps a bubble one order above the piece it hangs on, and changes its still sprite for a bones
 * animation when the piece has stopped moving. SetParent starts this: it subscribes to the piece's
 * order changes, places the bubble and waits for the tweener. Being disabled ends the subscription
 * and forgets the piece.
 */
#include "effects/view/Bubble.h"

#include "board/pieces/ERenderer.h"
#include "board/pieces/ETweener.h"
#include "effects/bones/ConfiguredDragonBonesAnimation.h"
#include "engine/scene/ComponentType.h"

COMPONENT(Bubble, Element).Field("idle", &Bubble::dragonBonesAnimation);

void Bubble::SetUp() {
    type = ElementType::Bubble;
    Give<ERenderer>(renderer);
}

void Bubble::SetParent(Element& element) {
    parentElement_ = element;
    Object().SetParent(&element.Object());
    if (dragonBonesAnimation) dragonBonesAnimation->Object().SetActive(false);
    ShowSprite(true);
    // Without this, a former piece's order changes would go on calling Follow.
    order_.End();
    if (element.renderer) order_ += element.renderer->OnSortingOrderChange.Add(this, [this] { Follow(); });
    Follow();
    // A HideSpriteSoon left from an earlier piece would hide the sprite that was just shown.
    StopRoutines();
    Start(WaitForLanding());
}

void Bubble::ShowSprite(bool show) {
    renderer->SetEnabled(show);
    renderer->SetIsSpriteEnabled(show);
}

void Bubble::Follow() {
    if (!parentElement_ || !parentElement_->renderer) return;
    Place().SetLocalPosition({});
    Place().SetLocalScale(1);
    renderer->SetSortingOrder(parentElement_->renderer->SortingOrder() + 1);
    if (dragonBonesAnimation) dragonBonesAnimation->SetSortingOrder(renderer->SortingOrder());
}

// A piece without a tweener, or one that is forgotten meanwhile, ends the wait, and the animation
// starts.
Routine Bubble::WaitForLanding() {
    while (parentElement_ && parentElement_->tweener && parentElement_->tweener->IsAnimatingWay()) co_yield NextFrame{};
    PlayIdleAnimation();
}

void Bubble::PlayIdleAnimation() {
    if (!dragonBonesAnimation) return;
    dragonBonesAnimation->Object().SetActive(true);
    dragonBonesAnimation->SetAnimationName(IDLE_ANIMATION_NAME);
    dragonBonesAnimation->ShowAnimation(true);
    dragonBonesAnimation->SetSortingOrder(renderer->SortingOrder());
    Start(HideSpriteSoon());
}

// Not at once, so that nothing is missing for a moment.
Routine Bubble::HideSpriteSoon() {
    co_yield RealSeconds{0.05f};
    ShowSprite(false);
}

void Bubble::OnDisable() {
    order_.End();
    parentElement_ = nullptr;
    Object().SetActive(false);
}
