#pragma once

#include "engine/scene/Event.h"
#include "rules/commands/BaseInfectCommand.h"

// Of the board's background: the infection grows, and at a mark of that animation it becomes a piece of the board. The
// command ends there, too.
class BackgroundInfectCommand : public BaseInfectCommand {
public:
    using BaseInfectCommand::BaseInfectCommand;

protected:
    Routine Infect() override;

private:
    bool CanInfect() const;
    void AddStroke();

    Subscriptions marks_;
    bool releaseField_ = true;
};
