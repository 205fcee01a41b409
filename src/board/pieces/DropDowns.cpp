/*
 * Puts together the drop-downs and their baskets. The alternative drop-down and the through basket
 * run the SetUp of their base and then change what differs, while the two column baskets list all
 * their parts themselves. Of the baskets only the column basket on the field is given an input.
 */
#include "board/pieces/DropDowns.h"

#include "board/armour/DropDownArmor.h"
#include "board/armour/DropDownColumnBasketAnimator.h"
#include "board/armour/StaticArmors.h"
#include "board/pieces/Directioner.h"
#include "board/pieces/ERenderer.h"
#include "board/pieces/ETweener.h"
#include "board/pieces/Graviton.h"
#include "board/pieces/InputKinds.h"
#include "board/pieces/MoverBase.h"
#include "engine/scene/ComponentType.h"

COMPONENT(DropDownElement, Element);
COMPONENT(DropDownAlternativeElement, DropDownElement);
COMPONENT(DropDownBasket, Element);
COMPONENT(DropDownColumnBasket, DropDownBasket);
COMPONENT(DropDownThroughtBasket, DropDownBasket);
COMPONENT(DropDownColumnBasketOnField, DropDownBasket);

void DropDownElement::SetUp() {
    type = ElementType::DropDown;
    Give<DropDownEInput>(input);
    Give<Graviton>(graviton);
    Give<ETweener>(tweener);
    Give<ERenderer>(renderer);
    Give<DropDownArmor>(armor);
    // Looked up, not given, so that only an object which already carries a mover has one.
    mover = Get<DropDownElementMover>();  // of a template whose drop-downs float
}

void DropDownAlternativeElement::SetUp() {
    DropDownElement::SetUp();
    // Has to follow the base's SetUp, which sets the type to DropDown.
    type = ElementType::DropDownAlternative;
}

void DropDownBasket::SetUp() {
    type = ElementType::DropDownFieldBasket;
    Give<ERenderer>(renderer);
    Give<ETweener>(tweener);
    Give<PassiveArmor>(armor);
}

// At the edge of the board, turned to where pieces fall out.
void DropDownColumnBasket::SetUp() {
    type = ElementType::DropDownColumnBasket;
    Give<ERenderer>(renderer);
    renderer->gravityDependent = true;
    renderer->defaultSpriteIsVisible = false;
    Give<Directioner>(directioner);
    Give<ETweener>(tweener);
    Give<PassiveArmor>(armor);
    Give<DropDownColumnBasketAnimator>(animator);
}

void DropDownThroughtBasket::SetUp() {
    DropDownBasket::SetUp();
    // The base has set DropDownFieldBasket by now, and has given the renderer that the next line
    // needs.
    type = ElementType::DropDownThroughBasket;
    renderer->moveDirectionDependent = true;
}

void DropDownColumnBasketOnField::SetUp() {
    // DropDownBasket::SetUp isn't called, so a part added there for all baskets must be added here
    // and in DropDownColumnBasket as well.
    type = ElementType::DropDownColumnBasketOnField;
    Give<ERenderer>(renderer);
    renderer->gravityDependent = true;
    Give<Directioner>(directioner);
    Give<ETweener>(tweener);
    Give<PassiveArmor>(armor);
    Give<DropDownOnFieldEInput>(input);
    Give<DropDownColumnBasketOnFieldAnimator>(animator);
}
