#include "screens/loader/LoaderScreens.h"

#include "app/App.h"
#include "board/config/ILevelData.h"
#include "board/config/LocationData.h"
#include "engine/scene/ComponentType.h"
#include "rules/builders/BuildLocCommand.h"
#include "rules/level/Location.h"
#include "screens/home/HomeScreen.h"
#include "screens/level/LocationScreen.h"
#include "screens/map/MainMenuScreen.h"
#include "views/dialogs/InfoDialog.h"

COMPONENT(HomeLoaderScreen, LoaderScreen);
COMPONENT(LevelsMapLoaderScreen, LoaderScreen);
COMPONENT(LocationLoaderScreen, LoaderScreen);

void LocationLoaderScreen::OnAnimatedIn() {
    if (contextData->levelData->ConfigData())
        Start(Build());
    else
        LoadScreen();
}

Routine LocationLoaderScreen::Build() {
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
