#pragma once

#include <string>

#include "board/armour/BaseAnimator.h"

class BlockerArmor;

// An idle animation for each number of hit points left. It makes way for the explosion of a lost layer.
class LayeredAnimator : public BaseAnimator {
public:
    bool ShowsPiece() const override { return static_cast<bool>(idleAnimation_); }

    void OnAdd() override;
    void OnRemove() override;
    void OnTake() override;

protected:
    void OnWake() override;
    void OnEnable() override;

    virtual std::string IdlePath(int hp) const = 0;

private:
    void Refresh();
    void Hide() { GiveBack(idleAnimation_); }

    Animation idleAnimation_;
    Ref<BlockerArmor> armor_;
    bool isExplosionAnimShowing_ = false;
};

class SurpriseBoxAnimator : public LayeredAnimator {
protected:
    std::string IdlePath(int hp) const override;
};

class WakeUpBlockerAnimator : public LayeredAnimator {
protected:
    std::string IdlePath(int hp) const override;
};
