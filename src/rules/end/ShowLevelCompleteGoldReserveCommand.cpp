/*
 * Has the host show the change of the pot and checks a shared flag each frame until the close
 * callback sets it.
 */
#include "rules/end/ShowLevelCompleteGoldReserveCommand.h"

#include "rules/level/LevelHost.h"

Routine ShowLevelCompleteGoldReserveCommand::Execute() {
    auto finished = std::make_shared<bool>(false);
    LevelHost::Current().AnnounceGoldReserve(potChange_, [finished, onClose = onClose_] {
        *finished = true;
        if (onClose) onClose();
    });
    while (!*finished) co_yield NextFrame{};
}
