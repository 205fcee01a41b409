#pragma once

#include <functional>
#include <string>

#include "foundation/pools/MonoSingleton.h"
#include "foundation/types/ElementType.h"
#include "foundation/types/Point.h"

class ConfiguredDragonBonesAnimation;

// Plays the skeletal effects of the board, taken from the running level's pool. An action that is given is called when
// the effect ends, in a later frame, also when its template is missing; the answer is none then.
class DragonBonesAnimator : public MonoSingleton<DragonBonesAnimator> {
public:
    using Animation = ConfiguredDragonBonesAnimation;
    using Action = std::function<void()>;
    static constexpr int kDefaultOrder = -100;  // a little above the point's layer

    // None, and no call of the action, for kinds that have no such effect.
    Animation* ShowBlockerExplosion(ElementType type, Point point, int hp, Action completeAction);
    Animation* ShowTriggerActivation(ElementType type, Point point, Action completeAction);
    Animation* ShowTriggerIdle(ElementType type, Point point, Action completeAction = {});

    Animation* ShowBlockerLockExplosion(Point point, int hp, Action completeAction);
    Animation* ShowBlockerLockClick(Point point, int hp, Action completeAction);

    Animation* ShowSideVulnerableActivateAnimation(Point point, Action onComplete);
    Animation* ShowSideVulnerableHitAnimation(Point point, int hp, Action completeAction, int sortingOrder);
    Animation* ShowSideVulnerableIdleAnimation(Point point, int number);
    Animation* ShowFireFliesBottleActivationAnimation(Point point, Action completeAction);
    Animation* ShowFireFliesBottleHitAnimation(Point point, Action completeAction, int sortingOrder);
    Animation* ShowFireFliesBottleIdleAnimation(Point point);
    Animation* ShowBubbleExplosion(Point point);

private:
    Animation* ShowDragonBonesAnimation(const std::string& path, Point point, bool loop, Action completeAction = {},
                                        int sortingOrder = kDefaultOrder);
};
