/*
 * Puts together the parts of a sock. The match filter claims simple pieces beside the cells that
 * the coordinator knows, each arrival hits the armour, the renderer writes the new number on the
 * panel, and the animator shows the sock itself.
 */
#include "board/armour/CollectorSock.h"

#include "board/armour/CollectorArmor.h"
#include "board/armour/CollectorSockAnimator.h"
#include "board/armour/CollectorSockCoordinator.h"
#include "board/armour/CollectorSockMatchFilter.h"
#include "board/armour/CollectorSockRenderer.h"
#include "board/pieces/Directioner.h"
#include "board/pieces/ETweener.h"
#include "board/pieces/GridSizer.h"
#include "board/pieces/InputKinds.h"
#include "engine/scene/ComponentType.h"

COMPONENT(CollectorSock, Element).Needs("hpPanel", &CollectorSock::hpPanel).Needs("hpText", &CollectorSock::hpText);

void CollectorSock::SetUp() {
    type = ElementType::CollectorSock;
    Give<ETweener>(tweener);
    Give<CollectorArmor>(armor).Initialize(1);
    armor->oneHitOnStep = false;  // every piece that arrives counts
    // A CoveredArmor on a lower layer takes only pieces with blockHit as blockers, so this keeps
    // what lies under the sock locked.
    armor->blockHit = true;
    Give<CollectorSockRenderer>(renderer);
    Give<CollectorSockCoordinator>(coordinator);
    Give<Directioner>(directioner);
    // The animator looks for the renderer when it wakes and shows nothing without it.
    Give<CollectorSockAnimator>(animator);
    Give<StaticEInput>(input).acceptableBoosters = {BoosterType::HorizontalBomb, BoosterType::VerticalBomb,
                                                    BoosterType::HummerBooster};
    Give<GridSizer>(sizer).scales = {{ComplexElementType::ComplexElement_1x1, 1},
                                     {ComplexElementType::ComplexElement_2x2, 1},
                                     {ComplexElementType::ComplexElement_3x2, 1}};
    Give<CollectorSockMatchFilter>(matchFilter);
}
