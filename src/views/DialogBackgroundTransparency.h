#pragma once

#include "engine/scene/Component.h"

// Keeps what lies behind two stacked dialogs dark enough: the lower dialog's background makes up for what the upper
// one's lacks.
class DialogBackgroundTransparency : public Component {
protected:
    void OnLateFrame() override;
};
