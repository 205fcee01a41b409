#pragma once

#include "engine/scene/Component.h"

// On an input field of which a tap selects all: who taps a number mostly wants another one in its place.
class SelectsAll : public Component {
protected:
    void OnFrame() override;

private:
    bool isTyping_ = false;
};
