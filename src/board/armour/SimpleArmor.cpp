/*
 * Takes a direct hit and destroys the piece when TakeHitPoint agrees.
 */
#include "board/armour/SimpleArmor.h"

bool SimpleArmor::Dirrect(ElementType origin, std::optional<Point>) {
    if (!Live() || !TakeHitPoint()) return false;
    DestroySelf(origin);
    return true;
}
