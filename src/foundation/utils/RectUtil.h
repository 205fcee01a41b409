#pragma once

#include "engine/base/Rect.h"

// Edges of rectangles whose position is that of their centre.
class RectUtil {
public:
    static float TopPos(const Rect& rect);
    static float BottomPos(const Rect& rect);
    static float RightPos(const Rect& rect);
    static float LeftPos(const Rect& rect);
    // The place of the upper left corner, and the size. The corners are in the order of Transform::WorldCorners.
    static Rect GetWorldRect(const Vec3 (&corners)[4]);
};
