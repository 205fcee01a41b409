#include "events/kitchen/KitchenLoaderScreens.h"

#include "board/config/ILevelData.h"
#include "board/config/LocationData.h"
#include "engine/scene/ComponentType.h"
#include "screens/level/LocationScreen.h"
#include "views/dialogs/InfoDialog.h"

COMPONENT(KitchenLoaderScreen, LoaderScreen);
COMPONENT(KitchenLocationLoaderScreen, LocationLoaderScreen);

BaseScreen* KitchenLocationLoaderScreen::ChangeScreen() {
    if (contextData->levelData->ConfigData()) return LocationLoaderScreen::ChangeScreen();
    auto* kitchen = UIManager::ForceChangeToScreen<KitchenScreen>();
    if (kitchen)
        kitchen->OnShowEndEvent.Add(
            nullptr, [](BaseView&) { UIManager::OpenDialog<InfoDialog>()->Initialize("TXT_LevelUnreadable"); });
    return kitchen;
}
