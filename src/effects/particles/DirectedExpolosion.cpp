/*
 * Slides a burst from one cell to another and then switches its object off. Both ends are moved
 * back by half a cell, against the direction of travel: from column 2 to column 5 of a row, Normal
 * gives -1 in x. With equal cells there is no direction, so the burst completes at once.
 */
#include "effects/particles/DirectedExpolosion.h"

#include <cmath>

#include "engine/scene/ComponentType.h"
#include "engine/tween/Tween.h"

COMPONENT(DirectedExpolosion, Component);

void DirectedExpolosion::Tween(Point from, Point to, float duration) {
    if (from == to) {
        Complete();
        return;
    }
    Vec3 halfCell = Normal(from, to).ToVector() / 2;
    Vec3 way = from.ToVector() - to.ToVector();
    Place().SetLocalAngles({0, 0, -std::atan2(way.y, way.x) * kDegrees});
    Place().SetLocalPosition(from.ToVector() + halfCell);
    ::Tween::MoveLocal(Place(), to.ToVector() + halfCell, duration).SetEase(Ease::OutCubic).OnComplete([this] {
        Complete();
    });
}

// One step along the line, away from where it leads.
Point DirectedExpolosion::Normal(Point a, Point b) {
    Point way = a - b;
    auto sign = [](int n) { return (n > 0) - (n < 0); };
    return way.x != 0 ? Point{sign(way.x), 0} : Point{0, sign(way.y)};
}

void DirectedExpolosion::Complete() {
    Place().SetLocalPosition({});
    Object().SetActive(false);
}
