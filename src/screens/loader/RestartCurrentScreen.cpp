/*
 * Opens the current screen afresh, in the way that suits its kind. The map is changed to directly,
 * a level is played again from its own location data, and the editor reopens what it was editing.
 * Any other screen leads home through the loader. On the level screen without a location, the call
 * does nothing.
 */
#include "screens/loader/RestartCurrentScreen.h"

#include "app/App.h"
#include "app/AppControllers.h"
#include "board/model/LocModel.h"
#include "editor/root/LevelRedactor.h"
#include "editor/screen/LevelRedactorScreen.h"
#include "rules/level/Location.h"
#include "screens/loader/LoaderScreens.h"
#include "screens/map/MainMenuScreen.h"
#include "screens/road/LocationsController.h"
#include "views/ScreenUpdateManager.h"

void RestartCurrentScreen() {
    if (ScreenUpdateManager::IsCurrentScreen(ScreenUpdateManager::SCREEN_MAIN_MENU)) {
        UIManager::ChangeScreen<MainMenuScreen>();
    } else if (ScreenUpdateManager::IsCurrentScreen(ScreenUpdateManager::SCREEN_LOCATION)) {
        if (!App::Location()) return;
        UIManager::DialogManager().CloseAll();
        App::Controllers().locations->Play(App::Location()->model->locationData);
    } else if (ScreenUpdateManager::IsCurrentScreen(ScreenUpdateManager::SCREEN_REDACTOR)) {
        DBLevelsController::Edit(App::Redactor()->screen->contextData);
    } else {
        UIManager::ChangeScreen<HomeLoaderScreen>();
    }
}
