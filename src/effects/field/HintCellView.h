#pragma once

#include <vector>

#include "effects/field/CellWithOuterEdgesBase.h"

class ElementAnimation;

// Lights up one cell of a hint: the outline around all its cells, made of effects that play in a loop.
class HintCellView : public CellWithOuterEdgesBase {
public:
    void Show(Point pos, std::vector<Point> hintCells);
    void Hide() { StopAll(); }

protected:
    void OnWake() override;
    void OnStart() override;
    void OnDestroy() override { StopAll(); }
    bool Test(Point testPoint) override;
    // Straight on beside the corners, which are round.
    bool HorizontalEdgesCondition(bool test0, bool test1, bool test2) override { return test2 && !test0 && !test1; }
    bool VerticalEdgesCondition(bool test0, bool test1, bool test2) override { return test1 && !test0 && !test2; }

private:
    void StopAll();

    std::vector<Ref<ElementAnimation>> animationsList_;
    std::vector<Point> hintCells_;
};
