#pragma once

#include "board/turn/IAsyncCommand.h"

// Holds the queue back until its owner says so: for pieces that play something of their own.
class AsyncPauseCommand : public IAsyncCommand {
public:
    bool IsCompleted() const override { return isCompleted_; }
    void SetIsCompleted(bool completed) { isCompleted_ = completed; }
    Routine Execute() override { co_return; }

private:
    bool isCompleted_ = false;
};
