/*
 * Holds the levels read from a level map file, with a LocationData for each. InitLevelsFromXML
 * replaces the list, and FillGapsFrom then completes it from a second file, matching levels by
 * world and number. Both rebuild the locations at the end, so that these stay in step with the
 * levels.
 */
#include "board/config/LevelsMapHubData.h"

#include <algorithm>
#include <functional>
#include <map>
#include <utility>

#include "board/config/DBLevelData.h"
#include "board/config/LevlesXmlHelper.h"
#include "board/config/LocationData.h"
#include "engine/base/Error.h"
#include "foundation/types/WorldType.h"

namespace {

// Pairs compare by world first, then by number: (1, 9) comes before (2, 1).
std::pair<int, int> PlaceOf(const std::shared_ptr<DBLevelData>& level) {
    return {level->WorldNum(), level->LevelNum()};
}

}  // namespace

LevelsMapHubData::LevelsMapHubData(std::string name) : name_(std::move(name)) {}

bool LevelsMapHubData::InitLevelsFromXML(const pugi::xml_document& xmlDocument) {
    // Parsed into a local list, so that a file without levels leaves the present ones as they are.
    Levels levels = ParseLevels(xmlDocument);
    if (levels.empty()) return false;
    levels_ = std::move(levels);
    locations_ = CreateLocationsList(levels_);
    return true;
}

void LevelsMapHubData::FillGapsFrom(const pugi::xml_document& xmlDocument) {
    // Several levels may share one place as variants, hence a list for each.
    std::map<std::pair<int, int>, Levels> known;
    for (const auto& level : levels_) known[PlaceOf(level)].push_back(level);
    for (const auto& level : ParseLevels(xmlDocument)) {
        auto variants = known.find(PlaceOf(level));
        if (variants == known.end())
            levels_.insert(std::ranges::find_if(levels_, std::bind_front(std::less(), PlaceOf(level)), PlaceOf), level);
        else
            for (const auto& variant : variants->second) variant->SetStandIn(level);
    }
    // These are new objects: boosters and results noted in the earlier locations don't carry over.
    locations_ = CreateLocationsList(levels_);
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
    // The number alone is not enough, as other worlds may use it too. Among variants the first one
    // answers.
    for (const auto& level : levels_)
        if (level->LevelNum() == levelNum && level->WorldNum() == static_cast<int>(WorldType::main))
            return level->Version();
    return -1;
}

std::vector<IHubData::Level> LevelsMapHubData::GetILevels() const { return {levels_.begin(), levels_.end()}; }

IHubData::Level LevelsMapHubData::CreateLevel(int) { throw Error("LevelsMap hub can't create levels"); }
