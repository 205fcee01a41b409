#pragma once

#include "engine/tween/Tween.h"
#include "views/transitions/TransitionBase.h"

// The view fades in or out.
class AlphaTransition : public TransitionBase {
protected:
    void Play(float duration) override;
    void Stop() override { tweener_.Kill(); }

private:
    Tween tweener_;
};
