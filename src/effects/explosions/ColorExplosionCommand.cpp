#include "effects/explosions/ColorExplosionCommand.h"

#include "board/armour/BaseArmor.h"
#include "board/pieces/Element.h"

ColorExplosionCommand::ColorExplosionCommand(Element& element1, Element& element2)
    : colorElement_(element1.type == ElementType::ColorBomb ? element1 : element2),
      otherElement_(element1.type == ElementType::ColorBomb ? element2 : element1) {}

Routine ColorExplosionCommand::Explode() {
    co_yield EndOfFrame{};
    if (colorElement_) colorElement_->armor->Hit(ElementType::ColorBomb, HitType::ForceKill);
}
