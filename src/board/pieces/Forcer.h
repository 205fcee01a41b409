#pragma once

#include "board/pieces/ElementContextBehaviour.h"
#include "foundation/types/Directions.h"

// Where pieces fall from the cell that it lies on.
class Forcer : public ElementContextBehaviour {
public:
    GravityDirection Direction() const { return direction_; }
    void ChangeDirection(GravityDirection direction) { direction_ = direction; }

private:
    GravityDirection direction_ = GravityDirection::Down;
};
