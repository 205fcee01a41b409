/*
 * Takes a layer of snow with each direct hit; the last one destroys the snow first and then has
 * what was hidden below collected.
 */
#include "board/armour/CollidersLockedArmor.h"

#include "board/armour/PieceSounds.h"
#include "board/pieces/Element.h"
#include "data/AppSoundsConfig.h"

ElementType CollidersLockedArmor::Named(ElementType origin) const {
    return origin == ElementType::Null ? element->type : origin;
}

bool CollidersLockedArmor::Dirrect(ElementType origin, std::optional<Point>) {
    if (!Live()) return false;
    // Hp() is read when the callback runs and not here, where the hit point is still to be taken.
    ShowExplosion([this] { ShowSprite(Hp() > 0); });
    PlayPieceSound(&ElementsSounds::snowClear);
    if (!TakeHitPoint()) return false;
    DestroySelf(Named(origin));
    CollectFromBack();
    return true;
}

bool CollidersLockedArmor::ForceKill(ElementType origin) { return CoveredArmor::ForceKill(Named(origin)); }
