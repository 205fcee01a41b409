#pragma once

#include "engine/scene/Component.h"
#include "engine/tween/Sequence.h"

// A hint at the bottom of the screen that comes and goes until it is stopped.
class TapToContinueText : public Component {
public:
    void SetBottomOffset(float offset) const;
    void Show();
    void Stop() { animSequences_.Kill(); }

private:
    Sequence animSequences_;
};
