#include "board/armour/BombArmor.h"

#include "rules/level/Location.h"

bool BombArmor::Dirrect(ElementType, std::optional<Point>) { return Live() && TakeHitPoint() && SetOff(); }

// At the end of a won level every bomb is worth a diamond, however it goes.
void BombArmor::OnRemove() {
    BaseArmor::OnRemove();
    if (Loc().State() == LocState::CompletedMode) Loc().BombToDiamonds();
}
