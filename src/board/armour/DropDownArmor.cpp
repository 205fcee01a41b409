/*
 * Counts the cycle ends since the piece was added and reports that number to the score when the
 * piece is force-killed.
 */
#include "board/armour/DropDownArmor.h"

#include "board/armour/PieceSounds.h"
#include "board/model/LocModel.h"
#include "board/model/Score.h"
#include "data/AppSoundsConfig.h"
#include "rules/level/Location.h"

void DropDownArmor::OnAdd() {
    BaseArmor::OnAdd();
    lifeSteps = 0;
}

void DropDownArmor::OnCycleEnd() {
    BaseArmor::OnCycleEnd();
    ++lifeSteps;
}

bool DropDownArmor::ForceKill(ElementType origin) {
    // Three cycle ends since OnAdd pass 3; an unscored piece still plays its sound.
    if (scored) Loc().model->score->DropDownCollected(lifeSteps);
    PlayPieceSound(&ElementsSounds::dropDownCollect);
    return BaseArmor::ForceKill(origin);
}
