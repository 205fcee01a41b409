/*
 * Finds the figure of an effect from the fields of its template, and makes a used effect fit for
 * its next user. OnWake notes the settings that users change, and BecomeAsMade puts them back.
 */
#include "effects/bones/ConfiguredDragonBonesAnimation.h"

#include "engine/scene/ComponentType.h"

using ConfiguredBones = ConfiguredDragonBonesAnimation;

COMPONENT(ConfiguredDragonBonesAnimation, DragonBonesAnimation)
    .Field("category", &ConfiguredBones::category)
    .Field("subCategory", &ConfiguredBones::subCategory)
    .Field("color", &ConfiguredBones::color)
    .Field("type", &ConfiguredBones::animType)
    .Field("customName", &ConfiguredBones::customAnimName)
    .Field("suffix", &ConfiguredBones::suffix)
    .Field("number", &ConfiguredBones::intSuffix);
COMPONENT(SpawnAnimation, ConfiguredDragonBonesAnimation);
COMPONENT(SelectedTileStart, DragonBonesAnimation);

AnimationData ConfiguredDragonBonesAnimation::GetAnimationData() {
    return AnimationsConfig::GetAnimData(category, subCategory, color, animType, customAnimName, suffix, intSuffix);
}

std::string ConfiguredDragonBonesAnimation::GetArmaturePath() { return GetAnimationData().armatureData.armatureName; }

void ConfiguredDragonBonesAnimation::OnWake() {
    // Noted before the base wakes, as that may already build and start the figure.
    madeHiding_ = hideOnComplete;
    madeRandom_ = randomStart;
    madeTurn_ = Place().LocalRotation();
    DragonBonesAnimation::OnWake();
}

void ConfiguredDragonBonesAnimation::BecomeAsMade() {
    hideOnComplete = madeHiding_;
    randomStart = madeRandom_;
    Place().SetLocalRotation(madeTurn_);
    // Actions still waiting from the last user would otherwise run at the end of the next play.
    ForgetActions();
}

void SpawnAnimation::OnFrame() {
    // Follows x and y of the anchor, frame by frame.
    if (anchor_) Place().SetPosition(anchor_->transform.Position().XY());
}

void SpawnAnimation::OnDisable() {
    ConfiguredDragonBonesAnimation::OnDisable();
    // Switched on again, it must not run after the old anchor.
    anchor_ = nullptr;
}

AnimationData SelectedTileStart::GetAnimationData() {
    return AnimationsConfig::GetAnimData(AnimationCategory::Field, "SelectTile", 0, AnimationType::None, {},
                                         AnimationSuffix::Start, 0);
}
