#pragma once

#include "board/turn/ICommand.h"
#include "board/turn/LocContext.h"
#include "rules/turn/ChainCommand.h"

// What ends a move, in the order in which it is queued.

// Pieces that move by themselves do so.
class MoveElementsCommand : public LocContext, public ICommand {
public:
    Routine Execute() override;
};

// Praise for a move that has made many matches.
class ShowComplimentCommand : public LocContext, public ICommand {
public:
    Routine Execute() override;
};

// Blockers spread and gain, and the cycle ends.
class FinalizeCommand : public ChainCommand {
public:
    FinalizeCommand();
    Routine Execute() override;
};

// Shuffles a board on which no move is left. When that can't help either, the level is lost.
class CheckShuffleCommand : public LocContext, public ICommand {
public:
    explicit CheckShuffleCommand(bool always = false) : always_(always) {}
    Routine Execute() override;

private:
    static bool HasMove();
    static void EndJumps();
    static void CheckWhenPlayReturns();

    bool always_;  // also while there are moves
};
