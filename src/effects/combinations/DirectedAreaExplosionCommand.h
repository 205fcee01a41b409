#pragma once

#include "effects/combinations/TwoBombsExplosionCommand.h"

// A row or column bomb with an area bomb: three lines side by side.
class DirectedAreaExplosionCommand : public TwoBombsExplosionCommand {
protected:
    Routine Explode() override;
};
