/*
 * Assembles the ordinary piece: it takes input, has a colour, falls, and has armour initialized
 * with 1. It has no exploader, mover or directioner of its own.
 */
#include "board/pieces/Simple.h"

#include "board/armour/SimpleArmor.h"
#include "board/pieces/Colorizer.h"
#include "board/pieces/EInput.h"
#include "board/pieces/ERenderer.h"
#include "board/pieces/ETweener.h"
#include "board/pieces/Graviton.h"
#include "engine/scene/ComponentType.h"

COMPONENT(Simple, Element);

void Simple::SetUp() {
    type = ElementType::Simple;
    Give<EInput>(input);
    Give<Colorizer>(colorizer);
    Give<Graviton>(graviton);
    Give<ETweener>(tweener);
    Give<ERenderer>(renderer);
    Give<SimpleArmor>(armor).Initialize(1);
}
