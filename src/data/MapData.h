#pragma once

#include <memory>
#include <vector>

#include "foundation/types/WorldType.h"

class LevelsMapHubData;
class LocationData;

namespace pugi {
class xml_document;
}

// The level map.
class MapData {
public:
    std::shared_ptr<LevelsMapHubData> hub;  // none until the level file is read
    bool animateOpening = false;            // the level that was just won opens the next one
    bool lastLevelWon = false;              // just now, and there are no more

    void Initialize();  // reads the level file; once, when the game starts
    // A downloaded one, over the built-in levels. False, and nothing changes, when it has none.
    bool InitByXml(const pugi::xml_document& document);

    std::vector<std::shared_ptr<LocationData>> GetLocations(WorldType world) const;
    // None where there is no such level.
    std::shared_ptr<LocationData> GetLocationByNum(WorldType world, int number) const;
    std::shared_ptr<LocationData> GetNextLocation(const LocationData& location) const;  // in the file's order
};
