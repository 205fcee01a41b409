/*
 * Waits for a moment once it is shown, then opens the level it was given, or the main editor
 * screen if there is none. Initialize has to come before the pause ends, as the level is read only
 * then.
 */
#include "editor/browser/RedactorLoaderScreen.h"

#include "board/config/LocationData.h"
#include "editor/browser/MainRedactorScreen.h"
#include "editor/screen/LevelRedactorScreen.h"
#include "engine/scene/ComponentType.h"
#include "views/UIManager.h"

COMPONENT(RedactorLoaderScreen, BaseView);

namespace {

constexpr float kPause = 0.5f;

}  // namespace

void RedactorLoaderScreen::Initialize(const std::shared_ptr<LocationData>& location) {
    levelData_ = location->levelData;
}

void RedactorLoaderScreen::OnShowEnd() {
    BaseScreen::OnShowEnd();
    Start(OpenLevel());
}

Routine RedactorLoaderScreen::OpenLevel() {
    co_yield RealSeconds{kPause};
    co_yield EndOfFrame{};
    // The level is handed over only if the change of screen gave one back.
    if (!levelData_)
        UIManager::ChangeScreen<MainRedactorScreen>();
    else if (auto* screen = UIManager::ChangeScreen<LevelRedactorScreen>())
        screen->Initialize(levelData_);
}
