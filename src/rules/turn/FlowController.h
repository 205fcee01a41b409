/*
 * Turns are taken as a cycle starts; cycles count its end.
 */
#pragma once

#include "board/turn/LocController.h"

// Counts the moves.
class FlowController : public LocController {
public:
    void OnCycleStart(bool success) override;
    void OnCycleEnd() override;
};
