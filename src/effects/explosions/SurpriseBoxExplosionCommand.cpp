/*
 * Waits one frame, then destroys the box by force if it is still there.
 */
#include "effects/explosions/SurpriseBoxExplosionCommand.h"

#include "board/armour/BaseArmor.h"
#include "board/pieces/Element.h"

Routine SurpriseBoxExplosionCommand::Explode() {
    co_yield EndOfFrame{};
    if (element_) element_->armor->Hit(ElementType::SurpriseBox, HitType::ForceKill);
}
