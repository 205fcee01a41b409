#pragma once

#include "engine/scene/Component.h"

// Keeps the text of its object on one line. No template has it yet: a Label wraps only when it is told to.
class NonBreakingSpacingText : public Component {
protected:
    void OnWake() override;
};
