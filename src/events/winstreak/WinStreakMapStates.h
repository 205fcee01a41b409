#pragma once

#include <string>

#include "events/winstreak/WinStreakState.h"

class WinStreakDialog;
class WinStreakIcon;

// What the win streak does around the map.
namespace WinStreak::States {

// Waits until the event is open to this player.
class InitState : public WinStreakState {
public:
    using WinStreakState::WinStreakState;
    Routine Execute() override;
};

// Shows the way of the streak: as a welcome, when it has brought new bombs, and whenever the player asks for it.
class MainDialogState : public WinStreakState {
public:
    using WinStreakState::WinStreakState;
    Routine Execute() override;
    void EndExit() override;

private:
    bool IsForMap() const;
    WinStreakDialog* Open();
    void OnPlay();
    void OnClose();
    void OnDialogChanged(const std::string& name);

    Ref<WinStreakDialog> dialog_;
    bool openFromMap_ = false;  // where no other dialog was open
};

// The streak's button stands on the map.
class MapIconState : public WinStreakState {
public:
    using WinStreakState::WinStreakState;
    Routine Execute() override;
    void EndExit() override;

private:
    void FindIcon();
    static bool HasRoom();

    Ref<WinStreakIcon> icon_;
};

}  // namespace WinStreak::States
