#pragma once

#include "engine/scene/Event.h"
#include "engine/scene/SceneObject.h"
#include "views/BaseView.h"

class UIDragonBonesAnimation;
class CharacterDragonBonesAnimation;

// A reward that waits for a tap, or its empty place. It plays only; templates bind what grants it. No template has it
// yet.
class PreLevelRewardView : public BaseView {
public:
    Ref<Button> rewardButton;
    Ref<UIDragonBonesAnimation> beforeRewardAnimation;
    Ref<UIDragonBonesAnimation> openRewardAnimation;
    Ref<UIDragonBonesAnimation> tipHandAnimation;
    Ref<UIDragonBonesAnimation> afterRewardAnimation;
    Ref<CharacterDragonBonesAnimation> noRewardAnimation;

    bool rewardGranted = false;

    void ShowRewardAnimations(bool enabled);
    void OnRewardClick();
    void OpenRewardAnimationFinished();

protected:
    void OnEnable() override;
    void OnDisable() override { clicks_.End(); }

private:
    Subscriptions clicks_;
};
