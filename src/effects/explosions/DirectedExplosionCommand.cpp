#include "effects/explosions/DirectedExplosionCommand.h"

#include "board/armour/BaseArmor.h"
#include "board/pieces/Bombs.h"

Routine DirectedExplosionCommand::Explode() {
    if (length_ == 0) co_return;
    co_yield EndOfFrame{};
    if (element_) element_->armor->Hit(element_->type, HitType::ForceKill);
}
