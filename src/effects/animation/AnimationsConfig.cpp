/*
 * Builds the names of skeletal figures and animations and pairs them with the catalogue that holds
 * them. For the board, GetAnimData picks the catalogue by category and uses the result of
 * GetAnimationName twice: as the last part of the figure's path and as the animation. The UI and
 * character functions take the figure's name directly. The catalogues are made at their first use
 * and then shared.
 */
#include "effects/animation/AnimationsConfig.h"

#include <fmt/core.h>

#include "board/config/LocConfig.h"
#include "engine/base/EnumNames.h"

const BonesData& AnimationsConfig::LocationAnimsData() {
    static const BonesData data("LocationAnimations", "Animations/Location", false);
    return data;
}

AnimationData AnimationsConfig::GetAnimData(AnimationCategory category, const std::string& subCategory, int color,
                                            AnimationType animType, const std::string& customAnimName,
                                            AnimationSuffix suffix, int intSuffix) {
    // UI and Character both use the UI catalogue here; the other categories use that of the
    // location.
    bool ofUI = category == AnimationCategory::UI || category == AnimationCategory::Character;
    std::string name = GetAnimationName(subCategory, color, animType, customAnimName, suffix, intSuffix);
    return {{ofUI ? UIAnimationsConfig::UIAnimsData() : LocationAnimsData(),
             fmt::format("{}{}/{}/{}", Folder, EnumName(category), subCategory, name)},
            name};
}

std::string AnimationsConfig::GetAnimationName(const std::string& subCategory, int color, AnimationType animationType,
                                               const std::string& customAnimName, AnimationSuffix suffix,
                                               int intSuffix) {
    // The order of the parts is fixed, as the result must match the names in the assets. "Box"
    // with colour 2, custom name "Open", Idle, Loop and 1 gives "Box-2_Open_Idle_Loop_1".
    std::string name = subCategory;
    // Colour 0 or below adds nothing, and the same holds for intSuffix.
    if (color > 0) name += fmt::format("-{}", color);
    if (!customAnimName.empty()) name += "_" + customAnimName;
    if (animationType != AnimationType::None) name += fmt::format("_{}", EnumName(animationType));
    if (suffix != AnimationSuffix::None) name += fmt::format("_{}", EnumName(suffix));
    if (intSuffix > 0) name += fmt::format("_{}", intSuffix);
    return name;
}

// Grows with the step time: steps of 0.2 seconds give a hint of 1.1 seconds.
float AnimationsConfig::HintDuration() { return LocConfig::StepTime() * 5.5f; }

const BonesData& UIAnimationsConfig::UIAnimsData() {
    static const BonesData data("UIAnimations", "Animations/UI", true);
    return data;
}

const BonesData& UIAnimationsConfig::CharactersData() {
    static const BonesData data("Character_animations", "Animations/Character", true);
    return data;
}

ArmatureData UIAnimationsConfig::UIArmature(const std::string& name) {
    // The brackets matter: Folder and "UI/" are both plain C strings, which can't be added, so the
    // std::string has to join first.
    return {UIAnimsData(), AnimationsConfig::Folder + ("UI/" + name)};
}

AnimationData UIAnimationsConfig::UIAnimationData(const std::string& armature,
                                                  const std::optional<std::string>& animation) {
    // Only a missing animation falls back to the figure's name; an empty string counts as given.
    return {UIArmature(armature), animation.value_or(armature)};
}

ArmatureData UIAnimationsConfig::CharacterArmature(const std::string& name) {
    return {CharactersData(), AnimationsConfig::Folder + ("Character_animations/" + name)};
}

AnimationData UIAnimationsConfig::CharacterAnimationData(const std::string& armature,
                                                         const std::optional<std::string>& animation) {
    return {CharacterArmature(armature), animation.value_or(armature)};
}
