/*
 * Moves one turn from turns to turnsSpent when a successful cycle starts in play, and adds to
 * cycles at every end.
 */
#include "rules/turn/FlowController.h"

#include "board/model/LocModel.h"
#include "board/model/LocProgress.h"
#include "rules/level/Location.h"

void FlowController::OnCycleStart(bool success) {
    // An undone swap costs no turn.
    if (!success || Loc().State() != LocState::Play) return;
    LocProgress& progress = *Loc().model->progress;
    progress.turns.SetValue(progress.turns.Value() - 1);
    progress.turnsSpent.SetValue(progress.turnsSpent.Value() + 1);
}

void FlowController::OnCycleEnd() {
    LocProgress& progress = *Loc().model->progress;
    progress.cycles.SetValue(progress.cycles.Value() + 1);
}
