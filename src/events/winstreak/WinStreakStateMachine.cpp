/*
 * Fills the table with the states that others can name, and sets the one that begins.
 */
#include "events/winstreak/WinStreakStateMachine.h"

#include "events/winstreak/WinStreakLevelStates.h"
#include "events/winstreak/WinStreakMapStates.h"

WinStreakStateMachine::WinStreakStateMachine(const WinStreakSettings& settings, WinStreakModel& model) {
    using namespace WinStreak::States;
    AddState(std::make_shared<MainDialogState>(settings, model));
    AddState(std::make_shared<MapIconState>(settings, model));
    AddState(std::make_shared<DialogIconState>(settings, model));
    AddState(std::make_shared<GamePlayState>(settings, model));
    // It stays out of the table, so no state can name it as successor.
    SetState(std::make_shared<InitState>(settings, model));
}
