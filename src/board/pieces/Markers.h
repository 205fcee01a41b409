#pragma once

#include "board/pieces/ElementContextBehaviour.h"

// Rules look for these; they do nothing themselves.
class Spreader : public ElementContextBehaviour {};          // spreads to its neighbours
class ExplosionBlocker : public ElementContextBehaviour {};  // stops waves of explosions
