/*
 * Plays one clip at a time with two routines: one moves the clip on by frames, the other waits for
 * its length in real seconds and then reports the end. A name in currentClipName_ marks a clip as
 * playing, and each end, natural or cancelled, goes through DispatchFinish.
 */
#include "views/animated/AnimationCallback.h"

#include <utility>

#include "engine/animation/ClipPlayer.h"
#include "engine/base/Log.h"
#include "engine/scene/ComponentType.h"
#include "foundation/animation/AnimationUtils.h"

void AnimationCallback::OnWake() {
    if (ClipPlayer* player = Player()) player->automatic = false;
}

ClipPlayer* AnimationCallback::Player() {
    if (!animationComponent_) animationComponent_ = Get<ClipPlayer>();
    return animationComponent_.Get();
}

bool AnimationCallback::HasClip(const std::string& name) {
    ClipPlayer* player = Player();
    if (player && player->State(name)) return true;
    Log::Warning("Clip [{}] is not in the Animation list. Please Drag and drop an animation with that name", name);
    return false;
}

void AnimationCallback::PlayAnimation(const std::string& animationName, std::function<void()> onFinish) {
    // Comes first, so the earlier clip's callback runs before anything of the new one, even when
    // the new clip turns out to be missing.
    Cancel();
    if (!HasClip(animationName)) {
        if (onFinish) onFinish();
        return;
    }
    StopRoutines();  // the last steps of the clip before
    onFinish_ = std::move(onFinish);
    currentClipName_ = animationName;
    // Shows the first pose within this call, without waiting for the routine.
    AnimationUtils::SampleClipOnNormalizedTime(*Player(), animationName, 0);
    Start(AnimationUtils::PlayByFrames(animationComponent_, animationName));
    Start(FinishAfter(Player()->State(animationName)->Length()));
}

void AnimationCallback::Cancel() {
    if (currentClipName_.empty()) return;
    // Stops the waiting FinishAfter too, which would otherwise report an end a second time.
    StopRoutines();
    DispatchFinish();
}

Routine AnimationCallback::FinishAfter(float seconds) {
    co_yield RealSeconds{seconds};
    DispatchFinish();
}

void AnimationCallback::DispatchFinish() {
    // Name and callback are both emptied before the callback runs, so it may start another clip:
    // Cancel then finds nothing playing, and the new callback isn't lost.
    std::string clip = std::exchange(currentClipName_, {});
    if (Player()) AnimationUtils::SampleClipOnNormalizedTime(*Player(), clip, 1);
    if (auto finish = std::exchange(onFinish_, {})) finish();
}

COMPONENT(AnimationCallback, Component)
    .Field("animationInName", &AnimationCallback::animationInName)
    .Field("animationOutName", &AnimationCallback::animationOutName);
