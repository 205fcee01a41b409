#pragma once

#include "views/transitions/TransitionBase.h"

// A moment, whatever duration is asked for.
class InstantTransition : public TransitionBase {
protected:
    void Play(float duration) override;
    void Stop() override;

private:
    int timer_ = 0;
};
