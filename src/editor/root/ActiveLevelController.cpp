/*
 * Writes edits straight into the one level that the editor's models hold, so whatever shares that
 * configuration sees them at once. Nothing here puts them into the store.
 */
#include "editor/root/ActiveLevelController.h"

#include <utility>

#include "board/config/LevelConfigData.h"
#include "editor/root/RedactorModels.h"

const std::shared_ptr<LevelConfigData>& ActiveLevelController::ActiveLevel() { return Models().activeLevel; }

void ActiveLevelController::SetActiveLevel(std::shared_ptr<LevelConfigData> config) {
    Models().activeLevel = std::move(config);
}

// Like the other setters it uses the active level without a check, so one has to be set first.
void ActiveLevelController::SetDefaultDirection(GravityDirection direction) {
    ActiveLevel()->SetDefaultGravityDirection(direction);
}

void ActiveLevelController::SetColor(uint8_t color, bool enabled) { ActiveLevel()->colors.SetColor(color, enabled); }

void ActiveLevelController::SetSpawnType(const TypeConfigData& typeConfig) {
    ActiveLevel()->spawnTypes.SetSpawnType(typeConfig);
}
