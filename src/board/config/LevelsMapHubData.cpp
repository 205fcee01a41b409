#include "board/config/LevelsMapHubData.h"

#include <utility>

#include "board/config/DBLevelData.h"
#include "board/config/LevlesXmlHelper.h"
#include "board/config/LocationData.h"
#include "engine/base/Error.h"
#include "foundation/types/WorldType.h"

LevelsMapHubData::LevelsMapHubData(std::string name) : name_(std::move(name)) {}

bool LevelsMapHubData::InitLevelsFromXML(const pugi::xml_document& xmlDocument) {
    Levels levels = ParseLevels(xmlDocument);
    if (levels.empty()) return false;
    levels_ = std::move(levels);
    locations_ = CreateLocationsList(levels_);
    return true;
}

LevelsMapHubData::Levels LevelsMapHubData::ParseLevels(const pugi::xml_document& xmlDocument) {
    int totalLevels = 0;
    return LevlesMapXmlHelper::ParseLevelsXML(xmlDocument, this, totalLevels);
}

LevelsMapHubData::Locations LevelsMapHubData::CreateLocationsList(const Levels& levelDatas) {
    Locations locations;
    for (const auto& level : levelDatas) locations.push_back(std::make_shared<LocationData>(level, false));
    return locations;
}

int LevelsMapHubData::GetLevelVersion(int levelNum) const {
    for (const auto& level : levels_)
        if (level->LevelNum() == levelNum && level->WorldNum() == static_cast<int>(WorldType::main))
            return level->Version();
    return -1;
}

std::vector<IHubData::Level> LevelsMapHubData::GetILevels() const { return {levels_.begin(), levels_.end()}; }

IHubData::Level LevelsMapHubData::CreateLevel(int) { throw Error("LevelsMap hub can't create levels"); }
