#pragma once

#include "engine/scene/Component.h"

class Label;
class SceneObject;

// The column of offers on the map. A video for diamonds is offered once for each time that the player comes here.
class SpecialOffersContainer : public Component {
public:
    Ref<SceneObject> rewardedAdsButton;
    Ref<Label> rewardText;

    void RewardedVideoWatched();

protected:
    void OnStart() override { UpdateButtons(); }

private:
    void UpdateButtons() const;

    bool rewardedVideoWatched_ = false;
};
