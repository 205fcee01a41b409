#pragma once

#include "board/pieces/ElementContextBehaviour.h"
#include "foundation/types/Point.h"

class MoveWay;

// Lets a piece fall, and slide to the side where nothing falls straight.
class Graviton : public ElementContextBehaviour {
public:
    // Slides diagonally into that cell; false when it may not or can't. `way` is what the piece has gone in this fall.
    bool DownStairs(Point destination, const MoveWay* way);
    bool ForbiddenDownStairs(Point position, const MoveWay* way) const;
    static bool Empty(Point point);

private:
    bool GotoPoint(Point destination);
    static void Move(Point from, Point to);
};
