#pragma once

#include "effects/combinations/TwoBombsExplosionCommand.h"

// Two row or column bombs: a whole row and a whole column.
class DirectedDirectedExplosionCommand : public TwoBombsExplosionCommand {
protected:
    Routine Explode() override;
};
