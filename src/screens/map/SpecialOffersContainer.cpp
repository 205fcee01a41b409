#include "screens/map/SpecialOffersContainer.h"

#include "data/AppConfig.h"
#include "data/config/RewardedAdConfigData.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Label.h"

COMPONENT(SpecialOffersContainer, Component)
    .Needs("rewardedAdsButton", &SpecialOffersContainer::rewardedAdsButton)
    .Needs("rewardText", &SpecialOffersContainer::rewardText);

void SpecialOffersContainer::UpdateButtons() const {
    auto video = AppConfig::RewardedAdConfigData().Get(RewardedAd::LevelMap);
    rewardedAdsButton->SetActive(video && !rewardedVideoWatched_);
    if (video) rewardText->text = "+" + std::to_string(video->reward);
}

void SpecialOffersContainer::RewardedVideoWatched() {
    rewardedVideoWatched_ = true;
    UpdateButtons();
}
