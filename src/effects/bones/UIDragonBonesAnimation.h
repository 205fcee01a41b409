#pragma once

#include <string>
#include <vector>

#include "effects/bones/DragonBonesAnimation.h"

// A figure of the UI, named by its template. It goes on while the game stands still.
class UIDragonBonesAnimation : public DragonBonesAnimation {
public:
    std::string armatureName;
    std::optional<std::string> animationName;  // none: that of the armature

    void SetAnimationOfTemplate(std::string name) { animationName = std::move(name); }

    bool IgnoreTimeScale() const override { return true; }
    bool IsUI() const override { return true; }
    AnimationData GetAnimationData() override;

    using DragonBonesAnimation::Init;
    void Init(std::string armature, std::optional<std::string> animation = {});

protected:
    void OnStart() override;
};

// No template has it yet.
class SimpleUIDragonBonesAnimation : public UIDragonBonesAnimation {};

// The arrow of the level tips. No template has it yet.
class TipsArrowDragonBonesAnimation : public UIDragonBonesAnimation {};

// People and animals, from a catalogue of their own.
class CharacterDragonBonesAnimation : public UIDragonBonesAnimation {
public:
    AnimationData GetAnimationData() override;
};

// Its look is one of a list, as with the level buttons of the map. No template has it yet.
class LevelButtonDragonBonesAnimation : public UIDragonBonesAnimation {
public:
    std::vector<std::string> animationsNames;
    bool useAnimationsList = false;
    int animationIndex = 0;

    AnimationData GetAnimationData() override;
    // For the next play.
    void ChangeAnimationData();
    void ChangeAnimationData(const std::string& nameAnimation);  // one of the list, else as above
};
