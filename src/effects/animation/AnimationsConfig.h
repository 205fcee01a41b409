#pragma once

#include <optional>
#include <string>

#include "effects/animation/AnimationData.h"

// The names of these members are parts of the names of figures and animations.
enum class AnimationCategory { Elements, GyperReactions, Field, Boosters, UI, Character };
enum class AnimationType { None, Creation, Idle, Activation, Explosion, Destroying, Crash, Hit };
enum class AnimationSuffix { None, Start, Loop, Finish, Up, Down, Left, Right, Horizontal, Vertical, Part };

// How the skeletal animations of the board are called: "exportMC/Elements/Simple/Simple-3_Destroying" is the figure,
// and the last part of it its animation.
class AnimationsConfig {
public:
    static constexpr const char* Folder = "exportMC/";
    static const BonesData& LocationAnimsData();

    static AnimationData GetAnimData(AnimationCategory category, const std::string& subCategory, int color,
                                     AnimationType animType, const std::string& customAnimName, AnimationSuffix suffix,
                                     int intSuffix);
    static std::string GetAnimationName(const std::string& subCategory, int color, AnimationType animationType,
                                        const std::string& customAnimName, AnimationSuffix suffix, int intSuffix);

    static float HintDuration();  // seconds of one hint on the board
};

// The same for figures of the UI, and for people and animals. Without a name of its own an animation has that of its
// figure.
class UIAnimationsConfig {
public:
    static constexpr const char* UIAnimationPrefabPath = "Prefabs/Effects/UI/UIDragonBonesAnimation";
    static const BonesData& UIAnimsData();
    static const BonesData& CharactersData();

    static ArmatureData UIArmature(const std::string& name);
    static AnimationData UIAnimationData(const std::string& armature, const std::optional<std::string>& animation = {});
    static ArmatureData CharacterArmature(const std::string& name);
    static AnimationData CharacterAnimationData(const std::string& armature,
                                                const std::optional<std::string>& animation = {});
};
