/*
 * Waits frame by frame until the level screen reports the goals announced, and hands it the
 * function that skips ShowLocationCommand's animation.
 */
#include "rules/builders/ShowGoalAnnounceCommand.h"

#include "rules/builders/ShowLocationCommand.h"
#include "rules/level/LevelScreen.h"

Routine ShowGoalAnnounceCommand::Execute() {
    auto finished = std::make_shared<bool>(false);
    LevelScreen::Current().AnnounceGoals([finished] { *finished = true; }, &ShowLocationCommand::SkipAnimation);
    while (!*finished) co_yield NextFrame{};
}
