#pragma once

#include "events/winstreak/WinStreakModel.h"
#include "events/winstreak/WinStreakSettings.h"
#include "foundation/fsm/IState.h"

// What the states of the win streak have in common.
class WinStreakState : public IState {
public:
    WinStreakState(const WinStreakSettings& settings, WinStreakModel& model) : settings_(settings), model_(model) {}

protected:
    static bool IsOnMap();
    // Of the step that the player has reached; none before the first one.
    std::vector<ElementType> Boosters() const;

    const WinStreakSettings& settings_;
    WinStreakModel& model_;
};
