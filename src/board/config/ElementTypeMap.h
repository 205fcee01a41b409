/*
 * Sorts element types into groups with tests that also work at compile time: five bombs, two
 * drop-down types and one static type. The groups don't overlap, and other types give false in
 * each.
 */
#pragma once

#include "foundation/types/ElementType.h"

class ElementTypeMap {
public:
    static constexpr bool IsBomb(ElementType t) {
        return t == ElementType::AreaBomb || t == ElementType::ColorBomb || t == ElementType::RowBomb ||
               t == ElementType::FlyBomb || t == ElementType::ColumnBomb;
    }
    static constexpr bool IsDropDown(ElementType t) {
        return t == ElementType::DropDown || t == ElementType::DropDownAlternative;
    }
    static constexpr bool IsStaticElement(ElementType t) { return t == ElementType::Lighter; }
};
