/*
 * Sets up the editor as a part of the app. In a development build it makes the service's store the
 * current one for levels, and may redirect the loading of tutorials.
 */
#include "editor/root/LevelRedactor.h"

#include "app/App.h"
#include "app/AppControllers.h"
#include "app/AppPart.h"
#include "data/AppConfig.h"
#include "data/AppSettings.h"
#include "data/download/DBLevelsLoader.h"
#include "editor/service/ServiceLevelStore.h"
#include "screens/tips/TipsConfigLoaderController.h"

APP_PART(LevelRedactor);

namespace {

// Tutorials that are being written can be tried without a build.
void LoadTutorials(std::function<void(const RequestResultData&)> callback) {
    const AppSettings& settings = AppSettings::Instance();
    DBLevelsLoader::Execute(
        {.method = settings.levelServerBaseUrl + "/dev/tips/" + settings.remoteTipsFolder + "/tipsWV.xml",
         .callback = std::move(callback)});
}

}  // namespace

LevelRedactor::LevelRedactor() {
    // Other builds still get the models and controllers, but their level store and tutorials stay
    // untouched.
    if (!AppConfig::DEV_BUILD) return;
    LevelStore::SetCurrent(std::make_shared<ServiceLevelStore>(models.dbStorage));
    // Without a folder there is nothing to fetch, so the loader isn't replaced.
    if (!AppSettings::Instance().remoteTipsFolder.empty()) App::Controllers().tips->loadRemoteTips = &LoadTutorials;
}
