#pragma once

#include "board/turn/LocController.h"

// Passes the moments of a move on to all pieces, and queues what ends the move.
class CycleController : public LocController {
public:
    void OnCycleStart(bool success) override;
    void OnStep() override;
    void OnCycleEnd() override;
};
