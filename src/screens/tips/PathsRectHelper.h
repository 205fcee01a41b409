#pragma once

#include <array>

#include "engine/base/Rect.h"
#include "engine/base/Vec.h"

// Where the strips of a shadow lie around the board, from the rectangles of its lower left and upper right cells. All
// rectangles are given by their middle; the screen's middle is the origin, and half the screen's size is known.
class PathsRectHelper {
public:
    static float BoardHeight(const Rect& bottomLeft, const Rect& topRight);
    static float TopHeight(const Rect& topRight, Vec2 halfScreen);
    static float BottomHeight(const Rect& bottomLeft, Vec2 halfScreen);
    static Rect Left(const Rect& bottomLeft, const Rect& topRight, Vec2 halfScreen);
    static Rect Right(const Rect& bottomLeft, const Rect& topRight, Vec2 halfScreen);
    static Rect Board(const Rect& bottomLeft, const Rect& topRight);
    // The left strip without a hole in it: below, above, left and right of the hole.
    static std::array<Rect, 4> LeftAround(const Rect& hole, const Rect& bottomLeft, const Rect& topRight,
                                          Vec2 halfScreen);
};
