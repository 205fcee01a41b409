#pragma once

#include <functional>

#include "board/turn/ICommand.h"
#include "board/turn/LocContext.h"

// Tells the player that the goals are met, and goes on when he has seen it.
class ShowLevelCompleteAnnounceCommand : public LocContext, public ICommand {
public:
    explicit ShowLevelCompleteAnnounceCommand(std::function<void()> closeAction)
        : closeAction_(std::move(closeAction)) {}
    Routine Execute() override;

private:
    std::function<void()> closeAction_;
};
