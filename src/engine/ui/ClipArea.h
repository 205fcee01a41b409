#pragma once

#include "engine/draw/Renderer.h"

// Of what lies below it in the same canvas, only what is inside its rectangle is seen and can be touched.
class ClipArea : public Renderer {
public:
    bool OfCanvas() const override { return true; }
    Rect Bounds() const override;
    void Draw(Brush& brush) override;
    void DrawAfterChildren(Brush& brush) override;
    bool HasAfterChildren() const override { return true; }

    // Whether no clipping area around the object hides this point of it.
    static bool Shows(const SceneObject& object, Vec2 world);
};
