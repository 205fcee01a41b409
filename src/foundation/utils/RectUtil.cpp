#include "foundation/utils/RectUtil.h"

#include <cmath>

namespace {

// Towards the middle of the screen for a negative shift, away from it for a positive one, on whichever side it is.
float ShiftedFromOrigin(float position, float shift) {
    float distance = std::abs(position) + shift;
    return position < 0 ? -distance : distance;
}

}  // namespace

float RectUtil::TopPos(const Rect& rect) { return ShiftedFromOrigin(rect.y, -rect.height / 2); }

float RectUtil::BottomPos(const Rect& rect) { return ShiftedFromOrigin(rect.y, rect.height / 2); }

float RectUtil::RightPos(const Rect& rect) { return ShiftedFromOrigin(rect.x, -rect.width / 2); }

float RectUtil::LeftPos(const Rect& rect) { return ShiftedFromOrigin(rect.x, rect.width / 2); }

Rect RectUtil::GetWorldRect(const Vec3 (&corners)[4]) {
    const auto& [bottomLeft, topLeft, topRight, bottomRight] = corners;
    return {topLeft.x, topLeft.y, std::abs(topRight.x - topLeft.x), std::abs(bottomRight.y - topRight.y)};
}
