#pragma once

#include "engine/ui/Layout.h"

// A few boosters in rows, each row in the middle.
class BoosterGrid : public LayoutGroup {
public:
    Vec2 cell{80, 80};
    Vec2 spacing;
    int columns = 2;

    LayoutWish Wish(LayoutAxis axis) const override;
    bool RulesSize(LayoutAxis) const override { return true; }
    void Apply(LayoutAxis axis) override;

private:
    float Length(int cells, LayoutAxis axis) const;
};
