#pragma once

#include "board/turn/ICommand.h"
#include "board/turn/LocContext.h"
#include "foundation/types/Point.h"

// The player's move: swaps a piece with its neighbour in that direction.
class SwipeCommand : public LocContext, public ICommand {
public:
    SwipeCommand(Point point, Point direction) : point_(point), direction_(direction) {}
    Routine Execute() override;

private:
    static float MoveTime();  // seconds
    static void Replace(Point p1, Point p2);

    Point point_;
    Point direction_;
};
