#pragma once

#include <cstdint>
#include <memory>
#include <optional>

#include "board/config/ColorsConfigData.h"
#include "board/config/GoalsConfigData.h"
#include "board/config/GridConfigData.h"
#include "board/config/RecordEvent.h"
#include "board/config/ScoreConfigData.h"
#include "board/config/SpawnTypesConfigData.h"
#include "foundation/types/Directions.h"
#include "foundation/types/Point.h"

// Everything that a designer decides about a level. The builders read it at level start; the editor edits it in place.
class LevelConfigData {
public:
    ColorsConfigData colors;
    SpawnTypesConfigData spawnTypes;
    GravityDirection gravityDirection = GravityDirection::Down;
    GridConfigData grid;
    GoalsConfigData goals;
    std::optional<ScoreConfigData> score = ScoreConfigData();
    float multiple = 1;
    bool testRandomMode = false;  // every run draws the same
    int difficulty = 0;           // for the designers alone
    int abTest = 0;               // which group of players gets this variant of the level
    bool isHardLevel = false;

    RecordEvent GravityChangedEvent;
    RecordEvent SizeChangeEvent;

    // 8 x 8 simple pieces of random colours: what is played in place of a level that can't be read.
    static std::shared_ptr<LevelConfigData> GetDefaultLevel();

    void FillEmptyData();  // the smallest grid, without pieces
    void SetDefaultGravityDirection(GravityDirection d);
    // Adds and drops cells at the right and at the bottom. A large piece goes with any of its cells.
    void SetSize(int sizeX, int sizeY);
    void SetSize(Point newSize) { SetSize(newSize.x, newSize.y); }
    Point GetSize() const { return {grid.sizeX, grid.sizeY}; }
    Point GetGravity(Point pos) const;  // one step along the fall; in the grid's rows, so that down is (0, 1)
    int GetElementsCount(ElementType element, uint8_t color) const;  // the cells that hold one

    static void Fields(auto& field, auto& level) {
        field("CS", level.colors);
        field("ST", level.spawnTypes);
        field("GD", level.gravityDirection);
        field("GRD", level.grid);
        field("GL", level.goals);
        field("S", level.score);
        field("M", level.multiple);
        field("TRM", level.testRandomMode);
        field("DF", level.difficulty);
        field("ABT", level.abTest);
        field("IHL", level.isHardLevel);
    }
};
