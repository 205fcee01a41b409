#pragma once

#include "engine/scene/SceneObject.h"
#include "engine/tween/Tween.h"
#include "views/transitions/TransitionBase.h"

// Something that covers the window uncovers the view, or covers it; the view itself stays as it is.
class PrefabTransition : public TransitionBase {
protected:
    void Play(float duration) override;
    void Stop() override;

private:
    Tween tweener_;
    Ref<SceneObject> overlay_;
};
