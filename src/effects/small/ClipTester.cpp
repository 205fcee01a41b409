/*
 * Checks index each frame and plays the clip it points to, with isPlaying_ barring a second start
 * meanwhile. An index outside the list, or a clip the player has no state for, starts nothing.
 */
#include "effects/small/ClipTester.h"

#include "engine/scene/ComponentType.h"
#include "foundation/animation/AnimationUtils.h"

COMPONENT(ClipTester, Component)
    .Needs("animation", &ClipTester::animation)
    .Field("clips", &ClipTester::clips)
    .Field("index", &ClipTester::index);

void ClipTester::OnFrame() {
    if (isPlaying_ || index < 0 || index >= static_cast<int>(clips.size())) return;
    ClipPtr clip = clips[static_cast<size_t>(index)];
    if (!animation->State(clip->name)) return;
    animation->SetCurrent(clip);
    AnimationUtils::SampleClipOnTime(*animation, clip->name, 0);
    isPlaying_ = true;
    Start(AnimationUtils::PlayByFrames(animation, clip->name, [this, clip] {
        AnimationUtils::SampleClipOnTime(*animation, clip->name, 0);
        // Without this the same clip would start again in the next frame.
        index = -1;
        isPlaying_ = false;
    }));
}
