/*
 * Keeps the scale found on waking, so that repeated bursts do not multiply their radii.
 */
#pragma once

#include "engine/scene/SceneObject.h"
#include "foundation/types/Point.h"

// A burst over cells.
class PointExplossion : public Component {
public:
    void Tween(Point point, float duration, float radius);

protected:
    void OnWake() override { scale_ = Place().LocalScale(); }

private:
    Routine Complete(float duration);

    Vec3 scale_;
};
