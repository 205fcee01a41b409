/*
 * Connects the buttons of the editor's first screen: one leads back to the map through its loader
 * screen, the others refresh or save through the storage controller.
 */
#include "editor/browser/MainRedactorScreen.h"

#include "editor/root/DBStorageController.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"
#include "screens/loader/LoaderScreens.h"

COMPONENT(MainRedactorScreen, BaseView)
    .Needs("backButton", &MainRedactorScreen::backButton)
    .Needs("refreshButton", &MainRedactorScreen::refreshButton)
    .Needs("saveAllButton", &MainRedactorScreen::saveAllButton);

void MainRedactorScreen::OnWake() {
    AddController(*backButton, [] { UIManager::ChangeScreen<LevelsMapLoaderScreen>(); });
    AddController(*refreshButton, &DBStorageController::Refresh);
    AddController(*saveAllButton, &DBStorageController::SaveAll);
}

// Tied to the showing, not to OnWake, so it may run more than once for the same screen.
void MainRedactorScreen::OnShowBegin() { DBStorageController::Initialize(); }
