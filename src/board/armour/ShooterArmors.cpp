/*
 * Answers hits by setting the piece off. The base version destroys itself along with the first
 * shot, while the static one fires at each hit and goes when its hit points run out.
 */
#include "board/armour/ShooterArmors.h"

#include "board/armour/PieceSounds.h"
#include "board/pieces/Element.h"
#include "data/AppSoundsConfig.h"

bool BaseShooterArmor::Dirrect(ElementType origin, std::optional<Point>) {
    if (!Live()) return false;
    if (element->type == ElementType::SpinShooter) PlayPieceSound(&ElementsSounds::spinShooterExplosion);
    SetOff();
    DestroySelf(origin);
    return true;
}

bool BaseShooterArmor::ForceKill(ElementType origin) {
    if (!Live()) return false;
    SetOff();
    DestroySelf(origin);
    return true;
}

// Direct hits, waves and forced kills all end here; the callers check Live() first.
void StaticShooterArmor::AddShotOnHit(ElementType origin) {
    SetOff();
    if (TakeHitPoint()) DestroySelf(origin);
}

bool StaticShooterArmor::Dirrect(ElementType origin, std::optional<Point>) {
    if (Live()) AddShotOnHit(origin);
    // False even when this hit used up the last point, unlike in the base class.
    return false;
}

bool StaticShooterArmor::Wave(ElementType origin, std::optional<Point>) {
    if (Live()) AddShotOnHit(origin);
    return false;
}

bool StaticShooterArmor::ForceKill(ElementType origin) {
    if (!Live()) return false;
    AddShotOnHit(origin);
    return true;
}
