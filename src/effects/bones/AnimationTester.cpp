/*
 * Plays three catalogues side by side, each in its own container and in a loop. AnimationTester
 * gives a container its set and calls Init, which asks GetAnimationData for the first skeleton and
 * its first animation. If the set isn't loaded or has none with a name, the base is asked, and
 * that throws.
 */
#include "effects/bones/AnimationTester.h"

#include "effects/animation/AnimationsConfig.h"
#include "effects/bones/DragonBonesAnimator.h"
#include "engine/base/Log.h"
#include "engine/scene/ComponentType.h"
#include "engine/skeleton/SkeletonCatalogue.h"

COMPONENT(TestAnimation, DragonBonesAnimation);
COMPONENT(AnimationTester, Component)
    .Needs("location", &AnimationTester::location)
    .Needs("ui", &AnimationTester::ui)
    .Needs("characters", &AnimationTester::characters);

void TestAnimation::OnWake() {
    DragonBonesAnimation::OnWake();
    // The figure stays visible when a play ends.
    SetHideOnComplete(false);
}

AnimationData TestAnimation::GetAnimationData() {
    Log::Info("log data");
    auto catalogue = DragonBonesAnimator::Instance().GetUnitiDragonBonesData(bonesData.DataName);
    if (catalogue && !catalogue->Skeletons().empty()) {
        const Skeleton& first = *catalogue->Skeletons().front();
        if (!first.animations.empty() && !first.animations.front().name.empty())
            return {{bonesData, first.name}, first.animations.front().name};
    }
    return DragonBonesAnimation::GetAnimationData();
}

void AnimationTester::OnWake() {
    auto show = [](TestAnimation& container, const BonesData& set) {
        // The set has to be there before Init, which asks for the figure while it builds.
        container.bonesData = BonesData(set.DataName, set.FolderPath, false);
        container.Init();
        container.ShowAnimation(true);
    };
    show(*location, AnimationsConfig::LocationAnimsData());
    show(*ui, UIAnimationsConfig::UIAnimsData());
    show(*characters, UIAnimationsConfig::CharactersData());
}
