/*
 * Looks up the upright size of a piece and swaps columns and rows when it faces right or left,
 * unless rotation is to be ignored. ComplexElement_2x3 covers {2, 3} upright and {3, 2} facing
 * right; a type without a case counts as one cell.
 */
#include "board/config/ComplexElementHelper.h"

namespace {

Point UprightSize(ComplexElementType type) {
    switch (type) {
        case ComplexElementType::ComplexElement_1x2:
            return {1, 2};
        case ComplexElementType::ComplexElement_2x2:
            return {2, 2};
        case ComplexElementType::ComplexElement_2x3:
            return {2, 3};
        case ComplexElementType::ComplexElement_3x2:
            return {3, 2};
        default:
            return {1, 1};
    }
}

}  // namespace

Point ComplexElementHelper::SizeOfComplexElement(ComplexElementType complexType, Directions direction,
                                                 bool ignoreRotetion) {
    Point size = UprightSize(complexType);
    bool isOnItsSide = direction == Directions::Right || direction == Directions::Left;
    return isOnItsSide && !ignoreRotetion ? size.Swap() : size;
}
