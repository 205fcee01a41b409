/*
 * Gives a removal task for an advanced piece a row bomb as its additional element, and leaves
 * other tasks as they are.
 */
#include "editor/root/GoalsController.h"

#include "board/config/GoalsConfigData.h"
#include "editor/root/GlobalData.h"

void GoalsController::SetAdditionalCombination(RemoveTaskConfigData& data) {
    if (GlobalData::IsAdvanced(data.element)) data.SetAdditionalElement(ElementType::RowBomb);
}
