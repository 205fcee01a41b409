#pragma once

#include <vector>

#include "board/grid/HistoryExtentions.h"
#include "board/turn/LocController.h"

// Remembers the board as each move has left it. Where cheats are on, Z goes a move back and X forward again.
class UndoRedo : public LocController {
public:
    void Undo();
    void Redo();

    void OnCycleEnd() override;

protected:
    void OnFrame() override;

private:
    void Show(size_t index, int cycles);

    std::vector<HistoryLocation> history_;  // what has been undone stays in it
    size_t i_ = 0;                          // the one on the board
};
