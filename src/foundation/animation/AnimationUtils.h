#pragma once

#include <functional>
#include <string>

#include "engine/scene/Ref.h"
#include "engine/scene/Routine.h"

class ClipPlayer;

// Clips that the game plays frame by frame in real time, so that they go on while the game stands still. Whoever starts
// such a routine may stop it; nothing more is called then.
class AnimationUtils {
public:
    static float DeltaTime();  // by which the clips advance each frame
    static void SetDeltaTime(float newDeltaTime);

    // Shows that pose, which stays.
    static void SampleClipOnTime(ClipPlayer& animation, const std::string& name, float time);
    static void SampleClipOnNormalizedTime(ClipPlayer& animation, const std::string& name, float normalizedTime);

    // Sends the clip's events, one a step, and the rest before it completes; each once, also in a clip that loops,
    // which never completes. A clip that isn't there completes like one of no length.
    static Routine PlayByFrames(Ref<ClipPlayer> animation, std::string clipName, float fromTime,
                                std::function<void()> onComplete, bool endOfFrame = false);
    static Routine PlayByFrames(Ref<ClipPlayer> animation, std::string clipName, std::function<void()> onComplete = {},
                                bool endOfFrame = false);
    // Begins anew whenever it has ended.
    static Routine RepeatByFrames(Ref<ClipPlayer> animation, std::string clipName, float fromTime);
    // Stands still while a dialog is shown. Sends no events.
    static Routine PlayByFramesPausableForDialogs(Ref<ClipPlayer> animation, std::function<bool()> isDialogShown,
                                                  std::string clipName, float fromTime = 0,
                                                  std::function<void()> onComplete = {});
};
