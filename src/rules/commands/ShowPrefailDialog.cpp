#include "rules/commands/ShowPrefailDialog.h"

#include "board/config/LocConfig.h"
#include "engine/base/Log.h"
#include "rules/level/Location.h"

// As long as there is no dialog, nobody takes the offer.
Routine ShowPrefailDialog::Execute() {
    co_yield RealSeconds{LocConfig::StepTime() / 2};
    Log::Info("Out of moves for the {}. time, and nobody goes on", prefailCount_);
    Loc().Resume();
    Loc().Lose();
}
