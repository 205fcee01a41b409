#pragma once

#include <vector>

#include "board/pieces/MoveWay.h"
#include "board/turn/LocContext.h"
#include "engine/base/OrderedMap.h"

class ETweener;
class GridTimeTable;

// The ways of falling pieces, in step with the timetable: a piece enters a cell when the one before it has left. They
// are put together move by move, and then handed out.
class FallWays : public LocContext {
public:
    // Squeezed by the speed.
    static constexpr Vec3 PASSABLE_SCALE_MULT{0.98f, 1.15f, 1};

    // Only where the piece has no way yet. By itself it starts when the cell's reservation runs out.
    void AddStartMovePoint(ETweener& tweener, Point startPoint, int startTime);
    void AddStartMovePoint(ETweener& tweener, Point startPoint);
    // One move further, through cells where no piece can rest.
    void AddMove(ETweener& tweener, Point from, Point to, const std::vector<Point>& passable = {});

    const MoveWay* Find(ETweener* tweener) const { return ways_.Find(tweener); }
    int MovesCount() const { return movesCount_; }  // ever

    void HandOut();
    void PutInPlace();  // without any motion

private:
    static GridTimeTable& TimeTable();
    void AddChangedTweener(MoveWay& way, Point position, int tick);

    OrderedMap<ETweener*, MoveWay> ways_;
    int movesCount_ = 0;
};
