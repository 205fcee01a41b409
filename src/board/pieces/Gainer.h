#pragma once

#include "board/pieces/ElementContextBehaviour.h"

// A blocker that grows when it isn't hit.
class Gainer : public ElementContextBehaviour {
public:
    void Gain();
};
