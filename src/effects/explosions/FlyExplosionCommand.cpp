#include "effects/explosions/FlyExplosionCommand.h"

#include "board/armour/BaseArmor.h"
#include "board/pieces/Element.h"

Routine FlyExplosionCommand::Explode() {
    co_yield EndOfFrame{};
    if (element_) element_->armor->Hit(ElementType::FlyBomb, HitType::ForceKill);
}
