#pragma once

#include <functional>

#include "engine/scene/SceneObject.h"

// How an object gets its next picture: hammers strike, and a band of light goes over the old one and leaves the new.
// The clip of its object says when what happens.
class RepairAnimation : public Component {
public:
    Ref<SceneObject> light;

    // Both are pictures that lie on each other, and may have things on them.
    void Play(SceneObject& before, SceneObject& after, std::function<void()> onEnd);
    bool IsPlaying() const { return static_cast<bool>(after_); }

    float Crossed() const { return crossed_; }
    void SetCrossed(float share);  // how far the light has come
    void Finish();                 // it has passed

private:
    void Uncover(const SceneObject& picture, bool isNew) const;

    Ref<SceneObject> before_;
    Ref<SceneObject> after_;
    std::function<void()> onEnd_;
    float crossed_ = 0;
};
