#include "effects/explosions/AddBombsCommand.h"

Routine AddBombsCommand::Execute() {
    if (skipFixedElements_ || !types_.empty()) co_yield NextFrame{};
}
