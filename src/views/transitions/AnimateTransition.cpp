/*
 * Plays the view's clip for the direction, or falls back to the short timer.
 */
#include "views/transitions/AnimateTransition.h"

#include "views/BaseView.h"
#include "views/animated/AnimationCallback.h"

void AnimateTransition::Play(float duration) {
    auto* animation = View()->Get<AnimationCallback>();
    const std::string* clip = nullptr;
    if (animation) clip = IsShowing() ? &animation->animationInName : &animation->animationOutName;
    if (clip && animation->HasClip(*clip))
        animation->PlayAnimation(*clip, [this] { Finish(); });
    else
        InstantTransition::Play(duration);
}

void AnimateTransition::Stop() {
    // Play may have taken either way, so both are stopped.
    InstantTransition::Stop();
    // The view may be gone by now, hence the check before its component is asked for.
    if (auto* animation = View() ? View()->Get<AnimationCallback>() : nullptr) animation->Cancel();
}
