#pragma once

#include "board/turn/IAsyncCommand.h"
#include "board/turn/LocContext.h"

class Element;

// Collects what lies at the back of the board and is no longer covered.
class ProcessBackCollectableCommand : public LocContext, public IAsyncCommand {
public:
    bool IsCompleted() const override { return isCompleted_; }
    Routine Execute() override;

private:
    static bool IsUncovered(const Element& collectable);

    bool isCompleted_ = false;
};
