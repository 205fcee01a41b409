#pragma once

#include "board/armour/BaseArmor.h"

// Boxes lose a layer with every hit, also with matches beside them. The last one sets off what is inside, and that
// takes the box away.
class BoxArmor : public BaseArmor {
public:
    Event<> OnExplosionShowed;  // before the hit point is taken
    Event<> OnExplosionHided;

protected:
    bool Dirrect(ElementType origin, std::optional<Point> startPoint) override;
    bool Wave(ElementType origin, std::optional<Point> startPoint) override;

    virtual void ShowExplosionAnimation() = 0;
};

// Every hit knocks one donut out of the box, which counts as a destroyed piece.
class BoxWithDonutsArmor : public BoxArmor {
protected:
    void ShowExplosionAnimation() override;
};

class SurpriseBoxArmor : public BoxArmor {
protected:
    void ShowExplosionAnimation() override;

private:
    void ResetRenderState();
};
