#pragma once

#include "board/armour/BaseArmor.h"

// Counts down with every piece collected. Of all else only fly bombs and the hammer reach it.
class CollectorArmor : public BaseArmor {
protected:
    bool Dirrect(ElementType origin, std::optional<Point> startPoint) override;
    bool Wave(ElementType, std::optional<Point>) override { return false; }
};
