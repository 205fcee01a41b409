#pragma once

#include <vector>

#include "effects/field/CellWithOuterEdgesBase.h"

class Sprite;
class SwipeListener;

// The tile under a cell of the field, with its part of the field's frame. It takes boosters for its cell where no piece
// takes the tap.
class CellBackCellView : public CellWithOuterEdgesBase {
public:
    Ref<SceneObject> shadow;  // on the scenery; reaches no further than the neighbours

    void SetEdgesAlpha(float alpha);  // of the frame
    float GetEdgesAlpha() const { return edgesAlpha_; }

protected:
    void OnStart() override;
    bool Test(Point testPoint) override;

private:
    bool IsSurrounded();
    void FindSprites(const std::vector<Ref<SceneObject>>& parts);
    void OnClick();

    Ref<SwipeListener> swipeListener_;
    std::vector<Ref<Sprite>> edgeSprites_;
    float edgesAlpha_ = 1;
};
