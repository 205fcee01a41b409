#pragma once

#include "foundation/fsm/StateMachine.h"

class WinStreakSettings;
struct WinStreakModel;

// One run of the win streak, from waiting for its time to its end. Its states follow the player from the map into
// levels and back.
class WinStreakStateMachine : public StateMachine {
public:
    WinStreakStateMachine(const WinStreakSettings& settings, WinStreakModel& model);
};
