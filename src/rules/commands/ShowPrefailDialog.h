#pragma once

#include "board/turn/ICommand.h"
#include "board/turn/LocContext.h"

// Offers to go on when the moves have run out. The level is paused meanwhile.
class ShowPrefailDialog : public LocContext, public ICommand {
public:
    explicit ShowPrefailDialog(int prefailCount) : prefailCount_(prefailCount) {}
    Routine Execute() override;

private:
    int prefailCount_;  // 1 for the level's first offer
};
