/*
 * Registers the UI figure components with their template fields and decides which animation data
 * each kind plays. GetAnimationData is the point where they differ: the base looks up its armature
 * and animation names in the UI config, the character kind uses another lookup of that config, and
 * the level button may take the animation name from its list. The two ChangeAnimationData
 * overloads store their result in animationData instead of returning it.
 */
#include "effects/bones/UIDragonBonesAnimation.h"

#include <algorithm>

#include "effects/animation/AnimationsConfig.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Canvas.h"

COMPONENT(UIDragonBonesAnimation, DragonBonesAnimation)
    .Field("armatureName", &UIDragonBonesAnimation::armatureName)
    .Field("animationName", &UIDragonBonesAnimation::SetAnimationOfTemplate);
COMPONENT(SimpleUIDragonBonesAnimation, UIDragonBonesAnimation);
COMPONENT(TipsArrowDragonBonesAnimation, UIDragonBonesAnimation);
COMPONENT(CharacterDragonBonesAnimation, UIDragonBonesAnimation);
COMPONENT(LevelButtonDragonBonesAnimation, UIDragonBonesAnimation)
    .Field("animationsNames", &LevelButtonDragonBonesAnimation::animationsNames)
    .Field("useAnimationsList", &LevelButtonDragonBonesAnimation::useAnimationsList)
    .Field("animationIndex", &LevelButtonDragonBonesAnimation::animationIndex);

AnimationData UIDragonBonesAnimation::GetAnimationData() {
    return UIAnimationsConfig::UIAnimationData(armatureName, animationName);
}

// Both names are set before the inherited Init() runs, so that it finds the new ones. Leaving out
// the animation clears a name that came from the template.
void UIDragonBonesAnimation::Init(std::string armature, std::optional<std::string> animation) {
    armatureName = std::move(armature);
    animationName = std::move(animation);
    Init();
}

void UIDragonBonesAnimation::OnStart() {
    if (auto* canvas = Get<Canvas>()) canvas->SetLayer(SortingLayer::UI);
}

AnimationData CharacterDragonBonesAnimation::GetAnimationData() {
    return UIAnimationsConfig::CharacterAnimationData(armatureName, animationName);
}

AnimationData LevelButtonDragonBonesAnimation::GetAnimationData() {
    if (!useAnimationsList || animationsNames.empty()) return UIDragonBonesAnimation::GetAnimationData();
    // A bad index falls back to the first name: of three names, 1 takes the second, while -4 is
    // raised to 0 and 5 is replaced by 0.
    auto index = static_cast<size_t>(std::max(animationIndex, 0));
    const std::string& name = animationsNames[index < animationsNames.size() ? index : 0];
    return name.empty() ? UIDragonBonesAnimation::GetAnimationData()
                        : UIAnimationsConfig::UIAnimationData(armatureName, name);
}

void LevelButtonDragonBonesAnimation::ChangeAnimationData() { animationData = GetAnimationData(); }

void LevelButtonDragonBonesAnimation::ChangeAnimationData(const std::string& nameAnimation) {
    // An unlisted name is no error: the choice then follows animationIndex again.
    bool listed = std::ranges::find(animationsNames, nameAnimation) != animationsNames.end();
    animationData = listed ? UIAnimationsConfig::UIAnimationData(armatureName, nameAnimation) : GetAnimationData();
}
