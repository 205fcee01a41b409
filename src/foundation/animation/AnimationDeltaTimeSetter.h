#pragma once

#include "engine/scene/SceneObject.h"

// Tells AnimationUtils each frame how long the frame took. There is one, made when it is first needed.
class AnimationDeltaTimeSetter : public Component {
public:
    static void Create();

protected:
    void OnWake() override;
    void OnStart() override;
    void OnFrame() override;
    void OnPause(bool paused) override;

private:
    Routine GoOnAfterThisFrame();

    inline static Ref<AnimationDeltaTimeSetter> instance_;
    bool isActive_ = true;
};
