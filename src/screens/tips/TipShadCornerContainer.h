#pragma once

#include <vector>

#include "effects/field/CellWithOuterEdgesBase.h"
#include "engine/base/Rect.h"

// Rounds the shadow's corners inside one cell that stays bright.
class TipShadCornerContainer : public CellWithOuterEdgesBase {
public:
    std::vector<Point> otherCells;  // all that stay bright

    void SetRect(const Rect& rect) const;
    void SetWidthHeight(Vec2 size) const { Place().SetSize(size); }
    void Show(Point cell, std::vector<Point> cells);

protected:
    // Wherever the bright area turns outward, also when it touches another part of itself there.
    bool OuterCondition(bool, bool test1, bool test2) override { return !test1 && !test2; }
    bool Test(Point testPoint) override;
};
