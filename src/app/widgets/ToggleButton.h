#pragma once

#include "engine/scene/Component.h"

class Button;
class SceneObject;

// A button that shows one object while something is on, another while it is off. Who uses it keeps the state.
class ToggleButton : public Component {
public:
    Ref<SceneObject> on;  // each may be missing
    Ref<SceneObject> off;

    ::Button* Button() const;
    void SetState(bool enabled);
};
