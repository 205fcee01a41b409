#include "boot/Boot.h"

#include <memory>

#include "app/App.h"
#include "app/AppControllers.h"
#include "app/AppView.h"
#include "backend/CloudLocalSave.h"
#include "backend/ServerTime.h"
#include "backend/SyncedDiamonds.h"
#include "backend/VellCloudMain.h"
#include "data/AppConfig.h"
#include "data/AppData.h"
#include "data/LocalSaveData.h"
#include "data/MapData.h"
#include "data/UserData.h"
#include "effects/bones/DragonBonesAnimator.h"
#include "effects/small/HeatWaveEffector.h"
#include "engine/draw/Camera.h"
#include "engine/scene/Clock.h"
#include "engine/scene/Template.h"
#include "foundation/build/BuildConfig.h"
#include "foundation/localisation/Language.h"
#include "foundation/localisation/LocalizationController.h"
#include "foundation/sound/MediaController.h"
#include "rules/boosters/BoostersController.h"
#include "screens/boosters/LevelBoosterDialogs.h"
#include "screens/level/LocationScreenHost.h"
#include "screens/lives/LivesController.h"
#include "screens/road/AppLevelHost.h"
#include "screens/road/LevelModeController.h"
#include "screens/road/LevelRoad.h"
#include "views/DialogBackgroundTransparency.h"
#include "views/UIManager.h"

namespace {

constexpr int kStartDiamondCount = 500;
constexpr float kLeastWidth = 1440;  // world units that every window shows

}  // namespace

void Boot::Start() {
    Wake();
    Language::UpdateTranslationsOnActivate();
    BaseManager::UiTransform().Add<DialogBackgroundTransparency>();
    LevelHost::SetCurrent(std::make_shared<AppLevelHost>());
    LevelScreen::SetCurrent(std::make_shared<LocationScreenHost>());
    BoosterDialogs::SetCurrent(std::make_shared<LevelBoosterDialogs>());
    LevelRoad::Begin();
}

// The order counts: what wakes later uses what stands by then.
void Boot::Wake() {
    Clock::SetScale(1);
    SceneObject& time = SceneObject::Create("[ServerTime]");
    time.SetSurvives(true);
    time.Add<ServerTime>();
    SceneObject& camera = SceneObject::Create("MainCamera");
    camera.SetSurvives(true);
    auto& view = camera.Add<Camera>();
    view.background = Color::FromBytes(27, 42, 94);
    view.leastHalfWidth = kLeastWidth / 2;
    camera.Add<HeatWaveEffector>();
    App::SaveData().InitData();
    App::Models().map->Initialize();
    DragonBonesAnimator::Instance();  // loads the skeletons
    App::Controllers().localization->Initialize();
    App::View().Initialize();
    InitCloud();
    App::Media().Initialize();
    App::Controllers().lives->Initialize();
    App::Controllers().levelModeController->Init();
    App::Models().user->coins->Initialize();
}

void Boot::InitCloud() {
    VellCloudMain::Instance().Initialize({.isDevMode = AppConfig::DEV_BUILD,
                                          .deviceId = CloudLocalSave::DeviceUniqueID(),
                                          .devicePlatform = "otherOS",
                                          .gameVersion = BuildConfig::Instance().VersionInt(),
                                          .startDiamondCount = kStartDiamondCount});
}
