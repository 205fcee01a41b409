#pragma once

#include "effects/explosions/ExplosionCommand.h"

// What two bombs do that were swapped with each other. One object for each pair and level, used again and again.
class GyperExplosionCommand : public ExplosionCommand {};
