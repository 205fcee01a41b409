#pragma once

// How many columns and rows a piece covers. The numbers are stored in level files.
enum class ComplexElementType {
    Null = 0,  // an ordinary piece: one cell
    ComplexElement_1x1 = 1,
    ComplexElement_1x2 = 2,
    ComplexElement_2x2 = 3,
    ComplexElement_2x3 = 4,
    ComplexElement_3x2 = 5,
};
