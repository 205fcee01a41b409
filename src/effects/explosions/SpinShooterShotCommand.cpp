/*
 * Lets one frame pass, after which Execute finishes the run.
 */
#include "effects/explosions/SpinShooterShotCommand.h"

#include "board/pieces/Directioner.h"

Routine SpinShooterShotCommand::Explode() { co_yield EndOfFrame{}; }
