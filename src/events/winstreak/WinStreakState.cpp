/*
 * Answers whether the map screen is showing and which bombs the reached step brings, as a copy
 * that the caller may change.
 */
#include "events/winstreak/WinStreakState.h"

#include "screens/map/MainMenuScreen.h"
#include "views/UIManager.h"

bool WinStreakState::IsOnMap() { return UIManager::CurrentScreen<MainMenuScreen>() != nullptr; }

std::vector<ElementType> WinStreakState::Boosters() const {
    const auto* boosters = settings_.GetStreakBoosters(model_.streakValue.Value());
    return boosters ? *boosters : std::vector<ElementType>();
}
