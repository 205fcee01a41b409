#pragma once

#include "board/turn/ICommand.h"
#include "board/turn/LocContext.h"

// Lets pieces fall and new ones come after them, until the board is full again.
class GravityCommand : public LocContext, public ICommand {
public:
    explicit GravityCommand(bool simulation = false) : simulation_(simulation) {}
    Routine Execute() override;

private:
    bool simulation_;  // puts pieces in place at once, and nothing follows
};
