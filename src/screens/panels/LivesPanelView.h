#pragma once

#include "app/rewards/RewardPanel.h"
#include "screens/panels/PanelOfView.h"

class AnimationCallback;
class Button;
class ClipPlayer;
class Image;
class Label;
class LivesData;

// The player's lives, and when the next one comes. It shows the loss of a life wherever that happens.
class LivesPanelView : public PanelOfView, public RewardPanel {
public:
    LivesPanelView();

    Ref<Image> icon;
    Ref<Label> livesText;
    Ref<Label> textTimer;
    Ref<Button> addButton;  // on the map, to get more
    Ref<Image> imageUnlimited;
    Ref<AnimationCallback> animationLive;  // a life breaks
    Ref<ClipPlayer> animator;

    void AnimateUseLives(int fromValue);  // a life of so many is lost

    ItemType Counts() const override { return ItemType::Lives; }
    Vec3 GetIconPosition() const override;
    void Hit() override;

protected:
    void OnViewCreated() override;
    void OnViewChanged(const std::string& view) override;
    void OnEnable() override;
    void OnShowBegin() override;
    void OnShowEnd() override;

private:
    static LivesData& Lives();
    Routine UpdateTimer();
    void Update() const;
    void UpdateLivesCount() const;
    void UpdateLivesTimer() const;
    void BreakLife();
    void ReleaseLivesCount();

    int animateMinusLiveFromValue_ = 0;  // shown until the life has broken
    RoutineHandle timer_;
};
