#pragma once

#include <vector>

#include "effects/explosions/ExplosionCommand.h"
#include "effects/explosions/Pending.h"
#include "foundation/types/Point.h"

// What explosions have in common that are made of shots and lines.
class ShotsExplosionCommand : public ExplosionCommand {
protected:
    void InfectFrom(Point point);  // when its background is infected and nothing shields it
    Routine ExplodeRowAndColumn(Point point);
    // Starts all, and ends with the last. No pause follows.
    Routine ExplodeTogether(std::vector<Routine> parts, Pending pending);
};
