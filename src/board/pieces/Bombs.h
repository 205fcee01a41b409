/*
 * Declares the bombs. A concrete bomb overrides SetUp alone and reaches the shared steps through
 * Bomb::SetUpBomb, the two line bombs by way of DirectedBomb::SetUpLine.
 */
#pragma once

#include "board/pieces/Element.h"

class ExplosionCommand;
enum class FigureRotation;

class Bomb : public Element {
protected:
    // Input and Explosion are the classes of the parts to create. The body is in Bombs.cpp, so
    // only bombs set up there can use it.
    template <class Input, class Explosion>
    void SetUpBomb(ElementType bombType, std::shared_ptr<ExplosionCommand> command);
};

// Bombs that clear a line.
class DirectedBomb : public Bomb {
public:
    Point direction;  // (1, 0) along the row, (0, 1) along the column

    static constexpr bool IsDirectedType(ElementType t) {
        return t == ElementType::RowBomb || t == ElementType::ColumnBomb;
    }
    // Whatever isn't ColumnBomb gives ColumnBomb, even a type that isn't directed, so ask
    // IsDirectedType first.
    static constexpr ElementType GetOtherType(ElementType t) {
        return t == ElementType::ColumnBomb ? ElementType::RowBomb : ElementType::ColumnBomb;
    }
    // The bomb along a figure that was found turned like this.
    static ElementType GetTypeFromRotation(FigureRotation rotation);

protected:
    void SetUpLine(ElementType lineType, Point lineDirection);
};

class RowBomb : public DirectedBomb {
protected:
    void SetUp() override;
};

class ColumnBomb : public DirectedBomb {
protected:
    void SetUp() override;
};

class AreaBomb : public Bomb {
protected:
    void SetUp() override;
};

class ColorBomb : public Bomb {
protected:
    void SetUp() override;
};

class FlyBomb : public Bomb {
protected:
    void SetUp() override;
};
