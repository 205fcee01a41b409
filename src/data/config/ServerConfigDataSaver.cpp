/*
 * Keeps the level version and the promoted games in the store, and builds the paths of cached
 * files. Initialize() has to run before the first Save(), which would otherwise overwrite the
 * stored version with 0.
 */
#include "data/config/ServerConfigDataSaver.h"

#include "data/AppConfig.h"
#include "engine/base/Files.h"
#include "engine/base/Log.h"
#include "engine/base/Store.h"
#include "foundation/saved/PlayerPrefsHelper.h"

namespace {

constexpr const char* kLevelsVersion = "sConfig.LevelsVersion";
constexpr const char* kPromoGames = "sConfig.PromoGames";
constexpr const char* kPromoGameIds = "sConfig.PromoGameIds";

}  // namespace

void ServerConfigDataSaver::Initialize() {
    levelsVersion = Store::GetInt(kLevelsVersion, AppConfig::EmbededLevelsVersion);
    // With 12 in the store and 15 embedded, the downloaded file goes and 15 counts; an equal or
    // higher stored version keeps it.
    if (levelsVersion < AppConfig::EmbededLevelsVersion) ForgetLevels();  // the game brings newer ones
    promoGameNames = PlayerPrefsHelper::GetStringArray(kPromoGames);
    promoGameIds = PlayerPrefsHelper::GetStringArray(kPromoGameIds);
}

void ServerConfigDataSaver::Save() const {
    Store::SetInt(kLevelsVersion, levelsVersion);
    // An empty list leaves the stored games as they are, so the next run still finds the last
    // known ones.
    if (promoGameNames.empty()) return;
    PlayerPrefsHelper::SetStringArray(kPromoGames, promoGameNames);
    PlayerPrefsHelper::SetStringArray(kPromoGameIds, promoGameIds);
}

// The file first: whatever ends the game in between, it isn't taken for a newer one.
void ServerConfigDataSaver::ForgetLevels() {
    Files::Delete(CachedFile("levels.xml"));
    levelsVersion = AppConfig::EmbededLevelsVersion;
    Store::SetInt(kLevelsVersion, levelsVersion);
}

std::string ServerConfigDataSaver::CachesDir() { return Files::DataFolder() + "/Library/Caches/"; }

std::string ServerConfigDataSaver::CachedFile(const std::string& name) {
    // The length 3 is needed: without it the text would end before its zero byte, and names
    // holding one would pass.
    bool leadsAway = name.empty() || name == ".." || name.find_first_of(std::string("/\\\0", 3)) != std::string::npos;
    if (leadsAway) Log::Error("\"{}\" is no name for a file.", name);
    return leadsAway ? "" : CachesDir() + name;
}
