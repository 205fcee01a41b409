#pragma once

#include "board/pieces/ElementContextBehaviour.h"

// An infected cell: counts towards its goal when it is infected during play.
class BackgroundInfector : public ElementContextBehaviour {
public:
    void OnAdd() override;
};
