#pragma once

#include <string>
#include <vector>

#include "board/config/LevelConfigData.h"

// One check of a level before it is played: what would make it unplayable, in words for its designer.
class BaseRestriction {
public:
    virtual ~BaseRestriction() = default;

    virtual std::vector<std::string> GetRestrictions(const LevelConfigData& level) = 0;  // none when all is well
    virtual std::vector<Point> GetFaultyCells(const LevelConfigData&) { return {}; }     // that its messages name

protected:
    static bool HasColor(const LevelConfigData& level, int color);

    // Whether a cell of the level has on that layer a piece that `fits`.
    template <class Predicate>
    static bool HasElement(const LevelConfigData& level, Layer layer, Predicate fits) {
        for (const auto& cell : level.grid.cells)
            if (auto piece = cell->GetLayerData(layer); piece && fits(*piece)) return true;
        return false;
    }
};
