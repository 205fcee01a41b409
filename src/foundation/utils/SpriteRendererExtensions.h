#pragma once

#include "engine/base/Vec.h"

class SpriteRendererExtensions {
public:
    static constexpr Vec2 Half() { return {0.5f, 0.5f}; }
    // From the centre of a sprite to the point given in fractions of its size as it is drawn.
    static constexpr Vec3 LocalDeltaPosition(Vec2 drawnSize, Vec2 scale, Vec2 anchor) {
        return drawnSize * scale * (anchor - Half());
    }
};
