#pragma once

#include <vector>

#include "foundation/types/BaseController.h"

struct LevelsData;

// Keeps the player's best scores here and on the backend in step: the higher one counts.
class ScoresController : public BaseController {
public:
    void OnGetScoreEventHandler();                                   // the backend has none yet
    void OnGetScoreFromServer(const std::vector<LevelsData>& rows);  // all that it has
};
