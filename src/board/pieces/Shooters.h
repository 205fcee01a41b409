#pragma once

#include "board/pieces/Element.h"

// Stands, and turns with every move.
class StaticSpinShooterElement : public Element {
protected:
    void SetUp() override;
};

// Falls and is matched like a simple piece.
class SpinShooterElement : public Element {
protected:
    void SetUp() override;
};
