#pragma once

#include "engine/scene/Component.h"

// Reads the keys of the debug tools, whether the panel is open or not. They rest while somebody types.
class TouchHandler : public Component {
protected:
    void OnFrame() override;

private:
    static void CheckHotKey();
    static void CheckKeyAction();
};
