/*
 * Gives the loader its three destinations: home, the map and a level. Home uses the common steps
 * as they are. The map may first wait for an advertisement, and the level is built before its
 * screen is opened. Both do this in OnAnimatedIn, when the old screen is already gone, and then
 * call LoadScreen to get back to the common path.
 */
#include "screens/loader/LoaderScreens.h"

#include "ads/AdsController.h"
#include "app/App.h"
#include "app/AppControllers.h"
#include "backend/InitialStepController.h"
#include "board/config/ILevelData.h"
#include "board/config/LocationData.h"
#include "data/LocalSaveData.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Canvas.h"
#include "events/decoration/HammerPieces.h"
#include "rules/builders/BuildLocCommand.h"
#include "rules/level/Location.h"
#include "screens/home/HomeScreen.h"
#include "screens/level/LocationScreen.h"
#include "screens/map/MainMenuScreen.h"
#include "views/dialogs/InfoDialog.h"

COMPONENT(HomeLoaderScreen, LoaderScreen);
COMPONENT(LevelsMapLoaderScreen, LoaderScreen);
COMPONENT(LocationLoaderScreen, LoaderScreen);

namespace {

constexpr float kAdvertisementOpens = 0.5f;

}  // namespace

void LevelsMapLoaderScreen::OnAnimatedIn() {
    HammerPieces::ShowIn(WorldType::main);
    if (contextData.showAds && App::Controllers().ads->ShowAdOnComplete(true))
        Start(WaitForAdvertisement());
    else
        LoadScreen();
}

// Meanwhile this lies below the dialogs, of which the advertisement may be one.
Routine LevelsMapLoaderScreen::WaitForAdvertisement() {
    const AdsController& ads = *App::Controllers().ads;
    Canvas()->SetLayer(SortingLayer::UI);
    Canvas()->SetOrder(PermanentViewManager::PERMANENTVIEW_SORTING_ORDER);
    // The advertisement gets this long to open. Without the pause the condition below could
    // already hold before it is reported as shown, and the map would load underneath it.
    co_yield RealSeconds{kAdvertisementOpens};
    co_yield Until{[&ads] { return !ads.IsInterstitialShown() && !ads.isShowingFullscreenAd; }};
    CoverDialogs();
    LoadScreen();
}

void LevelsMapLoaderScreen::OnScreenLoaded(MainMenuScreen&) {
    if (contextData.loadedFromLevel)
        App::Controllers().initialStepController->OnLevelMapOpenedAfterLevel(App::SaveData().maxDoneLevel.Value());
}

void LocationLoaderScreen::OnAnimatedIn() {
    // Without config data there is nothing to build. ChangeScreen makes the same test and goes to
    // the map instead, so the two conditions must stay alike.
    if (contextData->levelData->ConfigData())
        Start(Build());
    else
        LoadScreen();
}

Routine LocationLoaderScreen::Build() {
    HammerPieces::ShowIn(static_cast<WorldType>(contextData->levelData->WorldNum()));
    // The build has to be finished before LoadScreen, because OnScreenLoaded hands the location
    // from App to the new screen and dereferences it unchecked.
    co_yield std::make_shared<BuildLocCommand>(contextData, false)->Run();
    co_yield NextFrame{};
    LoadScreen();
}

BaseScreen* LocationLoaderScreen::ChangeScreen() {
    if (contextData->levelData->ConfigData()) return DataContextLoaderScreen::ChangeScreen();
    auto* map = UIManager::ForceChangeToScreen<MainMenuScreen>();
    if (map)
        map->OnShowEndEvent.Add(
            nullptr, [](BaseView&) { UIManager::OpenDialog<InfoDialog>()->Initialize("TXT_LevelUnreadable"); });
    return map;
}

void LocationLoaderScreen::OnScreenLoaded(LocationScreen& screen) {
    screen.Initialize(App::Location()->shared_from_this());
}
