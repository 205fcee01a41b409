#pragma once

#include <memory>

#include "board/config/LevelConfigData.h"
#include "views/BaseViewItem.h"

// A part of the editor that shows a level.
class LevelContextPanel : public DataContextItem<std::shared_ptr<LevelConfigData>> {
protected:
    LevelConfigData& LevelData() const { return *contextData; }
    // For what lies over the whole board.
    Vec2 CellPart() const;  // of its size
    void PlaceInCell(Transform& view, Point place) const;
};
