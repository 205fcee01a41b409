#include "screens/tips/PathsRectHelper.h"

#include <cmath>

namespace {

float SignOf(float value) { return value >= 0 ? 1.f : -1.f; }

// Away from the origin, and towards it.
float OuterX(const Rect& rect) { return SignOf(rect.x) * (std::abs(rect.x) + rect.width / 2); }
float InnerX(const Rect& rect) { return SignOf(rect.x) * (std::abs(rect.x) - rect.width / 2); }
float OuterY(const Rect& rect) { return SignOf(rect.y) * (std::abs(rect.y) + rect.height / 2); }

}  // namespace

float PathsRectHelper::BoardHeight(const Rect& bottomLeft, const Rect& topRight) {
    return bottomLeft.height + std::abs(bottomLeft.y - topRight.y);
}

float PathsRectHelper::TopHeight(const Rect& topRight, Vec2 halfScreen) {
    return halfScreen.y - topRight.y - topRight.height / 2;
}

float PathsRectHelper::BottomHeight(const Rect& bottomLeft, Vec2 halfScreen) {
    return halfScreen.y + bottomLeft.y - bottomLeft.height / 2;
}

Rect PathsRectHelper::Left(const Rect& bottomLeft, const Rect& topRight, Vec2 halfScreen) {
    float width = halfScreen.x + bottomLeft.x - bottomLeft.width / 2;
    float height = BoardHeight(bottomLeft, topRight);
    return {bottomLeft.x - (width + bottomLeft.width) / 2, topRight.y + topRight.height / 2 - height / 2, width,
            height};
}

Rect PathsRectHelper::Right(const Rect& bottomLeft, const Rect& topRight, Vec2 halfScreen) {
    float width = halfScreen.x - topRight.x - topRight.width / 2;
    float height = BoardHeight(bottomLeft, topRight);
    return {topRight.x + (width + topRight.width) / 2, topRight.y + topRight.height / 2 - height / 2, width, height};
}

Rect PathsRectHelper::Board(const Rect& bottomLeft, const Rect& topRight) {
    float width = std::abs(bottomLeft.x - topRight.x) + bottomLeft.width;
    float height = BoardHeight(bottomLeft, topRight);
    return {topRight.x + topRight.width / 2 - width / 2, topRight.y + topRight.height / 2 - height / 2, width, height};
}

std::array<Rect, 4> PathsRectHelper::LeftAround(const Rect& hole, const Rect& bottomLeft, const Rect& topRight,
                                                Vec2 halfScreen) {
    Rect area;
    area.width = halfScreen.x + bottomLeft.x - bottomLeft.width / 2;
    area.height = std::abs(topRight.y - bottomLeft.y) + topRight.height / 2 + bottomLeft.height / 2;
    area.x = SignOf(bottomLeft.x) * (area.width + std::abs(OuterX(bottomLeft)));
    area.y = OuterY(bottomLeft);

    float toHole = std::abs(area.y - hole.y);
    float below = toHole - hole.height / 2;
    float above = area.height - (toHole + hole.height / 2);
    float left = std::abs(area.x - OuterX(hole));
    float right = std::abs(InnerX(hole) - (area.x + std::abs(area.width)));
    return {{{InnerX(area), SignOf(area.y) * (std::abs(area.y) - below / 2), area.width, below},
             {InnerX(area), area.y + area.height - above / 2, area.width, above},
             {SignOf(area.x) * (std::abs(area.x) - left / 2), hole.y, left, hole.height},
             {InnerX(hole) + right / 2, hole.y, right, hole.height}}};
}
