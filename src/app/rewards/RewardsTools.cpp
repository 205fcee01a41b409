#include "app/rewards/RewardsTools.h"

#include "app/App.h"
#include "app/rewards/RewardPanel.h"
#include "app/rewards/RewardParticle.h"
#include "backend/VellCloudMain.h"
#include "backend/wallet/UpdateDiamondsData.h"
#include "engine/scene/Template.h"
#include "engine/tween/Sequence.h"
#include "shop/items/RewardsManager.h"

namespace {

constexpr float kBetweenRewards = 0.5f;

void Arrive(ItemType counted) {
    RewardPanel* panel = RewardPanel::For(counted);
    if (!panel) return;
    if (auto* diamonds = dynamic_cast<DiamondsPanel*>(panel))
        diamonds->CoinsUpdate({VellCloudHelper::Cloud().DiamondCount(), "Anim update"});
    panel->Hit();
}

void FlyToPanel(ItemType counted, const Award& award, const RewardsTools::TemplatePtr& particleTemplate,
                SceneObject& place) {
    App::RewardManager()->AwardAnimated(award.type);
    const RewardPanel* panel = RewardPanel::For(counted);
    auto* particle = panel ? RewardsTools::CreateRewardParticle(award, particleTemplate, place) : nullptr;
    if (!particle) return Arrive(counted);
    particle->OnAnimFinish.Add(nullptr, [counted] { Arrive(counted); });
    particle->OnLost.Add(nullptr, [counted] { Arrive(counted); });
    particle->Animate(place.transform.Position().XY(), panel->GetIconPosition().XY());
}

}  // namespace

void RewardsTools::CreateRewardParticle(const Rewards& rewards, const TemplatePtr& particleTemplate, SceneObject& place,
                                        Vec3 p2, const Action& onDefaultAnimFinish, const Action& onEndAnimation,
                                        float startDelay, float endDelay) {
    Sequence flights = Sequence::Create();
    flights.SetOwner(place);
    flights.Interval(startDelay);
    for (const auto& reward : rewards) {
        flights.Append([=, &place] {
            switch (reward->type) {
                case ItemType::Diamonds:
                    return AnimateDiamondsParticle(*reward, particleTemplate, place);
                case ItemType::Lives:
                case ItemType::LivesUnlimited:
                    return AnimateLivesParticle(*reward, particleTemplate, place);
                case ItemType::EnergyUnlimited:
                    return AnimateUnlimitedEnergyParticle(*reward, particleTemplate, place);
                default:
                    return AnimateDefaultParticle(*reward, particleTemplate, place, p2, onDefaultAnimFinish);
            }
        });
        flights.Interval(kBetweenRewards);
    }
    flights.Interval(endDelay);
    if (onEndAnimation) flights.Append(onEndAnimation);
}

RewardParticle* RewardsTools::CreateRewardParticle(const Award& reward, const TemplatePtr& particleTemplate,
                                                   SceneObject& place) {
    auto* particle = particleTemplate ? particleTemplate->Copy(&place).Get<RewardParticle>() : nullptr;
    if (particle) particle->Init(reward);
    return particle;
}

void RewardsTools::AnimateDiamondsParticle(const Award& award, const TemplatePtr& particleTemplate,
                                           SceneObject& place) {
    FlyToPanel(ItemType::Diamonds, award, particleTemplate, place);
}

void RewardsTools::AnimateLivesParticle(const Award& award, const TemplatePtr& particleTemplate, SceneObject& place) {
    FlyToPanel(ItemType::Lives, award, particleTemplate, place);
}

void RewardsTools::AnimateUnlimitedEnergyParticle(const Award& award, const TemplatePtr& particleTemplate,
                                                  SceneObject& place) {
    FlyToPanel(ItemType::EnergyUnlimited, award, particleTemplate, place);
}

void RewardsTools::AnimateDefaultParticle(const Award& award, const TemplatePtr& particleTemplate, SceneObject& place,
                                          Vec3 p2, const Action& onFinish) {
    App::RewardManager()->AwardAnimated(award.type);
    RewardParticle* particle = CreateRewardParticle(award, particleTemplate, place);
    if (!particle) {
        if (onFinish) onFinish();
        return;
    }
    if (onFinish) particle->OnAnimFinish.Add(nullptr, onFinish);
    particle->Animate(place.transform.Position().XY(), p2.XY());
}
