#pragma once

#include "foundation/types/ComplexElementType.h"
#include "foundation/types/Directions.h"
#include "foundation/types/Point.h"

class ComplexElementHelper {
public:
    // Columns and rows that a piece covers; one that faces right or left lies on its side.
    static Point SizeOfComplexElement(ComplexElementType complexType, Directions direction, bool ignoreRotetion);
};
