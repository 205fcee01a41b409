#pragma once

#include "board/turn/IAsyncCommand.h"
#include "foundation/types/Point.h"

// Brings an infection to a cell.
class BaseInfectCommand : public IAsyncCommand {
public:
    explicit BaseInfectCommand(Point infectPoint) : infectPoint_(infectPoint) {}

    bool IsCompleted() const override { return isCompleted_; }
    Routine Execute() override;

protected:
    virtual Routine Infect();

    Point infectPoint_;  // with its layer

private:
    bool isCompleted_ = false;
};
