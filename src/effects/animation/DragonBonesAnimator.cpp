/*
 * Turns events on the board into skeletal effects. The public methods choose a template path, some
 * of them from the type, the hit points or a number, and hand it to ShowDragonBonesAnimation. That
 * one takes the effect from the pool, orders it, starts it and returns it, so that the caller can
 * steer it further. A level has to be running, as its view and pool are used without a check.
 */
#include "effects/animation/DragonBonesAnimator.h"

#include <fmt/core.h>

#include "board/turn/LocContext.h"
#include "effects/animation/DragonBonesAnimation.h"
#include "effects/view/SortingHelper.h"
#include "effects/view/ViewGroup.h"
#include "engine/tween/Timer.h"
#include "foundation/pools/PoolsCache.h"
#include "rules/level/Location.h"

using SkeletalEffect = DragonBonesAnimator::Animation;

SkeletalEffect* DragonBonesAnimator::ShowDragonBonesAnimation(const std::string& path, Point point, bool loop,
                                                              Action completeAction, int sortingOrder) {
    auto* effect = LocContext::Loc().view->elementsPool->GetObject<Animation>(path);
    if (!effect) {
        // The zero timer, instead of a direct call, lets the caller have its null answer before
        // the action runs.
        if (completeAction) Timer::After(0, std::move(completeAction));
        return nullptr;
    }
    // The default is a marker and not a real order: a point on the blocker layer then gets
    // GetSortingOrder(Layer::Blocker, 1). A caller can't ask for -100 itself.
    effect->SetSortingOrder(sortingOrder == kDefaultOrder ? SortingHelper::GetSortingOrder(point.layer, 1)
                                                          : sortingOrder);
    // The overload for a point puts the effect at the XY of point.ToVector(), local to its parent.
    effect->ShowAnimation(point, loop, std::move(completeAction));
    return effect;
}

// The hit points go into the template's name as they are: Snow with 2 asks for
// "Prefabs/Effects/Explosions/Snow/Snow_Explosion_2". Nothing checks their range, so a number
// without a template ends like any missing effect. MovableBlocker and Parasite use one template
// whatever the number.
SkeletalEffect* DragonBonesAnimator::ShowBlockerExplosion(ElementType type, Point point, int hp,
                                                          Action completeAction) {
    // The return type is spelled out because the branches mix literals and formatted strings,
    // which a lambda can't deduce to one type.
    auto path = [&]() -> std::string {
        switch (type) {
            case ElementType::MovableBlocker:
                return "MovableBlockerHit";
            case ElementType::WakeUpBlocker:
                return fmt::format("Explosions/WakeUpBlocker/WakeUpBlocker_Explosion_{}", hp);
            case ElementType::Snow:
                return fmt::format("Explosions/Snow/Snow_Explosion_{}", hp);
            case ElementType::SurpriseBox:
                return fmt::format("Explosions/SurpriseBox/SurpriseBox_Explosion_{}", hp);
            case ElementType::HoneyBlocker:
                return fmt::format("Explosions/HoneyBlocker/HoneyBlocker_Explosion_{}", hp);
            case ElementType::Parasite:
                return "Parasite/ParasiteExplosion";
            default:
                return "";
        }
    }();
    // A null answer alone doesn't tell whether the action will still come: it is dropped here, but
    // called later when only the template is missing.
    if (path.empty()) return nullptr;
    return ShowDragonBonesAnimation("Prefabs/Effects/" + path, point, false, std::move(completeAction));
}

SkeletalEffect* DragonBonesAnimator::ShowTriggerActivation(ElementType type, Point point, Action completeAction) {
    if (type != ElementType::Lighter) return nullptr;
    return ShowDragonBonesAnimation("Prefabs/Effects/Lighter/LighterActivation", point, false,
                                    std::move(completeAction));
}

// This one loops, so the caller needs the returned effect to stop it.
SkeletalEffect* DragonBonesAnimator::ShowTriggerIdle(ElementType type, Point point, Action completeAction) {
    if (type != ElementType::Lighter) return nullptr;
    return ShowDragonBonesAnimation("Prefabs/Effects/Lighter/LighterIdle", point, true, std::move(completeAction));
}

// A lock with 3 hit points asks for BlockerLockExplosion_3; a new strength needs a template of
// that name, and one for the click below.
SkeletalEffect* DragonBonesAnimator::ShowBlockerLockExplosion(Point point, int hp, Action completeAction) {
    return ShowDragonBonesAnimation(fmt::format("Prefabs/Effects/Explosions/BlockerLock/BlockerLockExplosion_{}", hp),
                                    point, false, std::move(completeAction));
}

SkeletalEffect* DragonBonesAnimator::ShowBlockerLockClick(Point point, int hp, Action completeAction) {
    return ShowDragonBonesAnimation(fmt::format("Prefabs/Effects/Explosions/BlockerLock/BlockerLockClick_{}", hp),
                                    point, false, std::move(completeAction));
}

SkeletalEffect* DragonBonesAnimator::ShowSideVulnerableActivateAnimation(Point point, Action onComplete) {
    return ShowDragonBonesAnimation("Prefabs/Effects/SideVulnerable/SideVulnerableActivation", point, false,
                                    std::move(onComplete));
}

// The order has no default here; passing kDefaultOrder leaves the choice to the point's layer.
SkeletalEffect* DragonBonesAnimator::ShowSideVulnerableHitAnimation(Point point, int hp, Action completeAction,
                                                                    int sortingOrder) {
    return ShowDragonBonesAnimation(fmt::format("Prefabs/Effects/SideVulnerable/SideVulnerableHit_{}", hp), point,
                                    false, std::move(completeAction), sortingOrder);
}

SkeletalEffect* DragonBonesAnimator::ShowSideVulnerableIdleAnimation(Point point, int number) {
    return ShowDragonBonesAnimation(fmt::format("Prefabs/Effects/SideVulnerable/SideVulnerableIdle_{}", number), point,
                                    true);
}

// The bottle's effects are the "_bg" templates in the SideVulnerable folder, so moving that folder
// touches both families.
SkeletalEffect* DragonBonesAnimator::ShowFireFliesBottleActivationAnimation(Point point, Action completeAction) {
    return ShowDragonBonesAnimation("Prefabs/Effects/SideVulnerable/SideVulnerableActivation_bg", point, false,
                                    std::move(completeAction));
}

// Takes no hit points: one template serves for each hit.
SkeletalEffect* DragonBonesAnimator::ShowFireFliesBottleHitAnimation(Point point, Action completeAction,
                                                                     int sortingOrder) {
    return ShowDragonBonesAnimation("Prefabs/Effects/SideVulnerable/SideVulnerableHit_bg", point, false,
                                    std::move(completeAction), sortingOrder);
}

SkeletalEffect* DragonBonesAnimator::ShowFireFliesBottleIdleAnimation(Point point) {
    return ShowDragonBonesAnimation("Prefabs/Effects/SideVulnerable/SideVulnerableIdle_bg", point, true);
}

// The order comes from the match layer whatever layer the point is on, and nobody is told of the
// end.
SkeletalEffect* DragonBonesAnimator::ShowBubbleExplosion(Point point) {
    return ShowDragonBonesAnimation("Prefabs/Effects/Bubble/BubbleExplosion", point, false, {},
                                    SortingHelper::GetSortingOrder(Layer::Match, 2));
}
