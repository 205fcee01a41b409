/*
 * Works out the strips between the board and the screen's edges by plain arithmetic, without any
 * state. Top and Bottom take the screen's full width, while Left and Right take only the board's
 * height, so the four meet without overlapping. Around then cuts a hole out of a strip.
 */
#include "screens/tips/PathsRectHelper.h"

#include <algorithm>
#include <cmath>

float PathsRectHelper::BoardHeight(const Rect& bottomLeft, const Rect& topRight) {
    // The distance between the middles plus half a cell at both ends, which counts on cells of
    // equal height: middles at -3 and 3 with a height of 1 make 7.
    return bottomLeft.height + std::abs(bottomLeft.y - topRight.y);
}

float PathsRectHelper::TopHeight(const Rect& topRight, Vec2 halfScreen) {
    return halfScreen.y - topRight.y - topRight.height / 2;
}

float PathsRectHelper::BottomHeight(const Rect& bottomLeft, Vec2 halfScreen) {
    return halfScreen.y + bottomLeft.y - bottomLeft.height / 2;
}

Rect PathsRectHelper::Top(const Rect& topRight, Vec2 halfScreen) {
    float height = TopHeight(topRight, halfScreen);
    return {0, halfScreen.y - height / 2, halfScreen.x * 2, height};
}

Rect PathsRectHelper::Bottom(const Rect& bottomLeft, Vec2 halfScreen) {
    float height = BottomHeight(bottomLeft, halfScreen);
    return {0, height / 2 - halfScreen.y, halfScreen.x * 2, height};
}

Rect PathsRectHelper::Left(const Rect& bottomLeft, const Rect& topRight, Vec2 halfScreen) {
    float width = halfScreen.x + bottomLeft.x - bottomLeft.width / 2;
    float height = BoardHeight(bottomLeft, topRight);
    // The middle lies half a strip and half a cell left of the cell's own. With half the screen at
    // 8, a cell at -3 and a width of 1, the strip is 4.5 wide around -5.75, from -8 to -3.5.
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

std::vector<Rect> PathsRectHelper::Around(const Rect& hole, const Rect& strip) {
    auto lower = [](float middle, float size) { return middle - size / 2; };
    float left = lower(strip.x, strip.width);
    float bottom = lower(strip.y, strip.height);
    float right = left + strip.width;
    float top = bottom + strip.height;
    // Clamping keeps only the part of the hole inside the strip; a hole beside it shrinks to
    // nothing and is caught below.
    float holeLeft = std::clamp(lower(hole.x, hole.width), left, right);
    float holeRight = std::clamp(lower(hole.x, hole.width) + hole.width, left, right);
    float holeBottom = std::clamp(lower(hole.y, hole.height), bottom, top);
    float holeTop = std::clamp(lower(hole.y, hole.height) + hole.height, bottom, top);
    if (holeLeft >= holeRight || holeBottom >= holeTop) return {strip};
    std::vector<Rect> pieces;
    auto add = [&pieces](float x, float y, float toX, float toY) {
        // Drops empty pieces, such as the left one when the hole begins at the strip's left edge.
        if (x < toX && y < toY) pieces.emplace_back((x + toX) / 2, (y + toY) / 2, toX - x, toY - y);
    };
    // The first two take the full width, the others only the hole's height, so none overlap. A
    // strip of 10 by 4 with a hole of 2 by 2 in its middle gives two pieces of 10 by 1 and two of
    // 4 by 2.
    add(left, bottom, right, holeBottom);
    add(left, holeTop, right, top);
    add(left, holeBottom, holeLeft, holeTop);
    add(holeRight, holeBottom, right, holeTop);
    return pieces;
}
