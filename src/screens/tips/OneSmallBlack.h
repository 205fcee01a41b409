#pragma once

#include "engine/base/Rect.h"
#include "engine/base/Vec.h"
#include "engine/scene/SceneObject.h"

// A piece of the shadow. Rectangles are given by their middle.
class OneSmallBlack : public Component {
public:
    Transform& BlackRectTransform() const { return Place(); }

    void SetRect(const Rect& rect) const;
    void SetWidthHeight(Vec2 size) const { Place().SetSize(size); }
    // Along that edge of the container, over its whole width.
    void SetTopSratch() const { StretchAlong(1); }
    void SetBottomStratch() const { StretchAlong(0); }
    bool IsActive() const { return Object().ActiveSelf(); }
    void SetIsActive(bool active) const { Object().SetActive(active); }

private:
    void StretchAlong(float edge) const;
};
