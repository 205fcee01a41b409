#pragma once

#include "events/kitchen/KitchenState.h"

class KitchenEventIcon;
class KitchenWelcomeDialog;

namespace Kitchen::States {

// Waits for the next occurrence, and for a player who has come far enough. Whoever has won all levels of the last one
// but closed the game before its awards came gets them on the map.
class InitState : public KitchenState {
public:
    using KitchenState::KitchenState;
    Routine Execute() override;
    void EndExit() override;

private:
    bool AreAwardsDue() const;
    bool CanBegin() const;
};

// The event's icon is on the map, and leads to the kitchen.
class MapState : public KitchenState {
public:
    using KitchenState::KitchenState;
    void EndExit() override;

protected:
    void FollowIcon();

private:
    void ShowIcon();

    Ref<KitchenEventIcon> icon_;
};

// The cook invites the player, when that dialog's turn on the map has come: others may come first.
class WelcomeState : public MapState {
public:
    using MapState::MapState;
    Routine Execute() override;
    void EndExit() override;

private:
    KitchenWelcomeDialog* Welcome();

    Ref<KitchenWelcomeDialog> welcomeDialog_;
};

class MapIdleState : public MapState {
public:
    using MapState::MapState;
    Routine Execute() override;
};

}  // namespace Kitchen::States
