/*
 * Answers hits on a layered blocker: a hit that finds it live shows the explosion, then takes a
 * hit point, and goes on to LoseLastLayer only when TakeHitPoint answers true.
 */
#include "board/armour/BlockerArmor.h"

#include "board/armour/PieceSounds.h"
#include "board/pieces/Element.h"
#include "data/AppSoundsConfig.h"
#include "effects/animation/ElementsAnimator.h"
#include "effects/view/ViewGroup.h"
#include "rules/level/Location.h"

bool BlockerArmor::Dirrect(ElementType origin, std::optional<Point>) {
    if (!Live()) return false;
    // The explosion comes before the hit point, so its listeners still read the old count.
    // BoxWithDonutsArmor needs that: at 2 hit points it counts a donut, at 1 it leaves the count
    // to the box.
    ShowExplosionAnimation();
    if (!TakeHitPoint()) return false;
    ShowSprite(true);
    QueueGravity();
    return LoseLastLayer(origin);
}

bool BlockerArmor::Wave(ElementType origin, std::optional<Point>) {
    if (!Live()) return false;
    ShowExplosionAnimation();
    // The && keeps LoseLastLayer from running while layers remain.
    return TakeHitPoint() && LoseLastLayer(origin);
}

// BoxArmor overrides this to answer with SetOff() instead of destroying itself here.
bool BlockerArmor::LoseLastLayer(ElementType origin) {
    DestroySelf(origin);
    return true;
}

void BlockerArmor::ShowExplosionAnimation() {
    ShowExplosion([this] {
        ShowSprite(true);
        OnExplosionHided();
    });
    OnExplosionShowed();
    switch (element->type) {
        case ElementType::SimpleBlocker:
        case ElementType::IceWallBlocker:
            PlayPieceSound(&ElementsSounds::simpleBlockerCrash);
            break;
        case ElementType::MovableBlocker:
            PlayPieceSound(&ElementsSounds::movableBlockerCrash);
            break;
        case ElementType::WakeUpBlocker:
            PlayPieceSound(&ElementsSounds::wakeUpBlockerCrash);
            break;
        case ElementType::SurpriseBox:
            PlayPieceSound(&ElementsSounds::surpriseBoxCrash);
            break;
        case ElementType::SpreadingBlocker:
        case ElementType::AlternativeSpreadingBlocker:
        case ElementType::GainerBlocker:
            // These types get a burst drawn from the piece itself and no crash sound here.
            Loc().view->elementsAnimator->ShowBurst(*element);
            break;
        default:
            break;
    }
}
