#pragma once

#include <utility>

#include "events/decoration/DecorationState.h"

class DecorationEventChestGiftDialog;
class DecorationEventFinishDialog;
class DecorationEventIcon;
class DecorationEventStateMachine;
class DecorationEventWelcomeDialog;

// What the decoration event does while the player is on the map.
namespace Decoration::States {

// Before the progress goes, the map gives what is in the chests that waiting hammers fill.
class LastChestsState : public DecorationState {
public:
    using DecorationState::DecorationState;
    void EndExit() override;

protected:
    Routine GiveChests();

private:
    DecorationEventChestGiftDialog* OpenChest(const UIManager::TemplatePtr& prefab) const;
};

// Waits until the event is open to this player, and prepares what it shows everywhere.
class InitState : public LastChestsState {
public:
    InitState(DecorationEventSettings& settings, std::shared_ptr<DecorationEventModel> model,
              DecorationEventStateMachine& machine)
        : LastChestsState(settings, std::move(model)), machine_(machine) {}
    Routine Execute() override;

private:
    bool IsFinishDue() const;
    void ShowIcon() const;
    template <class Panel>
    Routine MakePanel() const;

    DecorationEventStateMachine& machine_;
};

// The icon on the map leads to the location.
class MapState : public DecorationState {
public:
    using DecorationState::DecorationState;
    void EndExit() override;

protected:
    void FollowIcon();  // there is another one each time the map is opened
    void UpdateIcon() const;

    bool isLeaving_ = false;  // the icon was tapped

private:
    void BindIcon();

    Ref<DecorationEventIcon> icon_;
};

class WelcomeState : public MapState {
public:
    using MapState::MapState;
    Routine Execute() override;
    void EndExit() override;

private:
    DecorationEventWelcomeDialog* OpenWelcomeDialog(const UIManager::TemplatePtr& prefab);

    Ref<DecorationEventWelcomeDialog> dialog_;
};

class MapIdleState : public MapState {
public:
    using MapState::MapState;
    Routine Execute() override;
};

// Says goodbye, also at the location.
class EndEventState : public LastChestsState {
public:
    using LastChestsState::LastChestsState;
    Routine Execute() override;
    void EndExit() override;

private:
    DecorationEventFinishDialog* OpenEndDialog(const UIManager::TemplatePtr& prefab);

    bool isWaiting_ = false;  // for the player to close the dialog
};

}  // namespace Decoration::States
