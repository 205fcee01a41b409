#pragma once

#include <functional>
#include <string>

#include "engine/scene/SceneObject.h"

class ClipPlayer;

// Plays clips of its object's player one at a time, in real time, and reports the end of each once. Views appear and
// disappear by it.
class AnimationCallback : public Component {
public:
    std::string animationInName;
    std::string animationOutName;

    bool HasClip(const std::string& name);  // logs it when there is none
    void PlayFadeIn(std::function<void()> onFinish) { PlayAnimation(animationInName, std::move(onFinish)); }
    void PlayFadeOut(std::function<void()> onFinish) { PlayAnimation(animationOutName, std::move(onFinish)); }
    // What plays is cancelled first. A clip that is missing ends inside this call.
    void PlayAnimation(const std::string& animationName, std::function<void()> onFinish);
    // Shows the clip's end and reports it.
    void Cancel();

protected:
    void OnWake() override;

private:
    ClipPlayer* Player();
    Routine FinishAfter(float seconds);
    void DispatchFinish();

    Ref<ClipPlayer> animationComponent_;
    std::function<void()> onFinish_;
    std::string currentClipName_;  // empty while nothing plays
};
