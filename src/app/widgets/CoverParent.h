#pragma once

#include "engine/scene/Component.h"

// Makes an object as large as it takes to cover its parent.
class CoverParent : public Component {
protected:
    void OnWake() override { OnLateFrame(); }
    void OnLateFrame() override;
};
