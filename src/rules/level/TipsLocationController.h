#pragma once

#include "board/turn/LocController.h"

// Shows the level's tips at their moves, and leaves the bus with the first move that isn't a tip's.
class TipsLocationController : public LocController {
public:
    void OnCycleStart(bool success) override;
    void OnCycleEnd() override;

private:
    bool TipApplies() const;
};
