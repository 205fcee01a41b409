#include "rules/commands/SwitchElementsCommand.h"

#include "board/grid/LocationGrid.h"
#include "rules/level/Location.h"

Routine SwitchElementsCommand::Execute() {
    if (Loc().State() != LocState::Play) co_return;
    if (onComplete_) onComplete_();
}
