/*
 * Plays the flights of granted rewards and updates the panels when they arrive. A sequence starts
 * one flight after another and chooses by type: diamonds, lives and unlimited energy go to their
 * panel through FlyToPanel, the rest to a point given by the caller. Both ways tell the reward
 * manager first, then create a particle under `place` and send it off. Where no particle can be
 * made, the effect of its arrival takes place at once, so the counters and callbacks don't depend
 * on the template.
 */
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
constexpr float kStep = 84;  // two thirds of a reward's width

void Arrive(ItemType counted) {
    // Looked up anew, as the panel that was there at the start may have gone during the flight.
    // The diamond count is brought up to date before the panel reacts to the hit.
    RewardPanel* panel = RewardPanel::For(counted);
    if (!panel) return;
    if (auto* diamonds = dynamic_cast<DiamondsPanel*>(panel))
        diamonds->CoinsUpdate({VellCloudHelper::Cloud().DiamondCount(), "Anim update"});
    panel->Hit();
}

void FlyToPanel(ItemType counted, const Award& award, const RewardsTools::TemplatePtr& particleTemplate,
                SceneObject& place, Vec3 aside) {
    // Comes before the checks, so the manager is also told of a reward that gets no flight.
    App::RewardManager()->AwardAnimated(award.type);
    const RewardPanel* panel = RewardPanel::For(counted);
    auto* particle = panel ? RewardsTools::CreateRewardParticle(award, particleTemplate, place) : nullptr;
    if (!particle) return Arrive(counted);
    particle->OnAnimFinish.Add(nullptr, [counted] { Arrive(counted); });
    // A particle destroyed on its way still updates the panel. Only one of the two events comes,
    // so the arrival isn't handled twice.
    particle->OnLost.Add(nullptr, [counted] { Arrive(counted); });
    particle->Animate((place.transform.Position() + aside).XY(), panel->GetIconPosition().XY());
}

}  // namespace

void RewardsTools::CreateRewardParticle(const Rewards& rewards, const TemplatePtr& particleTemplate, SceneObject& place,
                                        Vec3 p2, const Action& onDefaultAnimFinish, const Action& onEndAnimation,
                                        float startDelay, float endDelay) {
    Sequence flights = Sequence::Create();
    flights.SetOwner(place);
    flights.Interval(startDelay);
    for (size_t i = 0; i < rewards.size(); ++i) {
        // The steps run after this function has returned, so they hold copies of the template, the
        // callbacks and the shared pointer to the reward. `place` alone is held by reference and
        // has to exist whenever a step runs.
        flights.Append([=, &place, reward = rewards[i], count = rewards.size()] {
            Vec3 aside = Aside(i, count, place);
            switch (reward->type) {
                case ItemType::Diamonds:
                    return AnimateDiamondsParticle(*reward, particleTemplate, place, aside);
                case ItemType::Lives:
                // Both kinds of lives fly to the one panel that counts Lives.
                case ItemType::LivesUnlimited:
                    return AnimateLivesParticle(*reward, particleTemplate, place, aside);
                case ItemType::EnergyUnlimited:
                    return AnimateUnlimitedEnergyParticle(*reward, particleTemplate, place, aside);
                default:
                    return AnimateDefaultParticle(*reward, particleTemplate, place, p2, onDefaultAnimFinish, aside);
            }
        });
        // The pause also follows the last reward. With a startDelay of 1 and three rewards,
        // flights start at 1, 1.5 and 2 seconds, and the end is reported at 2.5 plus endDelay.
        // That doesn't wait for arrivals, so endDelay has to cover the last flight if the end
        // should come after it.
        flights.Interval(kBetweenRewards);
    }
    flights.Interval(endDelay);
    if (onEndAnimation) flights.Append(onEndAnimation);
}

Vec3 RewardsTools::Aside(size_t index, size_t count, const SceneObject& place) {
    // Centres the row on `place`: three rewards stand at -84, 0 and 84, two at -42 and 42, each
    // times the scale of `place`. The count has to be at least 1, because it is unsigned and 1 is
    // taken from it.
    float beside = (static_cast<float>(index) - static_cast<float>(count - 1) / 2) * kStep;
    return {beside * place.transform.Scale().x, 0, 0};
}

RewardParticle* RewardsTools::CreateRewardParticle(const Award& reward, const TemplatePtr& particleTemplate,
                                                   SceneObject& place) {
    // The result is also null when the copied template has no RewardParticle.
    auto* particle = particleTemplate ? particleTemplate->Copy(&place).Get<RewardParticle>() : nullptr;
    if (particle) particle->Init(reward);
    return particle;
}

void RewardsTools::AnimateDiamondsParticle(const Award& award, const TemplatePtr& particleTemplate, SceneObject& place,
                                           Vec3 aside) {
    FlyToPanel(ItemType::Diamonds, award, particleTemplate, place, aside);
}

void RewardsTools::AnimateLivesParticle(const Award& award, const TemplatePtr& particleTemplate, SceneObject& place,
                                        Vec3 aside) {
    FlyToPanel(ItemType::Lives, award, particleTemplate, place, aside);
}

void RewardsTools::AnimateUnlimitedEnergyParticle(const Award& award, const TemplatePtr& particleTemplate,
                                                  SceneObject& place, Vec3 aside) {
    FlyToPanel(ItemType::EnergyUnlimited, award, particleTemplate, place, aside);
}

void RewardsTools::AnimateDefaultParticle(const Award& award, const TemplatePtr& particleTemplate, SceneObject& place,
                                          Vec3 p2, const Action& onFinish, Vec3 aside) {
    App::RewardManager()->AwardAnimated(award.type);
    RewardParticle* particle = CreateRewardParticle(award, particleTemplate, place);
    if (!particle) {
        if (onFinish) onFinish();
        return;
    }
    // Only an arrival calls it; a particle that is destroyed on its way doesn't.
    if (onFinish) particle->OnAnimFinish.Add(nullptr, onFinish);
    particle->Animate((place.transform.Position() + aside).XY(), p2.XY());
}
