#pragma once

#include <vector>

#include "foundation/types/ComplexElementType.h"
#include "foundation/types/Directions.h"
#include "foundation/types/ElementType.h"

// What a designer chooses of a piece besides its kind. Empty, or 0, where there is nothing to choose.
class PickerLimitations {
public:
    static bool IsColored(ElementType type);
    static int MaxCount(ElementType type);  // of hit points
    static std::vector<Directions> DirectionsOf(ElementType type);
    static std::vector<ComplexElementType> SizesOf(ElementType type);
};
