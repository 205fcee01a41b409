/*
 * Builds the level map when the game starts and finds levels in it by number or by what comes
 * next. Initialize prefers the levels that ServerConfigGameData kept from a download and falls
 * back to the built-in file. InitByXml is the common way in for downloaded levels, at the start
 * and again when a new download arrives while the game runs. The lookups read the hub's list on
 * each call and keep nothing, so they follow such a change.
 */
#include "data/MapData.h"

#include <algorithm>
#include <iterator>

#include "app/App.h"
#include "app/AppPart.h"
#include "board/config/ILevelData.h"
#include "board/config/LevelConfigData.h"
#include "board/config/LevelsMapHubData.h"
#include "board/config/LocationData.h"
#include "board/config/XMLParsingHelper.h"
#include "data/AppData.h"
#include "data/ServerConfigGameData.h"
#include "data/abtests/ABTestingModel.h"
#include "engine/base/Log.h"
#include "engine/scene/Resources.h"

APP_PART(MapData);

namespace {

constexpr const char* kLevelFile = "Levels/levels";
constexpr int kUsualVariant = 1;
constexpr int kVariantsTest = 16;  // whose group is the variant of the main world's levels

std::shared_ptr<pugi::xml_document> BuiltInLevels() {
    auto file = Resources::Load<TextFile>(kLevelFile);
    return file ? XMLParsingHelper::ParseXml(file->text, kLevelFile) : nullptr;
}

}  // namespace

// Downloaded levels may have been damaged since; then the built-in ones hold, and others will be fetched.
void MapData::Initialize() {
    hub = std::make_shared<LevelsMapHubData>("Production");
    ServerConfigGameData& config = *App::Models().remoteConfig;
    auto downloaded = config.GetLevelsXML();
    if (downloaded && InitByXml(*downloaded)) return;
    // Reached when nothing was downloaded too, not only when the downloaded file could not be
    // used.
    config.ForgetLevels();
    auto builtIn = BuiltInLevels();
    if (!builtIn || !hub->InitLevelsFromXML(*builtIn)) Log::Error("{} has no levels.", kLevelFile);
}

bool MapData::InitByXml(const pugi::xml_document& document) {
    if (!hub->InitLevelsFromXML(document)) return false;
    // Missing built-in levels don't make this fail; the downloaded ones then stand alone.
    if (auto builtIn = BuiltInLevels()) hub->FillGapsFrom(*builtIn);
    return true;
}

std::vector<std::shared_ptr<LocationData>> MapData::GetLocations(WorldType world) const {
    std::vector<std::shared_ptr<LocationData>> found;
    if (hub)
        std::ranges::copy_if(hub->GetLocations(), std::back_inserter(found), [world](const auto& location) {
            // The world is compared as a number, so the values of WorldType must match the world
            // numbers in the level file.
            return location->levelData->WorldNum() == static_cast<int>(world);
        });
    return found;
}

// A level can have variants for groups of players.
std::shared_ptr<LocationData> MapData::GetLocationByNum(WorldType world, int number) const {
    auto variants = GetLocations(world);
    std::erase_if(variants, [number](const auto& location) { return location->Number() != number; });
    if (variants.empty()) return nullptr;
    if (variants.size() == 1) return variants.front();
    // Only the main world follows the test. GetABGroup gives 1 to a player without a group, which
    // is the usual variant too.
    int group = world == WorldType::main ? App::Models().abTesting->GetABGroup(kVariantsTest) : kUsualVariant;
    for (const auto& location : variants) {
        auto config = location->levelData->ConfigData();  // none for a damaged level
        if (config && config->abTest == group) return location;
    }
    // No variant fits the group, say group 3 where only 1 and 2 exist. The first one is given, so
    // null stays reserved for a number that has no level at all.
    return variants.front();
}

std::shared_ptr<LocationData> MapData::GetNextLocation(const LocationData& location) const {
    if (!hub) return nullptr;
    const auto& all = hub->GetLocations();
    // It may be from the levels before an update.
    auto found = std::ranges::find_if(all, [&](const auto& one) { return !location.isEditor && *one == location; });
    // The iterator moves on only after a match, as the first test ends the expression otherwise.
    // Null thus means either that the level was not found, as with one from the editor, or that it
    // was the last.
    return found == all.end() || ++found == all.end() ? nullptr : *found;
}
