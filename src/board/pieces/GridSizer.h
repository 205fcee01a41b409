#pragma once

#include "board/pieces/ElementContextBehaviour.h"
#include "engine/base/OrderedMap.h"
#include "foundation/types/ComplexElementType.h"
#include "foundation/types/Point.h"

// The size of a piece that covers several cells: from its own cell, the upper left one, to the right and down.
class GridSizer : public ElementContextBehaviour {
public:
    OrderedMap<ComplexElementType, float> scales;  // of the sprite
    ComplexElementType complexElementType = ComplexElementType::Null;
    Point size{1, 1};
    float baseScale = 1;

    float RendererScale() const;
    float PrimitiveRelativeScale() const { return RendererScale() / baseScale; }  // of what flies to the goals
};
