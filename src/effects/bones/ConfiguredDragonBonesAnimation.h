#pragma once

#include "effects/animation/AnimationsConfig.h"
#include "effects/bones/DragonBonesAnimation.h"

// The form that pooled board effects have: its template says by kind, colour and so on which figure it is.
class ConfiguredDragonBonesAnimation : public DragonBonesAnimation {
public:
    AnimationCategory category = AnimationCategory::Elements;
    int color = 0;
    AnimationType animType = AnimationType::None;
    std::string customAnimName;
    AnimationSuffix suffix = AnimationSuffix::None;
    int intSuffix = 0;
    bool autoStart = false;
    bool loop = false;
    std::string subCategory;

    bool AutoStart() const override { return autoStart; }
    void SetAutoStart(bool start) override { autoStart = start; }
    bool AutoLoop() const override { return loop; }
    void SetAutoLoop(bool loops) override { loop = loops; }
    AnimationData GetAnimationData() override;

    void SetSubCategory(std::string subCat) { subCategory = std::move(subCat); }
    AnimationCategory GetCategory() const { return category; }
    const std::string& GetSubCategory() const { return subCategory; }
    std::string GetArmaturePath();

    // For one that comes out of its pool: what its last user set or waited for is gone.
    void BecomeAsMade();

protected:
    void OnWake() override;

private:
    bool madeHiding_ = true;
    bool madeRandom_ = false;
    Quaternion madeTurn_;
};

// Stays at the place in the world of what it is tied to, until it is switched off. No template has it yet.
class SpawnAnimation : public ConfiguredDragonBonesAnimation {
public:
    void SetAnchoredTransform(Ref<SceneObject> anchor) { anchor_ = std::move(anchor); }
    Ref<SceneObject> AnchoredTransform() const { return anchor_; }

protected:
    void OnFrame() override;
    void OnDisable() override;

private:
    Ref<SceneObject> anchor_;
};

// How the frame around a selected cell appears. No template has it yet.
class SelectedTileStart : public DragonBonesAnimation {
public:
    AnimationData GetAnimationData() override;
};
