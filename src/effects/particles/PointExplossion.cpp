/*
 * Places the burst on a cell, sizes it by the radius and switches its object off when the duration
 * is over.
 */
#include "effects/particles/PointExplossion.h"

#include "engine/scene/ComponentType.h"

COMPONENT(PointExplossion, Component);

void PointExplossion::Tween(Point point, float duration, float radius) {
    Place().SetLocalPosition(point.ToVector());
    Place().SetLocalScale(scale_ * radius);
    Start(Complete(duration));
}

Routine PointExplossion::Complete(float duration) {
    co_yield Seconds{duration};
    Object().SetActive(false);
}
