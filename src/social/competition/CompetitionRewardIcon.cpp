/*
 * Shows one item of a prize with its count, popping in after a delay that is handed on from icon
 * to icon.
 */
#include "social/competition/CompetitionRewardIcon.h"

#include "engine/animation/ClipPlayer.h"
#include "engine/scene/ComponentType.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Label.h"
#include "foundation/animation/AnimationUtils.h"
#include "foundation/localisation/Language.h"

COMPONENT(CompetitionRewardIcon, Component)
    .Needs("item", &CompetitionRewardIcon::item)
    .Needs("animation", &CompetitionRewardIcon::animation)
    .Needs("countText", &CompetitionRewardIcon::countText);

// Starting at 0.4 with counts of 2, 0 and 1, the first icon waits 0.4, the second hides and passes
// 0.6 on unchanged, and the third waits 0.6.
float CompetitionRewardIcon::ShowGift(int count, float oldDelay) {
    Object().SetActive(count > 0);
    if (count <= 0) return oldDelay;
    countText->text = Language::Fill("x{0}", {count});
    // Keeps the icon out of sight while Appear waits out its delay.
    Place().SetLocalScale(0);
    Start(Appear(oldDelay));
    return oldDelay + SHOW_ICON_DELAY;
}

Routine CompetitionRewardIcon::Appear(float delay) const {
    co_yield RealSeconds{delay};
    co_yield AnimationUtils::PlayByFrames(animation, GIFT_APPEAR_ANIM_NAME);
}
