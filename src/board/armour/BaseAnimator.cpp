/*
 * Lends pooled animations to a piece's animator, hangs them under its object, and switches the
 * sprite they may stand in for.
 */
#include "board/armour/BaseAnimator.h"

#include "board/pieces/ERenderer.h"
#include "board/pieces/Element.h"
#include "effects/bones/ConfiguredDragonBonesAnimation.h"
#include "effects/view/SortingHelper.h"
#include "effects/view/ViewGroup.h"
#include "foundation/pools/PoolsCache.h"
#include "rules/level/Location.h"

BaseAnimator::Animation BaseAnimator::Take(const std::string& path) {
    auto* animation = Loc().view->elementsPool->GetObject<ConfiguredDragonBonesAnimation>(path);
    // A pooled animation may have been played before, so it is reset ahead of its next use.
    if (animation) animation->BecomeAsMade();
    return animation;
}

void BaseAnimator::GiveBack(Animation& animation) {
    if (!animation) return;
    animation->StopAnimation();
    Loc().view->elementsPool->ReturnToContainer(animation->Object());
    // Clears the caller's own reference, so giving back twice returns it to the pool once.
    animation = nullptr;
}

void BaseAnimator::Adopt(const Animation& animation) { animation->Object().SetParent(&Object(), Keep::World); }

void BaseAnimator::ShowSprite(bool show) {
    if (element->renderer) element->renderer->SetIsSpriteEnabled(show);
}

int BaseAnimator::LayerOrder(int offset) const { return SortingHelper::GetSortingOrder(element->point.layer, offset); }
