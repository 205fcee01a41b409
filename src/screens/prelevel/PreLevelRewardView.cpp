/*
 * Plays the stages of a reward that is opened by a tap. ShowRewardAnimations begins with the
 * waiting animation and the hand, or with the empty place; a tap then stops the hand and disables
 * the button. OpenRewardAnimationFinished plays the last stage, but no method here calls it: it is
 * registered by name and has to be triggered from outside.
 */
#include "screens/prelevel/PreLevelRewardView.h"

#include "effects/bones/UIDragonBonesAnimation.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"

COMPONENT(PreLevelRewardView, BaseView)
    .Needs("rewardButton", &PreLevelRewardView::rewardButton)
    .Needs("beforeRewardAnimation", &PreLevelRewardView::beforeRewardAnimation)
    .Needs("openRewardAnimation", &PreLevelRewardView::openRewardAnimation)
    .Needs("tipHandAnimation", &PreLevelRewardView::tipHandAnimation)
    .Needs("afterRewardAnimation", &PreLevelRewardView::afterRewardAnimation)
    .Needs("noRewardAnimation", &PreLevelRewardView::noRewardAnimation)
    .Method("OnRewardClick", &PreLevelRewardView::OnRewardClick)
    .Method("OpenRewardAnimationFinished", &PreLevelRewardView::OpenRewardAnimationFinished);

namespace {

constexpr Vec2 kHandAfterReward{50, -400};

}  // namespace

void PreLevelRewardView::OnEnable() {
    clicks_ += rewardButton->OnClick.Add(this, [this] { OnRewardClick(); });
}

void PreLevelRewardView::ShowRewardAnimations(bool enabled) {
    rewardButton->SetEnabled(enabled);
    if (!enabled) return noRewardAnimation->ShowAnimation(true);
    beforeRewardAnimation->ShowAnimation(true);
    tipHandAnimation->ShowAnimation(true);
}

void PreLevelRewardView::OnRewardClick() {
    tipHandAnimation->StopAnimation();
    // Disabled at the first tap, so that the reward can't be tapped again.
    rewardButton->SetEnabled(false);
}

void PreLevelRewardView::OpenRewardAnimationFinished() {
    afterRewardAnimation->ShowAnimation(true);
    Transform& hand = tipHandAnimation->Place();
    tipHandAnimation->Object().SetActive(true);
    // The offset counts from where the hand is at this moment: from (10, 100) it goes to (60,
    // -300).
    tipHandAnimation->ShowAnimation(hand.LocalPosition().XY() + kHandAfterReward, true);
}
