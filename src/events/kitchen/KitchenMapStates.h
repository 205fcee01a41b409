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

// The cook invites the player, when that dialog's turn on the map has come.
class WelcomeState : public KitchenState {
public:
    using KitchenState::KitchenState;
    Routine Execute() override;
    void EndExit() override;

private:
    KitchenWelcomeDialog* Welcome();

    Ref<KitchenWelcomeDialog> welcomeDialog_;
    Subscriptions answers_;
};

// The event's icon is on the map.
class MapIdleState : public KitchenState {
public:
    using KitchenState::KitchenState;
    Routine Execute() override;
    void EndExit() override;

private:
    void ShowIcon();

    Ref<KitchenEventIcon> icon_;
    Subscription tap_;
    Subscription screens_;
};

}  // namespace Kitchen::States
