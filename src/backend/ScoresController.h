#pragma once

#include "foundation/types/BaseController.h"

// Tells the backend the player's best scores, as soon as it has a new row for the player.
class ScoresController : public BaseController {
public:
    void OnGetScoreEventHandler();
};
