#pragma once

#include "engine/base/Rect.h"
#include "engine/scene/SceneObject.h"

// Where things are seen, and whether one lies on the other.
inline Rect PlaceOnScreen(const SceneObject& object) {
    Vec3 corners[4];
    object.transform.WorldCorners(corners);
    return {corners[0].x, corners[0].y, corners[2].x - corners[0].x, corners[2].y - corners[0].y};
}

inline bool Overlap(const Rect& one, const Rect& other) {
    return one.x < other.Right() && other.x < one.Right() && one.y < other.Top() && other.y < one.Top();
}
