#pragma once

#include "board/armour/BaseAnimator.h"

// A new animation every time that the basket is switched on. It rests while the basket collects.
class DropDownColumnBasketAnimator : public BaseAnimator {
public:
    void PauseAnimation();
    void PlayAnimation();

    bool ShowsPiece() const override { return static_cast<bool>(idleAnimation_); }

protected:
    struct Look {
        std::string path;
        int sortingOrder;
        float angle;
    };
    virtual Look GetLook() const;

    void OnEnable() override;

private:
    Animation idleAnimation_;
};

// The same on the board itself.
class DropDownColumnBasketOnFieldAnimator : public DropDownColumnBasketAnimator {
protected:
    Look GetLook() const override;
};
