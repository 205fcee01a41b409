#pragma once

#include "board/armour/BaseArmor.h"

// The last hit sets the bomb off; its explosion then takes it away. Forced removals don't explode.
class BombArmor : public BaseArmor {
public:
    void OnRemove() override;

protected:
    bool Dirrect(ElementType origin, std::optional<Point> startPoint) override;
    bool Wave(ElementType, std::optional<Point>) override { return false; }
};
