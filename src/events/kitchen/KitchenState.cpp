#include "events/kitchen/KitchenState.h"

#include "backend/ServerTime.h"
#include "screens/loader/LoaderScreens.h"
#include "views/UIManager.h"

namespace Kitchen::States {

bool KitchenState::GoesOn() const {
    auto occurrence = settings_.Occurrence();
    if (!occurrence || occurrence->begin != model_.currentIterationValue.startDate.Value()) return false;
    model_.timer = occurrence->end - ServerTime::Now();
    return true;
}

Routine KitchenState::ChangeScreen(std::function<bool()> change) {
    std::string from = UIManager::ScreenManager().CurrentScreenName();
    while (!change()) {
        do co_yield NextFrame{};
        while (UIManager::IsChangingScreen());
        if (UIManager::ScreenManager().CurrentScreenName() != from) co_return;
    }
    while (UIManager::IsChangingScreen()) co_yield NextFrame{};
}

Routine KitchenState::GoToMap() {
    return ChangeScreen([] { return UIManager::ChangeScreen<LevelsMapLoaderScreen>() != nullptr; });
}

}  // namespace Kitchen::States
