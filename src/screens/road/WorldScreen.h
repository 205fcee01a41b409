#pragma once

#include "foundation/types/WorldType.h"

// A screen of one world: the map, the place of a live event, and a level of either.
class WorldScreen {
public:
    virtual ~WorldScreen() = default;
    virtual WorldType World() const = 0;
};
