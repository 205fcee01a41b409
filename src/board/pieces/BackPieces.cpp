/*
 * Puts together the pieces that lie under the matched ones: each SetUp names the type and then
 * gives the element its parts. The choice of armour and input makes the main difference. Jelly and
 * Snow get the plain input with swiping off, the infected cell a static one, and BackCollectable
 * is given none here.
 */
#include "board/pieces/BackPieces.h"

#include "board/armour/CollidersLockedArmor.h"
#include "board/armour/JellyArmor.h"
#include "board/armour/StaticArmors.h"
#include "board/pieces/BackgroundInfector.h"
#include "board/pieces/Coordinator.h"
#include "board/pieces/Directioner.h"
#include "board/pieces/ERenderer.h"
#include "board/pieces/ETweener.h"
#include "board/pieces/Frame.h"
#include "board/pieces/GridSizer.h"
#include "board/pieces/InputKinds.h"
#include "engine/scene/ComponentType.h"

COMPONENT(Jelly, Element);
COMPONENT(Snow, Element);
COMPONENT(BackgroundInfectionElement, Element);
COMPONENT(BackCollectable, Element);

void Jelly::SetUp() {
    type = ElementType::Jelly;
    Give<ETweener>(tweener);
    Give<ERenderer>(renderer);
    // A tap no longer selects the piece but can still place a booster, since EInput::OnClick tests
    // for that before it reads this flag.
    Give<EInput>(input).swipeEnabled = false;
    Give<JellyArmor>(armor).Initialize(1);
}

void Snow::SetUp() {
    type = ElementType::Snow;
    Give<ETweener>(tweener);
    Give<ERenderer>(renderer);
    Give<EInput>(input).swipeEnabled = false;
    Give<CollidersLockedArmor>(armor).Initialize(1);
}

void BackgroundInfectionElement::SetUp() {
    type = ElementType::BackgroundInfection;
    Give<ETweener>(tweener);
    Give<ERenderer>(renderer);
    Give<StaticEInput>(input);
    Give<PassiveArmor>(armor).Initialize(1);
    Give<BackgroundInfector>(infector);
    Give<Frame>(frame);
}

void BackCollectable::SetUp() {
    type = ElementType::BackCollectable;
    Give<ETweener>(tweener);
    Give<ERenderer>(renderer);
    Give<StaticArmor>(armor);
    Give<Coordinator>(coordinator);
    Give<Directioner>(directioner);
    Give<GridSizer>(sizer);
}
