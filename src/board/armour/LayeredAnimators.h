#pragma once

#include <string>

#include "board/armour/BaseAnimator.h"
#include "engine/scene/Event.h"

class BaseArmor;

// An idle animation for each number of hit points left. It makes way for the explosion of a lost layer.
class LayeredAnimator : public BaseAnimator {
public:
    bool ShowsPiece() const override { return static_cast<bool>(idleAnimation_); }

    void OnAdd() override;
    void OnRemove() override;
    void OnTake() override;

protected:
    void OnEnable() override;

    void Follow(BaseArmor& armor, Event<>& explosionShowed, Event<>& explosionHided);
    virtual std::string IdlePath(int hp) const = 0;

private:
    void Refresh();
    void Hide() { GiveBack(idleAnimation_); }

    Animation idleAnimation_;
    Ref<BaseArmor> armor_;
    bool isExplosionAnimShowing_ = false;
};

class SurpriseBoxAnimator : public LayeredAnimator {
protected:
    void OnWake() override;
    std::string IdlePath(int hp) const override;
};

class WakeUpBlockerAnimator : public LayeredAnimator {
protected:
    void OnWake() override;
    std::string IdlePath(int hp) const override;
};
