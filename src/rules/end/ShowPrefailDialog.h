#pragma once

#include "board/turn/ICommand.h"
#include "board/turn/LocContext.h"

// Offers to go on when the moves have run out, and shows some players once how that works. The level is paused
// meanwhile; what comes of the offer is up to whoever makes it.
class ShowPrefailDialog : public LocContext, public ICommand {
public:
    static bool InMovesTutorial();  // until it is skipped

    explicit ShowPrefailDialog(int prefailCount) : prefailCount_(prefailCount) {}
    Routine Execute() override;

private:
    static void ShowMovesTutorial();

    int prefailCount_;  // 1 for the level's first offer
};
