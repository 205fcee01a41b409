#pragma once

#include <vector>

#include "engine/scene/Component.h"
#include "foundation/types/Point.h"

struct OneElementalTip;

// Keeps the player to the move that a tutorial asks for.
class TipsMovePointsSetter : public Component {
public:
    static void SetupMovePoints(const OneElementalTip& step, const std::vector<Point>& cells);  // without any: nothing
    static void ReleaseGrid();  // every piece answers again
};
