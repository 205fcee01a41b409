#pragma once

#include <functional>
#include <memory>
#include <string>

#include "engine/base/OrderedMap.h"
#include "foundation/pools/MonoSingleton.h"
#include "foundation/types/Directions.h"
#include "foundation/types/ElementType.h"
#include "foundation/types/Point.h"

class ConfiguredDragonBonesAnimation;
class SceneObject;
class SkeletonCatalogue;
class UIDragonBonesAnimation;
struct BonesData;

// Loads the skeleton catalogues once, at the start of the game, and plays the skeletal effects of the board, taken from
// the running level's pool. An action that is given is called when the effect ends, in a later frame, also when its
// template is missing; the answer is none then.
class DragonBonesAnimator : public MonoSingleton<DragonBonesAnimator> {
public:
    using Animation = ConfiguredDragonBonesAnimation;
    using Action = std::function<void()>;
    using Catalogue = std::shared_ptr<const SkeletonCatalogue>;
    static constexpr int kDefaultOrder = -100;  // a little above the point's layer

    void Init() override;
    Catalogue GetUnitiDragonBonesData(const std::string& dataName) const;  // none when it wasn't loaded
    Catalogue CreateDragonBonesData(const BonesData& bonesData);

    // Of any template with such a component: the common step of all that follow.
    Animation* ShowDragonBonesAnimation(const std::string& path, Point point, bool loop, Action completeAction,
                                        int sortingOrder = kDefaultOrder);

    // None, and no call of the action, for kinds that have no such effect.
    Animation* ShowBlockerExplosion(ElementType type, Point point, int hp, Action completeAction);
    Animation* ShowTriggerActivation(ElementType type, Point point, Action completeAction);
    Animation* ShowTriggerIdle(ElementType type, Point point, Action completeAction = {});

    Animation* ShowMovableBlockerExplosion(Point point, Action completeAction);
    Animation* ShowWakeUpBlockerExplosion(Point point, int hp, Action completeAction);
    Animation* ShowSnowExplosion(Point point, int hp, Action completeAction);
    Animation* ShowHoneyBlockerExplosion(Point point, int hp, Action completeAction);
    Animation* ShowSurpriseBoxBlockerExplosion(Point point, int hp, Action completeAction);
    Animation* ShowBoxWithDonutsBlockerExplosion(Point point, Action completeAction);
    Animation* ShowBlockerLockExplosion(Point point, int hp, Action completeAction);
    Animation* ShowBlockerLockClick(Point point, int hp, Action completeAction);

    Animation* ShowParasiteExplosion(Point point, Action completeAction);
    Animation* ShowParasiteCreationAnimation(Point point, Action completeAction);
    Animation* ShowInfectionCreationAnimation(Point point, Action completeAction = {});

    Animation* ShowSideVulnerableActivateAnimation(Point point, Action onComplete);
    Animation* ShowSideVulnerableHitAnimation(Point point, int hp, Action completeAction,
                                              int sortingOrder = kDefaultOrder);
    Animation* ShowSideVulnerableIdleAnimation(Point point, int number);
    Animation* ShowFireFliesBottleActivationAnimation(Point point, Action completeAction);
    Animation* ShowFireFliesBottleHitAnimation(Point point, Action completeAction, int sortingOrder = kDefaultOrder);
    Animation* ShowFireFliesBottleIdleAnimation(Point point);

    Animation* ShowLighterActivation(Point point, Action completeAction);
    Animation* ShowLighterIdle(Point point, Action completeAction = {});
    // Turned into the direction of the shot.
    Animation* ShowSpinShooterShot(Point point, int color, Directions direction, Action completeAction);
    // A basket beside the board takes the piece in its direction.
    Animation* ShowDropDownCollect(Point point, ElementType elementType, Directions direction, ElementType basketType,
                                   Action completeAction);

    Animation* ShowCrossBombBoosterExplosionAnimation(Point point);
    Animation* ShowCrossBombBooster(Point point, Action completeAction);
    Animation* ShowSwapBooster(Point point);
    Animation* ShowBombBooster(Point point, Action completeAction);

    Animation* ShowXmasLightsExplosion(int explosionNum, Point point);
    Animation* ShowXmasLightsExplosionEffect(Point point);
    Animation* ShowBubbleExplosion(Point point);
    // A part of a line explosion flies ten cells away, turned by so many degrees.
    void ShowLinePartAnimation(Point point, Point direction, float rotation);

    // One of the UI, of no pool, that is off.
    UIDragonBonesAnimation* CreateUIAnimation(SceneObject* parent, const std::string& armature);

private:
    Animation* ShowEffect(const std::string& name, Point point, Action completeAction = {},
                          int sortingOrder = kDefaultOrder);
    Animation* ShowExplosion(const std::string& name, Point point, Action completeAction = {});
    Animation* ShowLoop(const std::string& name, Point point, Action completeAction = {});

    OrderedMap<std::string, Catalogue> loaded_;
    bool inited_ = false;
};
