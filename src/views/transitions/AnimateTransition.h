#pragma once

#include "views/transitions/InstantTransition.h"

// The view's own clip (see AnimationCallback), as long as it is; instant for a view that has none.
class AnimateTransition : public InstantTransition {
protected:
    void Play(float duration) override;
    void Stop() override;
};
