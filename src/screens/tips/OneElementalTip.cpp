/*
 * Picks the cells of a step's move; a lone hint cell stands for both ends.
 */
#include "screens/tips/OneElementalTip.h"

std::vector<Point> OneElementalTip::MovingOrHintPoints() const {
    if (hintPoints.empty()) return {};
    if (!movingPoints.empty()) return movingPoints;
    return hintPoints.size() == 1 ? std::vector(2, hintPoints[0]) : std::vector<Point>();
}
