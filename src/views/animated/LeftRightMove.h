#pragma once

#include "engine/scene/Component.h"

// Swings far to the right and far to the left, for ever. No template has it yet.
class LeftRightMove : public Component {
protected:
    void OnWake() override;
};
