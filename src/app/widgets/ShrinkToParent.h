#pragma once

#include "engine/scene/Component.h"

// Makes an object smaller while it is larger than its parent.
class ShrinkToParent : public Component {
protected:
    void OnLateFrame() override;
};
