#pragma once

#include "engine/scene/Component.h"

// Turns step by step, also while the game is paused. No template has it yet.
class LoadingCircle : public Component {
public:
    float step = 30;  // degrees
    float delay = 0.1f;
    bool active = true;

protected:
    void OnEnable() override { Start(Turn()); }
    void OnDisable() override { StopRoutines(); }

private:
    Routine Turn();
};
