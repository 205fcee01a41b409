/*
 * Lets the armour gain while it has five hit points or fewer.
 */
#include "board/pieces/Gainer.h"

#include "board/armour/BaseArmor.h"
#include "board/pieces/Element.h"

void Gainer::Gain() {
    constexpr int kStillGrows = 5;
    if (element->armor->Hp() <= kStillGrows) element->armor->Gain();
}
