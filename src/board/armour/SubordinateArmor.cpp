/*
 * Passes direct and wave hits on to the coordinator's armour with their origin and start point,
 * and reports false when none is set.
 */
#include "board/armour/SubordinateArmor.h"

void SubordinateArmor::OnTake() {
    BaseArmor::OnTake();
    coordinatorArmor = nullptr;
}

bool SubordinateArmor::Dirrect(ElementType origin, std::optional<Point> startPoint) {
    return coordinatorArmor && coordinatorArmor->Hit(origin, HitType::Dirrect, startPoint, true);
}

bool SubordinateArmor::Wave(ElementType origin, std::optional<Point> startPoint) {
    return coordinatorArmor && coordinatorArmor->Hit(origin, HitType::Wave, startPoint, true);
}
