#pragma once

#include <memory>
#include <span>

#include "engine/base/Color.h"
#include "engine/base/Matrix.h"
#include "engine/draw/Picture.h"

enum class Blend { Normal, Add, Multiply };

struct Vertex {
    Vec2 position;  // in the world
    ByteColor color;
    Vec2 uv;  // fractions of the texture, from its upper left corner
};

// Collects what is drawn in one frame, back to front, and hands it on in as few pieces as textures, blending and
// clipping allow. Exists only while a frame is drawn.
class Brush {
public:
    // The picture with its pivot at that place, along these axes.
    void Draw(const Picture& picture, Vec2 at, Vec2 xAxis, Vec2 yAxis, const Color& color, Blend blend = Blend::Normal);
    void Draw(const Picture& picture, const Matrix& world, const Color& color, Blend blend = Blend::Normal) {
        Draw(picture, world.origin.XY(), world.xAxis.XY(), world.yAxis.XY(), color, blend);
    }
    // The picture stretched over a rectangle of `world`, borders kept as they are when it has some.
    void Draw(const Picture& picture, const Rect& area, const Matrix& world, const Color& color,
              Blend blend = Blend::Normal);
    // Each four corners are a quad: two triangles that share the way from its first to its third. Without a texture:
    // plain colours.
    void Quads(const std::shared_ptr<const Texture>& texture, std::span<const Vertex> corners,
               Blend blend = Blend::Normal);

    // Only what lies in the area is seen until the matching PopClip; areas inside each other narrow it further. The
    // area lies flat in the world, along its axes.
    void PushClip(const Rect& world);
    void PopClip();

private:
    struct Batches;
    static Batches& SharedBatches();
    Brush(const Rect& view, Vec2 pixels);  // what is seen of the world, and on how many pixels
    bool Repeats() const;                  // exactly what was handed on the last time
    // Hands everything on. Complete: waits for pictures that are still being read, in place of leaving them out. False
    // when one was left out.
    bool Finish(bool complete);

    Batches& batches_;
    friend class Drawing;
};
