/*
 * Offers the pieces already above its cell to CoveredArmor when added, then loses hit points to
 * direct hits. The last hit only starts the pause; OnExplosionEnd destroys the jelly afterwards.
 */
#include "board/armour/JellyArmor.h"

#include "board/armour/PieceSounds.h"
#include "board/grid/LocationGrid.h"
#include "board/pieces/Element.h"
#include "data/AppSoundsConfig.h"
#include "rules/level/Location.h"

void JellyArmor::OnAdd() {
    CoveredArmor::OnAdd();
    for (Layer layer : {Layer::Match, Layer::Fore, Layer::Gravity, Layer::Blocker})
        if (Ref<Element> above = (*Loc().grid)[element->point.ToLayer(layer)]) Offer(*above);
}

void JellyArmor::OnRemove() {
    CoveredArmor::OnRemove();
    // Ends the pause however the jelly goes, or the queue would wait on.
    pause_.End();
}

bool JellyArmor::Dirrect(ElementType origin, std::optional<Point>) {
    if (!Live()) return false;
    ShowExplosion([this, origin] { OnExplosionEnd(origin); });
    PlayPieceSound(&ElementsSounds::jellyCrash);
    if (!TakeHitPoint()) return false;
    pause_.Begin();
    return true;
}

void JellyArmor::OnExplosionEnd(ElementType origin) {
    // Something else may have destroyed it during the explosion.
    if (IsDestroyed()) return;
    if (Hp() > 0) {
        ShowSprite(true);
    } else {
        DestroySelf(origin);
        CollectFromBack();
    }
}
