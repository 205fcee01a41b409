#pragma once

#include <span>
#include <vector>

#include "foundation/types/ElementType.h"
#include "foundation/types/Point.h"
#include "rules/match/FigureRotation.h"

enum class FigureType { Line3 = 0, Line4 = 1, Line5 = 2, Square = 3, Cross = 4, L5 = 5, T5 = 6 };

// What a figure makes of its match.
struct FigureData {
    FigureType type = FigureType::Line3;
    ElementType spawnElement = ElementType::Null;  // Null: nothing
    ElementType superModeSpawnElement = ElementType::Null;
    FigureRotation rotation = FigureRotation::Rotation0;

    ElementType GetSpawnElement(bool isSuperMode) const { return isSuperMode ? superModeSpawnElement : spawnElement; }
};

// A shape that a match can have.
struct Figure {
    FigureData data;
    std::vector<Point> cells;  // from the lower left corner of its box
};

// All figures in the order in which they are looked for, each turned in all four ways.
class FiguresConfig {
public:
    static const std::vector<Figure>& List();
    static std::span<const Figure> ComplexFigures();  // those that are more than a line of three or a square
    static std::span<const Figure> GetFiguresByType(FigureType type);
};
