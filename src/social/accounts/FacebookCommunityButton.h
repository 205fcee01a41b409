#pragma once

#include "screens/map/BaseEventButton.h"

class Button;

// Fills a free place among the events on the map: connects the player's account, and from then on leads to the players'
// community.
class FacebookCommunityButton : public BaseEventButton {
public:
    Ref<Button> button;
    Ref<SceneObject> connectBlock;
    Ref<SceneObject> rewardBlock;        // what the first connection brings
    Ref<SceneObject> notificationBlock;  // there are news in the community

    void Init() override;
    void DeInit() override { whileBound_.End(); }
    bool FillsFreePlace() const override;

private:
    void UpdateButtonState();
    void OnClick();

    Subscriptions whileBound_;
};
