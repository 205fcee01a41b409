/*
 * Declares the animator that shows a bomb as an idle loop; ShowsPiece is true only while it holds
 * that animation.
 */
#pragma once

#include "board/armour/BaseAnimator.h"

class BombAnimation;

class BombAnimator : public BaseAnimator {
public:
    void ShowAnimation(bool randomStart);
    void HideAnimation();  // brings it back to its size

    void SetSortingOrder(int order) override;
    bool ShowsPiece() const override { return static_cast<bool>(idleAnimation_); }

    void OnAdd() override;
    void OnRemove() override;

private:
    Ref<BombAnimation> idleAnimation_;
};
