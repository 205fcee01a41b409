#pragma once

#include "board/turn/LocContextBehaviour.h"
#include "foundation/types/Point.h"

// The outline of a cell, made of edges and corners that show where its neighbours are of another kind.
class CellWithOuterEdgesBase : public LocContextBehaviour {
public:
    Point point;

    void Refresh() {}
};
