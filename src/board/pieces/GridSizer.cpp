/*
 * Looks up the sprite's scale by type, with 1 as fallback.
 */
#include "board/pieces/GridSizer.h"

float GridSizer::RendererScale() const {
    const float* scale = scales.Find(complexElementType);
    return scale ? *scale : 1;
}
