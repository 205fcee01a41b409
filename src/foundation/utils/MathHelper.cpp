#include "foundation/utils/MathHelper.h"

#include <algorithm>
#include <cmath>

float MathHelper::NormalizeValueWithNewRange(float value, Vec2 oldRange, Vec2 newRange) {
    return Lerp(newRange.x, newRange.y, Clamp01((value - oldRange.x) / (oldRange.y - oldRange.x)));
}

float MathHelper::GetAngle(Vec2 startPoint, Vec2 targetPoint) {
    Vec2 direction = (targetPoint - startPoint).Normalized();
    float angle = std::acos(std::clamp(direction.x, -1.f, 1.f));
    return direction.y < 0 ? 2 * kPi - angle : angle;
}

// The two touching points lie on the line y = m + k·x, which is put into the equation of the circle. The line is all
// but upright when point and centre are on one height, which floats wouldn't bear.
Vec2 MathHelper::GetTangentStraightPoint(Vec2 point, Vec2 center, float radius, bool clockwise) {
    double px = point.x, cx = center.x, cy = center.y, r = radius;
    double py = std::abs(point.y - center.y) < 0.00001f ? point.y + 0.001 : point.y;
    double tangentSquared = (cx - px) * (cx - px) + (cy - point.y) * (cy - point.y) - r * r;
    double k = (cx - px) / (py - cy);
    double m = (r * r + px * px + py * py - cx * cx - cy * cy - tangentSquared) / 2 / (py - cy);

    double a = k * k + 1;
    double b = 2 * (k * (m - cy) - cx);
    double root = std::sqrt(b * b - 4 * a * (cx * cx + (m - cy) * (m - cy) - r * r));
    auto onLine = [&](double x) { return Vec2{static_cast<float>(x), static_cast<float>(m + k * x)}; };
    Vec2 first = onLine((root - b) / (2 * a));
    Vec2 second = onLine((-b - root) / (2 * a));
    bool isFirstLeft = IsRightTurn(center - point, first - point);
    return isFirstLeft == clockwise ? second : first;
}
