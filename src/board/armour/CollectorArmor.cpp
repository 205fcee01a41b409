/*
 * Filters hits by origin before a hit point is taken; Null is what CollectorSockMatchFilter passes
 * when a piece arrives.
 */
#include "board/armour/CollectorArmor.h"

bool CollectorArmor::Dirrect(ElementType origin, std::optional<Point>) {
    bool counts = origin == ElementType::Null || origin == ElementType::FlyBomb || origin == ElementType::HummerBooster;
    if (!counts || !Live() || !TakeHitPoint()) return false;
    QueueGravity();
    DestroySelf(origin);
    return true;
}
