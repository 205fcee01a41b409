#pragma once

#include "board/turn/ICommand.h"
#include "board/turn/LocContext.h"

// Tells the player what the level asks for. Once that can be read the board appears, at once if he skips it.
class ShowGoalAnnounceCommand : public LocContext, public ICommand {
public:
    Routine Execute() override;
};
