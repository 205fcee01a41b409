#pragma once

#include "board/armour/BaseArmor.h"

// Nothing hurts a drop-down. It leaves when its basket takes it, for a score by the cycles that it was on the board.
class DropDownArmor : public BaseArmor {
public:
    int lifeSteps = 0;

    void OnCycleEnd() override;
    void OnAdd() override;

protected:
    bool Dirrect(ElementType, std::optional<Point>) override { return false; }
    bool Wave(ElementType, std::optional<Point>) override { return false; }
    bool ForceKill(ElementType origin) override;
};
