#pragma once

#include "board/turn/IAsyncCommand.h"
#include "board/turn/LocContext.h"

// Collects what lies at the back of the board and is no longer covered.
class ProcessBackCollectableCommand : public LocContext, public IAsyncCommand {
public:
    bool IsCompleted() const override { return isCompleted_; }
    Routine Execute() override;

private:
    bool isCompleted_ = false;
};
