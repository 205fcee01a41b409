#pragma once

#include "board/grid/Base2DGrid.h"

// The tick up to which each cell is taken while pieces fall, so that none enters before the one that leaves has moved
// on. A new one for every fall; its ticks count from then.
class GridTimeTable : public Base2DGrid<int> {
public:
    static constexpr int TICKS_IN_GAP = 8;
    static constexpr int TICKS_IN_FAST_MOVE = 12;
    static constexpr int MAX_TICKS_IN_MOVE = 20;
    static constexpr int MIN_TICKS_IN_MOVE = 10;
    static constexpr int MAX_TICKS_IN_DIAGONAL_MOVE = 38;
    static constexpr int MIN_TICKS_IN_DIAGONAL_MOVE = 20;
    static constexpr float TICK_DURATION = 0.018f;  // in steps

    explicit GridTimeTable(Point size);

    int GetCurrentTick() const;
    // Reservations only grow.
    void UpdateTimeFromNow(Point p, int delay) { UpdateTime(p, GetCurrentTick() + delay); }
    void UpdateTime(Point p, int time) { (*this)[p] = std::max((*this)[p], time); }

    // The more moves a piece has behind it, the faster it is.
    static constexpr int GetTicksInMove(int moveIndex) {
        return std::max(MIN_TICKS_IN_MOVE, MAX_TICKS_IN_MOVE - 2 * moveIndex);
    }
    static constexpr int GetTicksInDiagonalMove(int moveIndex) {
        return std::max(MIN_TICKS_IN_DIAGONAL_MOVE, MAX_TICKS_IN_DIAGONAL_MOVE - 2 * moveIndex);
    }

private:
    double timeTableStartTime_;  // seconds of play
};
