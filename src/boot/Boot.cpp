/*
 * Builds the two objects that outlive a change of scene, the main camera and Main, and sets the
 * level host, level screen and booster dialogs that the rest of the game asks for. These are in
 * place before Main is added, because Main starts the services. The editor takes the same path
 * with its own first screen.
 */
#include "boot/Boot.h"

#include <memory>

#include "boot/Main.h"
#include "debug/catalogue/DebugConfig.h"
#include "editor/browser/MainRedactorScreen.h"
#include "effects/small/HeatWaveEffector.h"
#include "engine/base/Store.h"
#include "engine/draw/Camera.h"
#include "engine/scene/Clock.h"
#include "engine/scene/SceneObject.h"
#include "rules/boosters/BoostersController.h"
#include "screens/boosters/LevelBoosterDialogs.h"
#include "screens/level/LocationScreenHost.h"
#include "screens/road/AppLevelHost.h"
#include "views/UIManager.h"

namespace {

constexpr float kLeastWidth = 1440;  // world units that every window shows

void MakeCamera() {
    SceneObject& camera = SceneObject::Create("MainCamera");
    camera.SetSurvives(true);
    auto& view = camera.Add<Camera>();
    view.background = Color::FromBytes(27, 42, 94);
    // Half of 1440 is 720, the distance from the middle to either side that stays visible.
    view.leastHalfWidth = kLeastWidth / 2;
    camera.Add<HeatWaveEffector>();
}

}  // namespace

void Boot::Start() {
    Clock::SetScale(1);
    MakeCamera();
    LevelHost::SetCurrent(std::make_shared<AppLevelHost>());
    LevelScreen::SetCurrent(std::make_shared<LocationScreenHost>());
    BoosterDialogs::SetCurrent(std::make_shared<LevelBoosterDialogs>());
    SceneObject& main = SceneObject::Create("Main");
    main.SetSurvives(true);
    main.Add<Main>();
    DebugConfig::Create();
}

void Boot::StartEditor() {
    AcceptPrivacyPolicy();
    Start();
    // Replaces the home screen that Main's constructor has set, so it has to follow Start and
    // precede Main::OnStart, which calls it.
    Main::Current().showFirstScreen = [] { UIManager::ForceChangeToScreen<MainRedactorScreen>(); };
}

void Boot::AcceptPrivacyPolicy() {
    // An agreement already on record keeps its date and region.
    if (Store::Has("Data.ppAcepted")) return;
    Store::SetInt("Data.ppAcepted", 1);
    Store::SetText("Data.PPDate", "20991231");
    Store::SetInt("PRIVACY_wasCheckedForGDPRRegion", 1);
    Store::SetInt("Data.PRIVACY_isUserInsideGDPRRegion", 0);
}
