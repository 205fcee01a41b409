/*
 * Puts together the pieces that belong to a cell. Of these only BaseSubordinate is given an input,
 * and it alone does something beyond SetUp: each time it is taken, it makes sure that the input is
 * there.
 */
#include "board/pieces/CellPieces.h"

#include "board/armour/SimpleArmor.h"
#include "board/armour/StaticArmors.h"
#include "board/armour/SubordinateArmor.h"
#include "board/pieces/ERenderer.h"
#include "board/pieces/ETweener.h"
#include "board/pieces/Forcer.h"
#include "board/pieces/InputKinds.h"
#include "engine/scene/ComponentType.h"

COMPONENT(Empty, Element);
COMPONENT(Faucet, Element);
COMPONENT(Gravitation, Element);
COMPONENT(Dummy, Element);
COMPONENT(BaseSubordinate, Element);

void Empty::SetUp() {
    type = ElementType::Empty;
    Give<ETweener>(tweener);
    Give<ERenderer>(renderer);
    Give<PassiveArmor>(armor);
}

void Faucet::SetUp() {
    type = ElementType::Faucet;
    Give<ETweener>(tweener);
    Give<ERenderer>(renderer);
    Give<PassiveArmor>(armor);
}

void Gravitation::SetUp() {
    type = ElementType::Gravitation;
    Give<ETweener>(tweener);
    Give<ERenderer>(renderer);
    Give<PassiveArmor>(armor);
    Give<Forcer>(forcer);
}

void Dummy::SetUp() {
    type = ElementType::Dummy;
    Give<ETweener>(tweener);
    Give<ERenderer>(renderer);
    Give<SimpleArmor>(armor).Initialize(1);
}

void BaseSubordinate::SetUp() {
    type = ElementType::BaseSubordinate;
    Give<ERenderer>(renderer);
    // Give has to come before this, as it fills the field that is used here.
    renderer->defaultSpriteIsVisible = false;
    Give<SubordinateArmor>(armor).Initialize(1);
    Give<StaticEInput>(input);
    Give<ETweener>(tweener);
}

// The builder takes the input away where the piece that it belongs to has none.
void BaseSubordinate::Take() {
    // OnTake refills the booster list from what OnSetUp kept. An input created this late has
    // missed the setup, so OnSetUp is called by hand; without it the list would come out empty.
    if (!input) Give<StaticEInput>(input).OnSetUp();
    Element::Take();
}
