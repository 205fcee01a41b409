/*
 * Lets one frame pass, after which Execute finishes the run.
 */
#include "effects/explosions/OneDirectedShotCommand.h"

#include "board/pieces/Directioner.h"

Routine OneDirectedShotCommand::Explode() { co_yield EndOfFrame{}; }
