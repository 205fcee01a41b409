#pragma once

#include "engine/scene/SceneObject.h"
#include "engine/tween/Tween.h"
#include "views/transitions/TransitionBase.h"

class CanvasGroup;

// Something that covers the window uncovers the view, or covers it; the view itself stays as it is.
class PrefabTransition : public TransitionBase {
public:
    static CanvasGroup& MakeOverlay();  // what covers the window

protected:
    void Play(float duration) override;
    void Stop() override;

private:
    Tween tweener_;
    Ref<SceneObject> overlay_;
};
