#pragma once

#include <functional>

#include "board/turn/ICommand.h"
#include "board/turn/LocContext.h"
#include "rules/end/PotChange.h"

// Shows what the completed level has put into the golden pot.
class ShowLevelCompleteGoldReserveCommand : public LocContext, public ICommand {
public:
    ShowLevelCompleteGoldReserveCommand(const PotChange& potChange, std::function<void()> onClose)
        : potChange_(potChange), onClose_(std::move(onClose)) {}
    Routine Execute() override;

private:
    PotChange potChange_;
    std::function<void()> onClose_;
};
