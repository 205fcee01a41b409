#include "board/armour/BoxArmors.h"

#include "board/model/LocModel.h"
#include "board/model/LocProgress.h"
#include "board/pieces/Element.h"
#include "rules/level/Location.h"

// The last donut counts with the box.
void BoxWithDonutsArmor::ShowExplosionAnimation() {
    if (Hp() > 1) ++Loc().model->progress->totalDestroyedElements[element->type];
    OnExplosionShowed();
}
