#pragma once

#include <functional>
#include <string>

#include "events/decoration/DecorationState.h"

class DecorationEventLocationScreen;
class DecorationEventMoreEnergyDialog;
class DecorationEventMoreEnergyUnlimitedDialog;
class EnergyPanel;
class PreLevelDialog;

// What the decoration event does while the player is at its location.
namespace Decoration::States {

// Brings the player there.
class ScreenInitState : public DecorationState {
public:
    using DecorationState::DecorationState;
    Routine Execute() override;

private:
    void GoOn();
};

// Serves the location's buttons, those that it listens to.
class LocationState : public DecorationState {
public:
    using DecorationState::DecorationState;
    void EndExit() override;

protected:
    bool Enter();  // false: the player isn't there
    void ListenToPlay();
    void ListenToUpgrades();
    Routine Serve();  // does what the player has asked for since the last frame
    Routine OpenMoreEnergyDialog();

    Ref<DecorationEventLocationScreen> screen_;
    std::function<Routine()> request_;
    Ref<PreLevelDialog> preLevelDialog_;
    Ref<DecorationEventMoreEnergyDialog> moreEnergyDialog_;

private:
    Routine OnLevelLoadEvent();
    void OnObjectUpdate(const std::string& objectName) const;
};

class ScreenIdleState : public LocationState {
public:
    using LocationState::LocationState;
    Routine Execute() override;

private:
    void ShowEnergy() const;
    std::string EnergyTime() const;
    Routine OnPanelClickEvent();

    Ref<EnergyPanel> panel_;
    Ref<DecorationEventMoreEnergyUnlimitedDialog> energyUnlimitedDialog_;
};

// The station's master explains something.
class TutorialState : public LocationState {
public:
    using LocationState::LocationState;

protected:
    Routine ShowTips(std::string type);  // until the player is through, if there are any
    static void Log(const std::string& step);
};

// On the first visit, what the event is about. It leads into the first level.
class Tutorial1State : public TutorialState {
public:
    using TutorialState::TutorialState;
    Routine Execute() override;
};

// How to restore objects: when there are hammers for the first one, and when there are more to choose from.
class Tutorial2Or3State : public TutorialState {
public:
    using TutorialState::TutorialState;
    Routine Execute() override;
};

}  // namespace Decoration::States
