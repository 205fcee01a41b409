#pragma once

#include "board/armour/BaseArmor.h"

// Of what is matched: only hits on its own cell count.
class SimpleArmor : public BaseArmor {
public:
    bool ExplosionForceReceiver() const override { return true; }

protected:
    bool Dirrect(ElementType origin, std::optional<Point> startPoint) override;
    bool Wave(ElementType, std::optional<Point>) override { return false; }
};
