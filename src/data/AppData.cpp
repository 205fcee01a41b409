#include "data/AppData.h"

#include "data/LocalSaveData.h"
#include "data/MapData.h"
#include "data/ServerConfigGameData.h"
#include "data/SettingsData.h"
#include "data/UserData.h"

AppData::AppData() = default;
AppData::~AppData() = default;

void AppData::Build() {
    user = std::make_shared<UserData>();
    map = std::make_shared<MapData>();
    remoteConfig = std::make_shared<ServerConfigGameData>();
    settings = std::make_shared<SettingsData>();
    saveData = std::make_shared<LocalSaveData>();
}
