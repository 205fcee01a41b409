/*
 * Moves the player between screens in coroutines that wait frame by frame until the change is
 * over.
 */
#include "events/EventState.h"

#include "screens/loader/LoaderScreens.h"
#include "screens/road/WorldScreen.h"

Routine EventState::ChangeScreen(std::function<bool()> change) {
    std::string from = UIManager::ScreenManager().CurrentScreenName();
    while (!change()) {
        // Waits at least one frame, so a refused change isn't retried within the same frame.
        do co_yield NextFrame{};
        while (UIManager::IsChangingScreen());
        if (UIManager::ScreenManager().CurrentScreenName() != from) co_return;
    }
    while (UIManager::IsChangingScreen()) co_yield NextFrame{};
}

Routine EventState::GoToMap() {
    return ChangeScreen([] { return UIManager::ChangeScreen<LevelsMapLoaderScreen>() != nullptr; });
}

Routine EventState::LeaveWorld(WorldType world) {
    while (UIManager::IsChangingScreen()) co_yield NextFrame{};
    // Looked up only after the wait, since a change under way may still replace the screen.
    auto* screen = UIManager::CurrentScreen<WorldScreen>();
    if (screen && screen->World() == world) co_yield GoToMap();
}
