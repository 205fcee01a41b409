#pragma once

#include "engine/scene/Component.h"
#include "engine/ui/Pointer.h"

// Takes the touches of what it lies on for a moment after that has appeared: they were meant for what was there before.
class TouchPause : public Component, public PointerListener {
public:
    float seconds = 0.5f;

    unsigned ListensTo() const override { return Press | Click; }

protected:
    void OnEnable() override { Start(Pause()); }

private:
    Routine Pause();
};
