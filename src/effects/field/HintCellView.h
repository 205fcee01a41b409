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

private:
    void StopAll();

    std::vector<Ref<ElementAnimation>> animationsList_;
    std::vector<Point> hintCells_;
};
