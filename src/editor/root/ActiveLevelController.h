/*
 * Static calls through which views reach and change the level in the models, with no instance
 * needed.
 */
#pragma once

#include <cstdint>
#include <memory>

#include "editor/root/BaseRedactorController.h"
#include "foundation/types/Directions.h"

class LevelConfigData;
struct TypeConfigData;

// Changes the level that is being edited.
class ActiveLevelController : public BaseRedactorController {
public:
    // Refers to the models' own pointer: it follows each SetActiveLevel, and is empty before the
    // first.
    static const std::shared_ptr<LevelConfigData>& ActiveLevel();
    static void SetActiveLevel(std::shared_ptr<LevelConfigData> config);

    static void SetDefaultDirection(GravityDirection direction);
    static void SetColor(uint8_t color, bool enabled);
    static void SetSpawnType(const TypeConfigData& typeConfig);
};
