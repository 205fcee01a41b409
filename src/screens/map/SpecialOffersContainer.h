#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Event.h"

class Label;
class SceneObject;
class SpecialOfferIcon;

// The column of offers on the map, whose dialogs also open by themselves when one begins. A video for diamonds is
// offered once for each time that the player comes here.
class SpecialOffersContainer : public Component {
public:
    Ref<SpecialOfferIcon> awesomeDealIcon;
    Ref<SpecialOfferIcon> starterPackIcon;  // or the special offer, for those who have paid
    Ref<SceneObject> rewardedAdsButton;
    Ref<Label> rewardText;

    void RewardedVideoWatched();

protected:
    void OnEnable() override;
    void OnDisable() override { whileOn_.End(); }
    void OnStart() override { UpdateButtons(); }
    void OnFrame() override;

private:
    void UpdateButtons() const;
    void UpdateAwesomeDeal() const;
    bool ShowStarterPack() const;
    bool ShowSpecialOffer() const;
    static void AwesomeDealHasBegun();

    bool rewardedVideoWatched_ = false;
    int queuedPack_ = -1;
    Subscriptions whileOn_;
};
