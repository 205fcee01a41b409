#pragma once

#include "board/grid/GridNavigation.h"

class LevelConfigData;

// Cuts the cells of a level into fall paths, once, before it is played.
class NavigationExtensions {
public:
    static GridNavigation GetGridNavigation(const LevelConfigData& levelConfig);
};
