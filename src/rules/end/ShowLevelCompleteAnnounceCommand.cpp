/*
 * Has the level screen announce the win and waits until the close callback, having run the
 * caller's action, sets the shared flag.
 */
#include "rules/end/ShowLevelCompleteAnnounceCommand.h"

#include "rules/level/LevelScreen.h"

Routine ShowLevelCompleteAnnounceCommand::Execute() {
    auto closed = std::make_shared<bool>(false);
    LevelScreen::Current().AnnounceCompleted([closed, closeAction = closeAction_] {
        if (closeAction) closeAction();
        *closed = true;
    });
    do co_yield EndOfFrame{};
    while (!*closed);
}
