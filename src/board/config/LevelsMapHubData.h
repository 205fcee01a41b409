#pragma once

#include <memory>
#include <string>
#include <vector>

#include "board/config/BaseHubData.h"

class DBLevelData;
class LocationData;

namespace pugi {
class xml_document;
}

// The levels that players play: those of the level map, and of live events.
class LevelsMapHubData : public BaseHubData {
public:
    using Levels = std::vector<std::shared_ptr<DBLevelData>>;
    using Locations = std::vector<std::shared_ptr<LocationData>>;

    explicit LevelsMapHubData(std::string name);

    // False, and nothing changes, for a file without a single level: it counts as unreadable.
    bool InitLevelsFromXML(const pugi::xml_document& xmlDocument);
    // Those that it lacks or can't read are the ones of this file from now on, in their place.
    void FillGapsFrom(const pugi::xml_document& xmlDocument);
    Levels ParseLevels(const pugi::xml_document& xmlDocument);
    static Locations CreateLocationsList(const Levels& levelDatas);

    const Levels& GetLevels() const { return levels_; }
    const Locations& GetLocations() const { return locations_; }  // one for each level
    int GetLevelVersion(int levelNum) const;                      // of the map; -1 when there is no such level

    std::string Name() const override { return name_; }
    int LevelPackNum() const override { return 0; }
    std::vector<Level> GetILevels() const override;
    Level CreateLevel(int levelNum) override;  // an Error: levels of the map come from its file
    void Refresh() override {}

private:
    std::string name_;
    Levels levels_;
    Locations locations_;
};
