/*
 * Shows the sock as an animation in a container over its cells, plays it for each piece that
 * arrives and leaves an explosion when the sock goes. OnAdd builds container and animation before
 * the renderer places them. OnRemove takes the container as the sign that there was a sock to
 * explode, so the explosion must come before HideAnimation destroys it.
 */
#include "board/armour/CollectorSockAnimator.h"

#include <fmt/core.h>

#include "board/armour/CollectorSockRenderer.h"
#include "board/pieces/Element.h"
#include "board/pieces/GridSizer.h"
#include "effects/bones/ConfiguredDragonBonesAnimation.h"
#include "effects/view/SortingHelper.h"
#include "effects/view/ViewGroup.h"
#include "engine/base/Log.h"
#include "foundation/pools/PoolsCache.h"
#include "rules/level/Location.h"

namespace {

struct SockLook {
    int number;  // in the names of its animations
    Vec3 explosionOffset;
};

SockLook LookOfSock(ComplexElementType type) {
    switch (type) {
        case ComplexElementType::ComplexElement_2x2:
            return {2, {80, -80}};
        case ComplexElementType::ComplexElement_3x2:
            return {1, {90, -150}};
        default:
            return {3, {}};
    }
}

// For a 2x2 sock and "Explosion" this gives Prefabs/Effects/Basket/Basket_2_Explosion; sizes
// without a case of their own use number 3.
std::string SockAnimationPath(ComplexElementType type, const char* what) {
    return fmt::format("Prefabs/Effects/Basket/Basket_{}_{}", LookOfSock(type).number, what);
}

}  // namespace

void CollectorSockAnimator::OnWake() {
    BaseAnimator::OnWake();
    renderer_ = Get<CollectorSockRenderer>();
    if (!renderer_) Log::Error("CollectorSockRenderer is needed");
}

void CollectorSockAnimator::OnAdd() {
    BaseAnimator::OnAdd();
    if (!renderer_) return;
    position_ = element->point.ToVector();
    AddIdleAnimation();
    // Comes after AddIdleAnimation, since it moves the container that was made there.
    renderer_->UpdateSize();
    // The sprite shows only where there is no animation.
    ShowSprite(!sockAnimation_);
}

void CollectorSockAnimator::AddIdleAnimation() {
    // Clears what an earlier call left, or a second container would hang on the sock beside the
    // first.
    HideAnimation();
    type_ = element->sizer ? element->sizer->complexElementType : ComplexElementType::Null;
    if (type_ == ComplexElementType::Null || !Object().Active()) return;
    sockAnimation_ = Take(SockAnimationPath(type_, "Activation"));
    // Made even when no animation was found, because the flights aim at it and OnRemove looks for
    // it.
    renderer_->animContainer = SceneObject::Create("animContainer", &Object());
    if (!sockAnimation_) return;
    sockAnimation_->Object().SetParent(renderer_->animContainer.Get());
    sockAnimation_->Place().SetLocalPosition({});
    sockAnimation_->Place().SetLocalScale(element->sizer->RendererScale());
    // It rests on its first frame until a piece arrives, and stays visible after each play because
    // it is the sock.
    sockAnimation_->SetHideOnComplete(false);
    sockAnimation_->SetSortingOrder(SortingHelper::GetSortingOrder(Layer::Match, 1));
    sockAnimation_->GoToAndStop(0);
}

void CollectorSockAnimator::PlayConsumeElementAnimation() {
    if (sockAnimation_) sockAnimation_->PlayOnce(0);
}

// The container lies over the middle of all the cells, so pieces fly to the middle of a large sock
// and not to its first cell. Without a container the piece's own place serves.
Vec3 CollectorSockAnimator::GetParticlesEndPosition() const {
    return renderer_->animContainer ? renderer_->animContainer->transform.Position() : Place().Position();
}

void CollectorSockAnimator::OnRemove() {
    BaseAnimator::OnRemove();
    if (renderer_ && renderer_->animContainer) ShowExplosion();
    HideAnimation();
}

void CollectorSockAnimator::HideAnimation() {
    GiveBack(sockAnimation_);
    if (!renderer_ || !renderer_->animContainer) return;
    renderer_->animContainer->Destroy();
    renderer_->animContainer = nullptr;
}

void CollectorSockAnimator::ShowExplosion() {
    Animation explosion = Take(SockAnimationPath(type_, "Explosion"));
    if (!explosion) return;
    // Hung on the sock's parent and not on the sock, so that it can go on after the sock has left.
    explosion->Object().SetParent(Object().Parent());
    explosion->SetSortingOrder(SortingHelper::GetSortingOrder(Layer::Match));
    // The callback keeps its own copy of the handle, as the local one ends with this method.
    explosion->ShowAnimation((position_ + LookOfSock(type_).explosionOffset).XY(), false,
                             [explosion]() mutable { GiveBack(explosion); });
}
