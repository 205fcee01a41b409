#pragma once

#include "board/armour/BaseArmor.h"

// Of the further cells of a piece that covers several: hits go on to the piece's own armour, one from each cell and
// step.
class SubordinateArmor : public BaseArmor {
public:
    Ref<BaseArmor> coordinatorArmor;

    void OnTake() override;

protected:
    bool Dirrect(ElementType origin, std::optional<Point> startPoint) override;
    bool Wave(ElementType origin, std::optional<Point> startPoint) override;
};
