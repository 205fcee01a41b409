#pragma once

#include <memory>

class LevelsMapHubData;

// The level map.
class MapData {
public:
    std::shared_ptr<LevelsMapHubData> hub;  // none until the level file is read
    bool lastLevelWon = false;              // just now, and there are no more
};
