/*
 * Places one piece of the shadow, by a rectangle or along an edge of its container.
 */
#include "screens/tips/OneSmallBlack.h"

#include "engine/scene/ComponentType.h"

COMPONENT(OneSmallBlack, Component);

void OneSmallBlack::SetRect(const Rect& rect) const {
    Place().SetLocalPosition({rect.x, rect.y, 0});
    SetWidthHeight({rect.width, rect.height});
}

void OneSmallBlack::StretchAlong(float edge) const {
    Place().SetAnchors({0, edge}, {1, edge});
    // With the pivot on that edge, a height set later grows inward.
    Place().SetPivot({0.5f, edge});
    Place().SetAnchoredPosition({});
    Place().SetSizeDelta({});
}
