#pragma once

#include "engine/scene/Component.h"

// On a lark that sits on a button or a dialog: it isn't seen while one explains.
class SmallLark : public Component {
protected:
    void OnFrame() override;

private:
    bool isHidden_ = false;
};
