#pragma once

#include "board/armour/BaseAnimator.h"
#include "engine/scene/Event.h"

// The shooter in its colour, and bubbles on the side to which it will fire. Both show once it is inside the board.
class SpinShooterAnimator : public BaseAnimator {
public:
    void UpdateColor(int color);

    void OnAdd() override;
    void OnRemove() override;
    void OnPositionChange() override;

protected:
    void OnFrame() override;

private:
    void RefreshIdleAnimation();
    void OnEnterOnField();
    void ShowIdleAnimation();
    void ShowBubbles();
    void HideBubbles();
    void SortIdleAnimation();
    bool InsideBoard() const;

    Animation idleAnimation_;
    Animation bubbleAnimation_;
    Subscriptions enters_;
    int colorNum_ = -1;
    int idleAnimationColor_ = -1;  // of the one that is loaded
};
