#pragma once

#include "engine/base/Vec.h"

class SceneObject;
class Transform;

// Where a UI object stands in its parent.
struct Placing {
    Vec2 anchorMin, anchorMax, pivot, at, size;
    Vec3 scale;

    static Placing Of(const Transform& transform);
    void Give(Transform& transform) const;

    // Each child of `set` has the name of an object, or its path from `root`, which gets that child's place.
    static void Apply(const SceneObject& set, const SceneObject& root);
};
