/*
 * Makes the gravity controller from the configured direction and the level's grid, which is read
 * when the command runs and so must be set before.
 */
#include "rules/builders/InitLocControllersCommand.h"

#include "board/config/ILevelData.h"
#include "board/config/LevelConfigData.h"
#include "board/config/LocationData.h"
#include "board/grid/GravityController.h"
#include "rules/level/Location.h"

Routine InitLocControllersCommand::Execute() {
    Loc().gravityController =
        std::make_shared<GravityController>(Loc().grid, locationData_->levelData->ConfigData()->gravityDirection);
    co_return;
}
