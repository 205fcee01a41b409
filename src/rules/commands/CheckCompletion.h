#pragma once

#include "board/turn/ICommand.h"
#include "board/turn/LocContext.h"

// Decides whether the level is won, goes on, or is lost.
class CheckCompletion : public LocContext, public ICommand {
public:
    Routine Execute() override;
};
