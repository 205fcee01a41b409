/*
 * Starts the current clip of each player side by side and counts the ends. AllAnimationsEnded
 * holds once the last callback has come, and from the beginning if the list is empty.
 */
#include "views/animated/LegacyAnimationAutoPlayer.h"

#include "engine/animation/ClipPlayer.h"
#include "engine/scene/ComponentType.h"
#include "foundation/animation/AnimationUtils.h"

void LegacyAnimationAutoPlayer::OnStart() {
    for (const Ref<ClipPlayer>& animation : animations) {
        const ClipPtr& clip = animation->Current();
        Start(AnimationUtils::PlayByFrames(animation, clip ? clip->name : "", [this] { ++endedAnimationsCounter_; }));
    }
}

COMPONENT(LegacyAnimationAutoPlayer, Component).Field("animations", &LegacyAnimationAutoPlayer::animations);
