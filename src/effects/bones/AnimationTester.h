#pragma once

#include "effects/bones/DragonBonesAnimation.h"

// Shows the first figure of a catalogue in its first animation.
class TestAnimation : public DragonBonesAnimation {
public:
    BonesData bonesData;

    AnimationData GetAnimationData() override;

protected:
    void OnWake() override;
};

// For those who make skeletons: shows that all three catalogues can be played.
class AnimationTester : public Component {
public:
    Ref<TestAnimation> location;
    Ref<TestAnimation> ui;
    Ref<TestAnimation> characters;

protected:
    void OnWake() override;
};
