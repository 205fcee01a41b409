/*
 * Hands each moment of the cycle to every piece on the grid. The start of a successful cycle also
 * fills the step queue with the commands that move pieces, show a compliment, finalize the move
 * and check for a shuffle.
 */
#include "rules/turn/CycleController.h"

#include "board/grid/LocationGrid.h"
#include "board/pieces/Element.h"
#include "rules/commands/CycleCommands.h"
#include "rules/level/Location.h"
#include "rules/turn/StepQueue.h"

namespace {

// The pieces that there are now. One that leaves the board meanwhile is still told.
template <class Call>
void TellPieces(LocationGrid& grid, Call call) {
    for (const Ref<Element>& element : grid.GetAllElements())
        if (element) call(*element);
}

}  // namespace

void CycleController::OnStep() {
    TellPieces(*Loc().grid, [](Element& element) { element.OnStep(); });
}

void CycleController::OnCycleEnd() {
    TellPieces(*Loc().grid, [](Element& element) { element.CycleEnd(); });
}

void CycleController::OnCycleStart(bool success) {
    TellPieces(*Loc().grid, [success](Element& element) { element.CycleStart(success); });
    // Pieces hear of an unsuccessful start as well, with the flag passed on, but nothing is queued
    // for it.
    if (!success) return;
    StepQueue& queue = *Loc().queue;
    queue.Add(std::make_shared<MoveElementsCommand>(), StepQueuePriority::Automove);
    queue.Add(std::make_shared<ShowComplimentCommand>(), StepQueuePriority::Late);
    queue.Add(std::make_shared<FinalizeCommand>(), StepQueuePriority::Finalize);
    queue.Add(std::make_shared<CheckShuffleCommand>(), StepQueuePriority::Finalize);
}
