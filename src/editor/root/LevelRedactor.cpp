#include "editor/root/LevelRedactor.h"

#include "app/AppPart.h"
#include "data/AppConfig.h"
#include "editor/service/ServiceLevelStore.h"

APP_PART(LevelRedactor);

LevelRedactor::LevelRedactor() {
    if (AppConfig::DEV_BUILD) LevelStore::SetCurrent(std::make_shared<ServiceLevelStore>(models.dbStorage));
}
