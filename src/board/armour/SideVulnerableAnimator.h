#pragma once

#include <functional>

#include "board/armour/BaseAnimator.h"

// The fireflies and, behind them, their bottle, which is turned to where the piece faces.
class SideVulnerableAnimator : public BaseAnimator {
public:
    // Before the hit point is taken. For the last one, `onComplete` is called when everything has been shown.
    void HitAnimation(std::function<void()> onComplete);

    bool ShowsPiece() const override { return static_cast<bool>(idleAnimation_); }

    void OnAdd() override;
    void OnRemove() override;  // also before every hit, to make room for what shows it

private:
    void Init(int number);
    void ShowBottle();
    void HitBottle();
    void OnHitShown(const std::function<void()>& onComplete);

    // Onto the piece, behind the fireflies.
    void SetBottle(ConfiguredDragonBonesAnimation* bottle);
    void Lean(const Animation& fireflies) const;  // a little to where the piece faces
    int HpLeft() const;

    Animation idleAnimation_;
    Animation bgAnimation_;
};
