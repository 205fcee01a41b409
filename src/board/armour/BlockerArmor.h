#pragma once

#include "board/armour/BaseArmor.h"

// Loses a layer with every hit, also with matches beside it.
class BlockerArmor : public BaseArmor {
public:
    Event<> OnExplosionShowed;  // before the hit point is taken
    Event<> OnExplosionHided;

protected:
    bool Dirrect(ElementType origin, std::optional<Point> startPoint) override;
    bool Wave(ElementType origin, std::optional<Point> startPoint) override;

    virtual void ShowExplosionAnimation();
    virtual bool LoseLastLayer(ElementType origin);  // what the hit then answers
};
