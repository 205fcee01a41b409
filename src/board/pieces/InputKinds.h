#pragma once

#include "board/pieces/EInput.h"

// A double tap sets the bomb off, however it has come onto the board.
class BombInput : public EInput {
public:
    void OnAdd() override;

protected:
    void OnDoubleClickAction() override;
};

// Shakes when it is touched, and can't be moved.
class BlockerLockEInput : public EInput {
public:
    bool AcceptBooster(BoosterType boosterType) override;
    void OnTake() override;

protected:
    void OnWake() override;
    void OnClickAction() override { PlayActivation(); }
    void OnSwipeAction() override { PlayActivation(); }

private:
    void PlayActivation();

    bool animPlayed_ = false;  // it is shaking
};

class BlockerDonutsEInput : public BlockerLockEInput {
public:
    void OnClick() override {}

protected:
    void OnSwipeAction() override {}
};

class DropDownOnFieldEInput : public BlockerLockEInput {
public:
    bool AcceptBooster(BoosterType) override { return false; }
    void OnClick() override {}
};

class DropDownEInput : public EInput {
public:
    bool AcceptBooster(BoosterType boosterType) override;
};

class StaticEInput : public EInput {
public:
    bool AcceptBooster(BoosterType boosterType) override;

protected:
    void OnWake() override;
};

class TriggerEInput : public EInput {
public:
    bool AcceptBooster(BoosterType boosterType) override;

protected:
    void OnWake() override;
};
