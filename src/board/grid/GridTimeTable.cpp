/*
 * Turns play time since the table was made into whole ticks, rounded down; longer steps make ticks
 * last proportionally longer.
 */
#include "board/grid/GridTimeTable.h"

#include "board/config/LocConfig.h"
#include "engine/scene/Clock.h"

GridTimeTable::GridTimeTable(Point size) : Base2DGrid(size), timeTableStartTime_(Clock::Time()) {}

int GridTimeTable::GetCurrentTick() const {
    return static_cast<int>((Clock::Time() - timeTableStartTime_) /
                            static_cast<double>(TICK_DURATION * LocConfig::StepTime()));
}
