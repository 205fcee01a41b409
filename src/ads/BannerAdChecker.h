#pragma once

#include "engine/scene/Component.h"

// Whoever comes back to the game has left its advertisement. No template has it yet.
class BannerAdChecker : public Component {
protected:
    void OnPause(bool paused) override;
};
