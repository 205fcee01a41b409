#pragma once

#include <cstdint>

#include "effects/blockers/ShotsExplosionCommand.h"

// Around a piece. Nothing uses it yet.
class CrossExplosionCommand : public ShotsExplosionCommand {
public:
    // So many cells in each direction, with its own; 0: to the edge.
    CrossExplosionCommand(Point point, uint32_t length) : point_(point), length_(length) {}

protected:
    Routine Explode() override;

private:
    Point point_;
    uint32_t length_;
};
