#pragma once

#include "board/pieces/ETweener.h"

// Of a piece that shows its direction by its animations alone.
class FireFliesTweener : public ETweener {
public:
    void RotateToDirection(Directions, float, std::function<void()> = {}) override {}

private:
    Vec3 Upright() const override { return {}; }
};
