#include "events/EventState.h"

#include "screens/loader/LoaderScreens.h"

Routine EventState::ChangeScreen(std::function<bool()> change) {
    std::string from = UIManager::ScreenManager().CurrentScreenName();
    while (!change()) {
        do co_yield NextFrame{};
        while (UIManager::IsChangingScreen());
        if (UIManager::ScreenManager().CurrentScreenName() != from) co_return;
    }
    while (UIManager::IsChangingScreen()) co_yield NextFrame{};
}

Routine EventState::GoToMap() {
    return ChangeScreen([] { return UIManager::ChangeScreen<LevelsMapLoaderScreen>() != nullptr; });
}
