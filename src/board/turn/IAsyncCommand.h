#pragma once

#include "board/turn/ICommand.h"

// A command that runs side by side with the queue, which only waits for its flag before it goes on to what comes after.
class IAsyncCommand : public ICommand {
public:
    virtual bool IsCompleted() const = 0;
};
