#pragma once

#include <string>

#include "app/rewards/RewardPanel.h"
#include "screens/panels/PanelOfView.h"

class Button;
class ClipPlayer;
class Label;

// The decoration event's energy, beside its location. The state that serves the location keeps its texts.
class EnergyPanel : public PanelOfView, public RewardPanel {
public:
    EnergyPanel() : PanelOfView({"DecorationEventLocationScreen"}) {}

    Ref<SceneObject> icon;
    Ref<Label> counter;
    Ref<Label> timer;
    Ref<SceneObject> emptyIcon;
    Ref<SceneObject> unlimitedIcon;  // in place of the count
    Ref<SceneObject> plus;           // there can be more
    Ref<Button> energyButton;
    Ref<ClipPlayer> animator;

    Event<> PanelClickEvent;

    void UpdateCounter(int count, bool isRefilling, bool unlimited) const;
    void UpdateTimer(const std::string& time) const;

    ItemType Counts() const override { return ItemType::EnergyUnlimited; }
    Vec3 GetIconPosition() const override;
    void Hit() override;

protected:
    void OnViewCreated() override;
};
