#pragma once

#include <vector>

#include "engine/base/Rect.h"
#include "engine/base/Vec.h"

// Where the strips of a shadow lie around the board, from the rectangles of its lower left and upper right cells. All
// rectangles are given by their middle; the screen's middle is the origin, and half the screen's size is known.
class PathsRectHelper {
public:
    static float BoardHeight(const Rect& bottomLeft, const Rect& topRight);
    static float TopHeight(const Rect& topRight, Vec2 halfScreen);
    static float BottomHeight(const Rect& bottomLeft, Vec2 halfScreen);
    static Rect Top(const Rect& topRight, Vec2 halfScreen);
    static Rect Bottom(const Rect& bottomLeft, Vec2 halfScreen);
    static Rect Left(const Rect& bottomLeft, const Rect& topRight, Vec2 halfScreen);
    static Rect Right(const Rect& bottomLeft, const Rect& topRight, Vec2 halfScreen);
    static Rect Board(const Rect& bottomLeft, const Rect& topRight);
    // The strip without a hole, which may lie across its edge: what is below, above, left and right of it, if anything.
    static std::vector<Rect> Around(const Rect& hole, const Rect& strip);
};
