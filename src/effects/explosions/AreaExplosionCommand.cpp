#include "effects/explosions/AreaExplosionCommand.h"

#include "board/armour/BaseArmor.h"
#include "board/pieces/Element.h"

Routine AreaExplosionCommand::Explode() {
    if (radius_ <= 0) co_return;
    co_yield EndOfFrame{};
    if (bombElement_) bombElement_->armor->Hit(ElementType::AreaBomb, HitType::ForceKill);
}
