#pragma once

#include "engine/base/Color.h"
#include "engine/draw/Brush.h"
#include "engine/draw/Picture.h"
#include "engine/draw/Renderer.h"

// A picture at its object's place, around the picture's pivot.
class Sprite : public Renderer {
public:
    PicturePtr picture;
    Color color;
    bool flipX = false;  // around the pivot
    bool flipY = false;
    Blend blend = Blend::Normal;

    float Alpha() const { return color.a; }
    void SetAlpha(float alpha) { color.a = alpha; }
    void SetPicture(PicturePtr next) { picture = std::move(next); }

    // As drawn, in units of the object: the picture's own size unless another one is set, over which the picture is
    // stretched, its borders kept as they are.
    Vec2 Size() const;
    void SetSize(Vec2 size) { size_ = size; }  // zero: the picture's own

    Rect LocalBounds() const;
    Rect Bounds() const override;
    void Draw(Brush& brush) override;

private:
    Vec2 size_;
};
