#pragma once

#include "board/turn/LocContextBehaviour.h"
#include "foundation/types/Point.h"

// Marks a cell where a booster can't be used.
class CellErrorView : public LocContextBehaviour {
public:
    void ShowView(Point point);
    void HideView();
};
