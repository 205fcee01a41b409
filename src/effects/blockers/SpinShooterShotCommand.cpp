/*
 * Shows a picture of the shot, in the shooter's colour and turned its way, one frame before the
 * directed shot's own explosion runs.
 */
#include "effects/blockers/SpinShooterShotCommand.h"

#include "board/pieces/Colorizer.h"
#include "board/pieces/Directioner.h"
#include "board/pieces/Element.h"
#include "effects/bones/DragonBonesAnimator.h"

// Colour and direction are copied now, so the picture doesn't ask the piece for them later.
SpinShooterShotCommand::SpinShooterShotCommand(Ref<Directioner> directioner)
    : OneDirectedShotCommand(directioner),
      facing_(directioner->direction),
      color_(directioner->element->colorizer->Color()) {
    pauseOnFinish_ = false;
}

Routine SpinShooterShotCommand::Explode() {
    DragonBonesAnimator::Instance().ShowSpinShooterShot(start_, color_, facing_, {});
    co_yield EndOfFrame{};
    co_yield OneDirectedShotCommand::Explode();
}
