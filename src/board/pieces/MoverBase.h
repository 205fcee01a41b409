#pragma once

#include "board/pieces/ElementContextBehaviour.h"

// Pieces that make a move of their own, once in every move of the player.
class MoverBase : public ElementContextBehaviour {
public:
    virtual void Move() {}
};

// A drop-down that floats rises by one cell, unless it has come to another cell anyway.
class DropDownElementMover : public MoverBase {
public:
    bool floated = false;

    void Initialize(bool isFloated) { floated = isFloated; }
    void Move() override;

    void OnAdd() override;
    void OnCycleStart(bool success) override;
    void OnCycleEnd() override;
    void OnPositionChange() override { posOnCycleChanged_ = true; }

private:
    bool posOnCycleChanged_ = false;
};

// Turns to the next direction.
class SpinMover : public MoverBase {
public:
    void Move() override;
};
