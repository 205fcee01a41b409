/*
 * Builds a list of timed points for each falling piece and reserves the cells in the timetable as
 * it goes. A start point comes first, then one move after another; HandOut or PutInPlace finishes
 * the round and empties the collection. The count of added points is kept, which lets the caller
 * see whether a round moved anything.
 */
#include "rules/commands/FallWays.h"

#include <algorithm>

#include "board/grid/GridTimeTable.h"
#include "board/model/LocModel.h"
#include "board/pieces/ETweener.h"
#include "rules/level/Location.h"

GridTimeTable& FallWays::TimeTable() { return *Loc().model->gridTimeTable; }

void FallWays::AddStartMovePoint(ETweener& tweener, Point startPoint, int startTime) {
    if (!ways_.Contains(&tweener)) AddChangedTweener(ways_[&tweener], startPoint, startTime);
}

void FallWays::AddStartMovePoint(ETweener& tweener, Point startPoint) {
    AddStartMovePoint(tweener, startPoint, TimeTable()[startPoint]);
}

void FallWays::AddMove(ETweener& tweener, Point from, Point to, const std::vector<Point>& passable) {
    GridTimeTable& table = TimeTable();
    MoveWay& way = ways_[&tweener];
    // A way with only its start gives 0; start and two cells give 2, the third move. An empty way
    // is held at 0.
    int moveIndex = std::max(0, way.Count() - 1);
    bool diagonal = from.x != to.x && from.y != to.y;
    int duration =
        diagonal ? GridTimeTable::GetTicksInDiagonalMove(moveIndex) : GridTimeTable::GetTicksInMove(moveIndex);
    if (!passable.empty()) duration = GridTimeTable::TICKS_IN_FAST_MOVE * static_cast<int>(passable.size());

    // The piece leaves when both cells allow it. With 5 for from, 8 for to and a duration of 4, it
    // starts at 8, from stays reserved until 8 and to until 12.
    int start = table[to];
    if (table.Exist(from)) {
        start = std::max(start, table[from]);
        table.UpdateTime(from, start);
    }
    table.UpdateTime(to, start + duration);

    // A piece that arrived earlier gets a second point in the same cell, which makes it wait there
    // until start.
    if (!way.Contains({from, start, PASSABLE_SCALE_MULT})) AddChangedTweener(way, from, start);
    for (size_t i = 0; i < passable.size(); ++i)
        AddChangedTweener(way, passable[i], start + GridTimeTable::TICKS_IN_FAST_MOVE * static_cast<int>(i));
    AddChangedTweener(way, to, start + duration);
}

void FallWays::AddChangedTweener(MoveWay& way, Point position, int tick) {
    way.Add({position, tick, PASSABLE_SCALE_MULT});
    ++movesCount_;
}

void FallWays::HandOut() {
    for (auto& [tweener, way] : ways_) tweener->AddWay(std::move(way));
    ways_.Clear();
}

void FallWays::PutInPlace() {
    for (auto& [tweener, way] : ways_) tweener->ApplyPosition();
    ways_.Clear();
}
