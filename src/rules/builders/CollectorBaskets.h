#pragma once

#include "foundation/types/Directions.h"

class GridConfigData;
class SpawnTypesConfigData;

// Where collectables leave the board. A level that has some and names no basket gets one under each column.
class CollectorBaskets {
public:
    // Also turns the baskets that are there towards the fall of their cells.
    static void FixGrid(GridConfigData& grid, GravityDirection gravityDirection, SpawnTypesConfigData& spawnTypes);
    static Directions ToGeneralDirection(GravityDirection gravity);
};
