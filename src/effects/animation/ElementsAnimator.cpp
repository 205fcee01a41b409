#include "effects/animation/ElementsAnimator.h"

#include <fmt/core.h>

#include "board/pieces/Colorizer.h"
#include "board/pieces/Element.h"
#include "board/turn/LocContext.h"
#include "effects/animation/ElementAnimation.h"
#include "effects/view/SortingHelper.h"
#include "effects/view/ViewGroup.h"
#include "engine/tween/Timer.h"
#include "foundation/pools/PoolsCache.h"
#include "rules/level/Location.h"

namespace {

constexpr const char* kClipEffects = "Prefabs/Effects/Animations/";

const char* BombTemplate(ElementType type) {
    switch (type) {
        case ElementType::AreaBomb:
            return "Boosters/AreaBombAnimation";
        case ElementType::ColorBomb:
            return "Boosters/ColorBombAnimation";
        case ElementType::RowBomb:  // the same, turned
        case ElementType::ColumnBomb:
            return "Boosters/ColumnBombAnimation";
        case ElementType::FlyBomb:
            return "Boosters/FlyBombAnimation";
        default:
            return nullptr;
    }
}

PoolsCache& EffectPool() { return *LocContext::Loc().view->elementsPool; }

}  // namespace

ElementAnimation* ElementsAnimator::Show(const std::string& path, Point point, int sortingOrder, Action action) {
    auto* effect = EffectPool().GetObject<ElementAnimation>(kClipEffects + path);
    if (!effect) {
        if (action) Timer::After(0, std::move(action));
        return nullptr;
    }
    effect->Place().SetLocalPosition(point.ToVector());
    effect->PlayOnce(std::move(action), sortingOrder);
    return effect;
}

ElementAnimation* ElementsAnimator::ShowBlockerExplosion(ElementType type, Point position, int /*hp*/, Action action) {
    if (type == ElementType::IceWallBlocker)
        return Show("WallBlockerAnimation", position, SortingHelper::GetSortingOrder(Layer::Fore, 2),
                    std::move(action));
    if (type == ElementType::Jelly)
        return Show("JellyExplosion", position, SortingHelper::GetSortingOrder(Layer::Match, -1), std::move(action));
    return nullptr;
}

void ElementsAnimator::ShowDestroyAnimation(Element& element, Action onComplete) {
    if (element.type != ElementType::Simple) return;
    Show("SimpleDestroyAnimation", element.point, SortingHelper::GetSortingOrder(element.point.layer, -1),
         std::move(onComplete));
}

void ElementsAnimator::ShowCommonDestroyAnimation(Point elementPoint) {
    Show("SimpleElementsAnimation", elementPoint, SortingHelper::GetSortingOrder(elementPoint.layer, -1), {});
}

BombAnimation* ElementsAnimator::GetIdleLoopAnimation(ElementType elementType) {
    const char* path = BombTemplate(elementType);
    return path ? EffectPool().GetObject<BombAnimation>(std::string(kClipEffects) + path) : nullptr;
}
