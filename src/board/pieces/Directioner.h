/*
 * Holds the direction of a piece, up until set otherwise.
 */
#pragma once

#include "board/pieces/ElementContextBehaviour.h"
#include "foundation/types/Directions.h"

class Directioner : public ElementContextBehaviour {
public:
    Directions direction = Directions::Up;
};
