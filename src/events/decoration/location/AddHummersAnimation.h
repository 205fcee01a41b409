#pragma once

#include <functional>

#include "engine/scene/SceneObject.h"

class AnimationCallback;
class Label;

// The hammers of a won level: "+27" appears, and they fly to their panel.
class AddHummersAnimation : public Component {
public:
    Ref<SceneObject> hummersToAdd;  // from where they fly
    Ref<Label> newHummersCounter;
    Ref<SceneObject> hummersFly;
    Ref<AnimationCallback> animationCallback;

    void StartAnimation(int newHummers, Vec3 targetPosition, std::function<void()> onEnd);
    void FadeOut(std::function<void()> onEnd);

protected:
    void OnWake() override;

private:
    void Fly(Vec3 targetPosition, const std::function<void()>& onEnd);
};
