#pragma once

#include "effects/combinations/TwoBombsExplosionCommand.h"

// Two area bombs: one explosion of twice the reach.
class AreaAreaExplosionCommand : public TwoBombsExplosionCommand {
protected:
    Routine Explode() override;
};
