#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "engine/base/Vec.h"
#include "engine/scene/SceneObject.h"
#include "foundation/types/Award.h"

class RewardParticle;
class Template;

// Shows rewards that were granted: each flies from an object to the panel that counts it.
class RewardsTools {
public:
    using Rewards = std::vector<std::shared_ptr<Award>>;
    using TemplatePtr = std::shared_ptr<const Template>;
    using Action = std::function<void()>;

    // One after the other, from around `place`, which they belong to. Those that no panel counts fly to `p2`, and an
    // action is called whenever one of them arrives. What can't be shown is left out; the end is reported all the same.
    static void CreateRewardParticle(const Rewards& rewards, const TemplatePtr& particleTemplate, SceneObject& place,
                                     Vec3 p2, const Action& onDefaultAnimFinish, const Action& onEndAnimation,
                                     float startDelay, float endDelay);
    // How far from `place` each of so many sets off: side by side, overlapping a little.
    static Vec3 Aside(size_t index, size_t count, const SceneObject& place);
    // Hidden; none without a template.
    static RewardParticle* CreateRewardParticle(const Award& reward, const TemplatePtr& particleTemplate,
                                                SceneObject& place);

    static void AnimateDiamondsParticle(const Award& award, const TemplatePtr& particleTemplate, SceneObject& place,
                                        Vec3 aside = {});
    static void AnimateLivesParticle(const Award& award, const TemplatePtr& particleTemplate, SceneObject& place,
                                     Vec3 aside = {});
    static void AnimateUnlimitedEnergyParticle(const Award& award, const TemplatePtr& particleTemplate,
                                               SceneObject& place, Vec3 aside = {});
    static void AnimateDefaultParticle(const Award& award, const TemplatePtr& particleTemplate, SceneObject& place,
                                       Vec3 p2, const Action& onFinish, Vec3 aside = {});
};
