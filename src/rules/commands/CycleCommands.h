#pragma once

#include "board/turn/IAsyncCommand.h"
#include "board/turn/LocContext.h"
#include "rules/turn/ChainCommand.h"

// What ends a move, in the order in which it is queued.

// Pieces that move by themselves do so.
class MoveElementsCommand : public LocContext, public ICommand {
public:
    Routine Execute() override;
};

class ShowComplimentCommand : public LocContext, public ICommand {
public:
    Routine Execute() override;
};

// Blockers spread and gain, and the cycle ends.
class FinalizeCommand : public ChainCommand {
public:
    Routine Execute() override;
};

// Shuffles a board on which no move is left.
class CheckShuffleCommand : public LocContext, public ICommand {
public:
    Routine Execute() override;
};
