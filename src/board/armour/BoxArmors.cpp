#include "board/armour/BoxArmors.h"

#include "board/armour/PieceSounds.h"
#include "board/model/LocModel.h"
#include "board/model/LocProgress.h"
#include "board/pieces/Element.h"
#include "data/AppSoundsConfig.h"
#include "rules/level/Location.h"

bool BoxArmor::Dirrect(ElementType, std::optional<Point>) {
    if (!Live()) return false;
    ShowExplosionAnimation();
    if (!TakeHitPoint()) return false;
    ShowSprite(true);
    QueueGravity();
    return SetOff();
}

bool BoxArmor::Wave(ElementType, std::optional<Point>) {
    if (!Live()) return false;
    ShowExplosionAnimation();
    return TakeHitPoint() && SetOff();
}

// The last donut counts with the box.
void BoxWithDonutsArmor::ShowExplosionAnimation() {
    if (Hp() > 1) ++Loc().model->progress->totalDestroyedElements[element->type];
    OnExplosionShowed();
}

void SurpriseBoxArmor::ShowExplosionAnimation() {
    ShowExplosion([this] { ResetRenderState(); });
    OnExplosionShowed();
    PlayPieceSound(&ElementsSounds::surpriseBoxCrash);
}

void SurpriseBoxArmor::ResetRenderState() {
    ShowSprite(true);
    OnExplosionHided();
}
