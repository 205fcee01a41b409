/*
 * Draws a picture by its object's matrix, with the pivot at the object's origin. Draw and
 * LocalBounds must treat size and flipping alike, or the bounds no longer match what is seen.
 */
#include "engine/draw/Sprite.h"

#include <cmath>

#include "engine/scene/ComponentType.h"

Vec2 Sprite::Size() const { return size_ != Vec2{} ? size_ : picture ? picture->size : Vec2{}; }

Rect Sprite::LocalBounds() const {
    if (!picture) return {};
    Vec2 size = Size();
    // Flipping turns the picture around its pivot.
    Vec2 pivot{flipX ? 1 - picture->pivot.x : picture->pivot.x, flipY ? 1 - picture->pivot.y : picture->pivot.y};
    // With width 10 and pivot 0.2 it reaches from -2 to 8, flipped from -8 to 2.
    return {-pivot.x * size.x, -pivot.y * size.y, size.x, size.y};
}

Rect Sprite::Bounds() const {
    Rect local = LocalBounds();
    const Matrix& world = Place().World();
    Vec2 center = world.Point2(local.Center());
    // The upright box around the turned one: 4 x 2 turned by 90 degrees has the axes (0, 1) and
    // (-1, 0), so half is (1, 2).
    Vec2 half{(std::abs(world.xAxis.x) * local.width + std::abs(world.yAxis.x) * local.height) / 2,
              (std::abs(world.xAxis.y) * local.width + std::abs(world.yAxis.y) * local.height) / 2};
    return {center.x - half.x, center.y - half.y, 2 * half.x, 2 * half.y};
}

void Sprite::Draw(Brush& brush) {
    if (!picture) return;
    const Matrix& world = Place().World();
    // Turning an axis round mirrors at the origin, where the pivot lies.
    Vec2 xAxis = flipX ? -world.xAxis.XY() : world.xAxis.XY();
    Vec2 yAxis = flipY ? -world.yAxis.XY() : world.yAxis.XY();
    if (size_ == Vec2{}) return brush.Draw(*picture, world.origin.XY(), xAxis, yAxis, color, blend);
    Vec2 low = -(picture->pivot * size_);
    brush.Draw(*picture, {low.x, low.y, size_.x, size_.y}, Matrix{xAxis, yAxis, {}, world.origin}, color, blend);
}

COMPONENT(Sprite, Renderer)
    .Field("picture", &Sprite::picture)
    .Field("color", &Sprite::color)
    .Field("alpha", &Sprite::SetAlpha)
    .Field("flipX", &Sprite::flipX)
    .Field("flipY", &Sprite::flipY)
    .Field("blend", &Sprite::blend)
    .Field("size", &Sprite::SetSize)
    .Channels<&Sprite::color>();
