/*
 * Numbers a level within its iteration: level 7 of the world is shown as 2.
 */
#include "events/kitchen/KitchenPreLevelDialog.h"

#include "board/config/LocationData.h"
#include "engine/scene/ComponentType.h"
#include "events/kitchen/KitchenModel.h"

COMPONENT(KitchenPreLevelDialog, PreLevelDialog);

int KitchenPreLevelDialog::ShownNumber() const { return KitchenModel::LevelInIteration(contextData->Number()); }
