#pragma once

#include <memory>

class ChainCommand;

// Something that is done to the board before the player's first move.
class ILocActionsContainer {
public:
    virtual ~ILocActionsContainer() = default;
    virtual std::shared_ptr<ChainCommand> GetActionsChain() = 0;
};
