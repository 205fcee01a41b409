#pragma once

#include "engine/base/Rect.h"
#include "engine/base/Vec.h"
#include "engine/scene/SceneObject.h"
#include "foundation/types/Point.h"

class GridPositioner;
class OneSmallBlack;
class TipShadCornerContainer;

// Lays the pieces of a shadow side by side in a container whose middle is that of the screen. All rectangles are given
// by their middle, in the container's space.
class ShadowCreatorBase : public Component {
public:
    // `newParentScale` is the scale of the dialog that the shadow belongs to.
    virtual void InitShadowMaker(SceneObject& container, Vec3 newParentScale);

    OneSmallBlack& CreateBlackElement();
    TipShadCornerContainer& CreateCornerContainer();

    int lastIndex = 0;  // the place of the last piece among the container's children

protected:
    Vec2 ScreenUnitSize() const;
    Rect ToLocal(const Rect& world) const;
    Rect CellRect(Point cell) const;

    Ref<GridPositioner> griPos_;
    Vec2 fullScreen_;
    Vec2 halfScreen_;
    Ref<SceneObject> parentContainer_;
    Vec3 parentScale_{1, 1, 1};

private:
    template <class Piece>
    Piece& Create(const char* path);
};
