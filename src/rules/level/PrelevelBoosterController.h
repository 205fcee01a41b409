#pragma once

#include "board/turn/LocContext.h"
#include "rules/level/ILocActionsContainer.h"

// The boosters that the player took into the level, and those of the win streak.
class PrelevelBoosterController : public LocContext, public ILocActionsContainer {
public:
    std::shared_ptr<ChainCommand> GetActionsChain() override;  // spends the boosters
};
