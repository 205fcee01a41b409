#pragma once

#include "engine/scene/Component.h"

// Keeps the text of its object on one line.
class NonBreakingSpacingText : public Component {
protected:
    void OnWake() override;
};
