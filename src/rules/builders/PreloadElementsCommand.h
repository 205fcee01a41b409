#pragma once

#include <memory>

#include "board/turn/ICommand.h"
#include "board/turn/LocContext.h"
#include "engine/base/OrderedMap.h"
#include "foundation/types/ElementType.h"

class LevelConfigData;

// Fills the level's pool with as many pieces and bullets as its board can show at once, so that play has to make none.
class PreloadElementsCommand : public LocContext, public ICommand {
public:
    explicit PreloadElementsCommand(std::shared_ptr<LevelConfigData> config);
    Routine Execute() override;

private:
    void CountTypes();
    int PreloadCount(ElementType type) const;
    int GetSpawnMaxOnField(ElementType type) const;

    std::shared_ptr<LevelConfigData> config_;
    int sizeX_;
    int sizeY_;
    OrderedMap<ElementType, int> typesCounts_;  // that the board begins with
};
