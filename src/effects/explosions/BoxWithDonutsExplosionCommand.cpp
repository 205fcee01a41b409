/*
 * Waits one frame, then force-kills its element if it is still there.
 */
#include "effects/explosions/BoxWithDonutsExplosionCommand.h"

#include "board/armour/BaseArmor.h"
#include "board/pieces/Element.h"

Routine BoxWithDonutsExplosionCommand::Explode() {
    co_yield EndOfFrame{};
    if (element_) element_->armor->Hit(ElementType::Null, HitType::ForceKill);
}
