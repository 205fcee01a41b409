#pragma once

#include "effects/animation/ElementAnimation.h"
#include "engine/scene/Event.h"

// Two bombs become one explosion. Its clip tells two moments.
class BombActivationAnimation : public ElementAnimation {
public:
    Event<> onDisableElements;  // the two bombs are covered and may vanish
    Event<> onActivate;         // the combination goes off

    void Play(std::function<void()> onComplete);
    // In place of all others; either may be none.
    void SetCallbacks(std::function<void()> disableElements, std::function<void()> activate);

    void DisableElements() { onDisableElements(); }
    void Activate() { onActivate(); }

protected:
    void Forget() override;
};
