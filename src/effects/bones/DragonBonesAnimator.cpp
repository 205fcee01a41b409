/*
 * Shows board effects by the path of their template and loads the catalogues that their figures
 * come from. The named methods build a path, choose a sorting order where the usual one won't do,
 * and pass through ShowEffect, ShowExplosion or ShowLoop to ShowDragonBonesAnimation, which takes
 * the effect from the pool of the current location. The result can be null, so those who turn or
 * move it test it first. Many paths are put together from numbers or enum names, so a search for
 * the full name of a template may not find its use here.
 */
#include "effects/bones/DragonBonesAnimator.h"

#include <fmt/core.h>

#include "board/config/LocConfig.h"
#include "board/turn/LocContext.h"
#include "effects/animation/AnimationsConfig.h"
#include "effects/bones/ConfiguredDragonBonesAnimation.h"
#include "effects/bones/UIDragonBonesAnimation.h"
#include "effects/explosions/ExplosionCommand.h"
#include "effects/view/SortingHelper.h"
#include "effects/view/ViewGroup.h"
#include "engine/base/EnumNames.h"
#include "engine/scene/Resources.h"
#include "engine/skeleton/SkeletonCatalogue.h"
#include "engine/tween/Timer.h"
#include "engine/tween/Tween.h"
#include "foundation/pools/PoolsCache.h"
#include "foundation/pools/SpawnUtils.h"
#include "rules/level/Location.h"

using SkeletalEffect = DragonBonesAnimator::Animation;

void DragonBonesAnimator::Init() {
    if (inited_) return;
    // Set before loading, so a catalogue that isn't found is passed over and not tried again by a
    // later call.
    inited_ = true;
    for (const BonesData* data : {&AnimationsConfig::LocationAnimsData(), &UIAnimationsConfig::UIAnimsData(),
                                  &UIAnimationsConfig::CharactersData()}) {
        Catalogue catalogue = CreateDragonBonesData(*data);
        if (!catalogue) continue;
        // Kept under DataName, the same key by which BuildFigure asks the armature for its figure.
        // The second copy in loaded_ answers GetUnitiDragonBonesData.
        SkeletonCatalogue::Keep(data->DataName, catalogue);
        loaded_[data->DataName] = std::move(catalogue);
    }
}

DragonBonesAnimator::Catalogue DragonBonesAnimator::CreateDragonBonesData(const BonesData& bonesData) {
    return Resources::Load<SkeletonCatalogue>(bonesData.FolderPath);
}

DragonBonesAnimator::Catalogue DragonBonesAnimator::GetUnitiDragonBonesData(const std::string& dataName) const {
    // Null for a name that wasn't loaded; callers have to test it.
    const Catalogue* found = loaded_.Find(dataName);
    return found ? *found : nullptr;
}

SkeletalEffect* DragonBonesAnimator::ShowDragonBonesAnimation(const std::string& path, Point point, bool loop,
                                                              Action completeAction, int sortingOrder) {
    auto* effect = LocContext::Loc().view->elementsPool->GetObject<Animation>(path);
    if (!effect) {
        // The action is still called when there is no such effect, so a caller that waits for it
        // gets on. The timer keeps it from running inside this call.
        if (completeAction) Timer::After(0, std::move(completeAction));
        return nullptr;
    }
    // Has to come before ShowAnimation, since it clears the waiting actions and would take the new
    // one with them. It also puts the rotation back, so a caller turns the effect after it has
    // been returned.
    effect->BecomeAsMade();
    // kDefaultOrder asks for one step above the base of the point's own layer; other values are
    // used as they are.
    effect->SetSortingOrder(sortingOrder == kDefaultOrder ? SortingHelper::GetSortingOrder(point.layer, 1)
                                                          : sortingOrder);
    effect->ShowAnimation(point, loop, std::move(completeAction));
    return effect;
}

SkeletalEffect* DragonBonesAnimator::ShowEffect(const std::string& name, Point point, Action completeAction,
                                                int sortingOrder) {
    // "Bubble/BubbleExplosion" becomes "Prefabs/Effects/Bubble/BubbleExplosion".
    return ShowDragonBonesAnimation("Prefabs/Effects/" + name, point, false, std::move(completeAction), sortingOrder);
}

SkeletalEffect* DragonBonesAnimator::ShowExplosion(const std::string& name, Point point, Action completeAction) {
    // Adds its folder and leaves the rest to ShowEffect: "Snow/Snow_Explosion_2" ends as
    // "Prefabs/Effects/Explosions/Snow/Snow_Explosion_2".
    return ShowEffect("Explosions/" + name, point, std::move(completeAction));
}

SkeletalEffect* DragonBonesAnimator::ShowLoop(const std::string& name, Point point, Action completeAction) {
    // A loop doesn't end by itself, so the caller needs the returned effect to stop it.
    return ShowDragonBonesAnimation("Prefabs/Effects/" + name, point, true, std::move(completeAction));
}

SkeletalEffect* DragonBonesAnimator::ShowBlockerExplosion(ElementType type, Point point, int hp,
                                                          Action completeAction) {
    // The first, second and last kinds have one picture for all hits and pass no hp on; the others
    // choose their template by it.
    switch (type) {
        case ElementType::SimpleBlocker:
            return ShowEffect("SimpleBlockerHit", point, std::move(completeAction));
        case ElementType::MovableBlocker:
            return ShowMovableBlockerExplosion(point, std::move(completeAction));
        case ElementType::WakeUpBlocker:
            return ShowWakeUpBlockerExplosion(point, hp, std::move(completeAction));
        case ElementType::Snow:
            return ShowSnowExplosion(point, hp, std::move(completeAction));
        case ElementType::SurpriseBox:
            return ShowSurpriseBoxBlockerExplosion(point, hp, std::move(completeAction));
        case ElementType::HoneyBlocker:
            return ShowHoneyBlockerExplosion(point, hp, std::move(completeAction));
        case ElementType::Parasite:
            return ShowParasiteExplosion(point, std::move(completeAction));
        default:
            // Other types show nothing, and their action isn't called. That differs from a missing
            // template, where it is called by the timer.
            return nullptr;
    }
}

SkeletalEffect* DragonBonesAnimator::ShowTriggerActivation(ElementType type, Point point, Action completeAction) {
    // Other types give null and leave the action uncalled, as in ShowBlockerExplosion.
    return type == ElementType::Lighter ? ShowLighterActivation(point, std::move(completeAction)) : nullptr;
}

SkeletalEffect* DragonBonesAnimator::ShowTriggerIdle(ElementType type, Point point, Action completeAction) {
    return type == ElementType::Lighter ? ShowLighterIdle(point, std::move(completeAction)) : nullptr;
}

SkeletalEffect* DragonBonesAnimator::ShowMovableBlockerExplosion(Point point, Action completeAction) {
    return ShowEffect("MovableBlockerHit", point, std::move(completeAction));
}

// What falls into the cell of a freed one covers the hole that it has left.
SkeletalEffect* DragonBonesAnimator::ShowWakeUpBlockerExplosion(Point point, int hp, Action completeAction) {
    // With hp 2 the effect lies one step above the base of the layer, with hp 1 one step below it.
    return ShowEffect(fmt::format("Explosions/WakeUpBlocker/WakeUpBlocker_Explosion_{}", hp), point,
                      std::move(completeAction), SortingHelper::GetSortingOrder(point.layer, hp > 1 ? 1 : -1));
}

SkeletalEffect* DragonBonesAnimator::ShowSnowExplosion(Point point, int hp, Action completeAction) {
    // The number of hp is part of the name, so a level of hp needs its own template: 3 asks for
    // "Snow_Explosion_3". Without one nothing is seen, but the action is still called.
    return ShowExplosion(fmt::format("Snow/Snow_Explosion_{}", hp), point, std::move(completeAction));
}

SkeletalEffect* DragonBonesAnimator::ShowHoneyBlockerExplosion(Point point, int hp, Action completeAction) {
    return ShowExplosion(fmt::format("HoneyBlocker/HoneyBlocker_Explosion_{}", hp), point, std::move(completeAction));
}

SkeletalEffect* DragonBonesAnimator::ShowSurpriseBoxBlockerExplosion(Point point, int hp, Action completeAction) {
    return ShowExplosion(fmt::format("SurpriseBox/SurpriseBox_Explosion_{}", hp), point, std::move(completeAction));
}

SkeletalEffect* DragonBonesAnimator::ShowBoxWithDonutsBlockerExplosion(Point point, Action completeAction) {
    return ShowExplosion("BoxWithDonutsBlocker/BoxWithDonutsBlocker_Explosion", point, std::move(completeAction));
}

SkeletalEffect* DragonBonesAnimator::ShowBlockerLockExplosion(Point point, int hp, Action completeAction) {
    // Shares its folder with the click below; the two differ by name alone and are both numbered
    // by hp.
    return ShowExplosion(fmt::format("BlockerLock/BlockerLockExplosion_{}", hp), point, std::move(completeAction));
}

SkeletalEffect* DragonBonesAnimator::ShowBlockerLockClick(Point point, int hp, Action completeAction) {
    return ShowExplosion(fmt::format("BlockerLock/BlockerLockClick_{}", hp), point, std::move(completeAction));
}

SkeletalEffect* DragonBonesAnimator::ShowParasiteExplosion(Point point, Action completeAction) {
    return ShowEffect("Parasite/ParasiteExplosion", point, std::move(completeAction));
}

SkeletalEffect* DragonBonesAnimator::ShowParasiteCreationAnimation(Point point, Action completeAction) {
    // Three steps above the base of the layer, where the usual order is one.
    return ShowEffect("Parasite/ParasiteCreation", point, std::move(completeAction),
                      SortingHelper::GetSortingOrder(point.layer, 3));
}

SkeletalEffect* DragonBonesAnimator::ShowInfectionCreationAnimation(Point point, Action completeAction) {
    // Sorted by the back layer, whatever layer the point itself names.
    return ShowEffect("BackgroundInfection/BackgroundInfectionCreation", point, std::move(completeAction),
                      SortingHelper::GetSortingOrder(Layer::Back, 3));
}

SkeletalEffect* DragonBonesAnimator::ShowSideVulnerableActivateAnimation(Point point, Action onComplete) {
    return ShowEffect("SideVulnerable/SideVulnerableActivation", point, std::move(onComplete));
}

SkeletalEffect* DragonBonesAnimator::ShowSideVulnerableHitAnimation(Point point, int hp, Action completeAction,
                                                                    int sortingOrder) {
    // The order goes through unchanged, so kDefaultOrder still means the layer of the point.
    return ShowEffect(fmt::format("SideVulnerable/SideVulnerableHit_{}", hp), point, std::move(completeAction),
                      sortingOrder);
}

SkeletalEffect* DragonBonesAnimator::ShowSideVulnerableIdleAnimation(Point point, int number) {
    // Takes no action, and runs until the caller stops it.
    return ShowLoop(fmt::format("SideVulnerable/SideVulnerableIdle_{}", number), point);
}

SkeletalEffect* DragonBonesAnimator::ShowFireFliesBottleActivationAnimation(Point point, Action completeAction) {
    // The bottle has its templates in the SideVulnerable folder, told apart by the ending "_bg" in
    // place of a number. Whoever renames that folder changes both groups.
    return ShowEffect("SideVulnerable/SideVulnerableActivation_bg", point, std::move(completeAction));
}

SkeletalEffect* DragonBonesAnimator::ShowFireFliesBottleHitAnimation(Point point, Action completeAction,
                                                                     int sortingOrder) {
    return ShowEffect("SideVulnerable/SideVulnerableHit_bg", point, std::move(completeAction), sortingOrder);
}

SkeletalEffect* DragonBonesAnimator::ShowFireFliesBottleIdleAnimation(Point point) {
    return ShowLoop("SideVulnerable/SideVulnerableIdle_bg", point);
}

SkeletalEffect* DragonBonesAnimator::ShowLighterActivation(Point point, Action completeAction) {
    return ShowEffect("Lighter/LighterActivation", point, std::move(completeAction));
}

SkeletalEffect* DragonBonesAnimator::ShowLighterIdle(Point point, Action completeAction) {
    return ShowLoop("Lighter/LighterIdle", point, std::move(completeAction));
}

SkeletalEffect* DragonBonesAnimator::ShowSpinShooterShot(Point point, int color, Directions direction,
                                                         Action completeAction) {
    // Colours count from 0 and the templates from 1: colour 0 takes "SpinShooterShot1".
    auto* shot = ShowEffect(fmt::format("SpinShooter/SpinShooterShot{}", color + 1), point, std::move(completeAction),
                            SortingHelper::GetSortingOrder(Layer::Blocker, 1));
    // A quarter turn for each step of the direction's value: 1 gives -90 degrees and 2 gives -180.
    // It is set after the show, because BecomeAsMade has just put the rotation back.
    if (shot) shot->Place().SetAngles({0, 0, static_cast<float>(direction) * -90});
    return shot;
}

SkeletalEffect* DragonBonesAnimator::ShowDropDownCollect(Point point, ElementType elementType, Directions direction,
                                                         ElementType basketType, Action completeAction) {
    bool onField = basketType == ElementType::DropDownColumnBasketOnField;
    // The name of the enum value goes into the path, so renaming the value also changes which
    // template is looked for. A basket on the field adds "OnField" before "CollectAnimation".
    auto* effect =
        ShowEffect(fmt::format("DropDown/{}{}CollectAnimation", EnumName(elementType), onField ? "OnField" : ""), point,
                   std::move(completeAction));
    // On the field the picture stands upright. Otherwise it is turned by the direction, starting
    // from half a turn: value 0 gives 180 degrees, 1 gives 90, 2 gives 0 and 3 gives -90.
    if (effect) effect->Place().SetAngles({0, 0, onField ? 0 : static_cast<float>(direction) * -90 + 180});
    return effect;
}

SkeletalEffect* DragonBonesAnimator::ShowCrossBombBoosterExplosionAnimation(Point point) {
    return ShowEffect("Boosters/CrossBombBoosterExplosion", point);
}

SkeletalEffect* DragonBonesAnimator::ShowCrossBombBooster(Point point, Action completeAction) {
    // Sorted by the blocker layer and not by that of the point, so the booster's place in the
    // order is the same over whatever cell it is shown.
    return ShowEffect("Boosters/CrossBombBooster", point, std::move(completeAction),
                      SortingHelper::GetSortingOrder(Layer::Blocker, 1));
}

SkeletalEffect* DragonBonesAnimator::ShowSwapBooster(Point point) {
    // Three steps above the base of the blocker layer, against one for the cross bomb and the
    // bomb.
    return ShowEffect("Boosters/SwapBooster", point, {}, SortingHelper::GetSortingOrder(Layer::Blocker, 3));
}

SkeletalEffect* DragonBonesAnimator::ShowBombBooster(Point point, Action completeAction) {
    return ShowEffect("Boosters/BombBooster", point, std::move(completeAction),
                      SortingHelper::GetSortingOrder(Layer::Blocker, 1));
}

SkeletalEffect* DragonBonesAnimator::ShowXmasLightsExplosion(int explosionNum, Point point) {
    // The number follows the name directly: 2 asks for "XmasLightsExplosion2".
    return ShowExplosion(fmt::format("XmasLights/XmasLightsExplosion{}", explosionNum), point);
}

SkeletalEffect* DragonBonesAnimator::ShowXmasLightsExplosionEffect(Point point) {
    // A template of its own beside the numbered ones; the method above can't reach it, as its name
    // goes on after the 3.
    return ShowExplosion("XmasLights/XmasLightsExplosion3Effect", point);
}

SkeletalEffect* DragonBonesAnimator::ShowBubbleExplosion(Point point) {
    return ShowEffect("Bubble/BubbleExplosion", point, {}, SortingHelper::GetSortingOrder(Layer::Match, 2));
}

void DragonBonesAnimator::ShowLinePartAnimation(Point point, Point direction, float rotation) {
    // The part flies this many cells in as many hit pauses, so it passes one cell in each pause.
    // From (2, 3) in direction (1, 0) it goes to (12, 3). The way isn't cut to the size of the
    // board.
    constexpr int kWay = 10;
    // Held by a Ref, since the tween ends long after this method has returned and the part may be
    // gone by then.
    Ref<Animation> part = ShowLoop("Explosions/LineExplosions/LineExplosionPart", point);
    if (!part) return;
    part->Place().SetAngles({0, 0, rotation});
    Tween::MoveLocal(part->Place(), (point + direction * kWay).ToVector(), ExplosionCommand::HitPause() * kWay)
        .OnComplete([part] {
            // The part plays in a loop and wouldn't end by itself; this stops it and switches its
            // object off.
            if (part) part->StopAnimation();
        });
}

UIDragonBonesAnimation* DragonBonesAnimator::CreateUIAnimation(SceneObject* parent, const std::string& armature) {
    auto* figure = SpawnUtils::Create<UIDragonBonesAnimation>(UIAnimationsConfig::UIAnimationPrefabPath, parent);
    if (!figure) return nullptr;
    // Place and turn are set in the world and after the parent is given, so the parent's own don't
    // shift or tilt the figure.
    figure->Place().SetPosition({});
    figure->Place().SetRotation({});
    figure->Init(armature);
    // Handed over built but switched off, so it isn't seen until the caller switches it on.
    figure->Object().SetActive(false);
    return figure;
}
