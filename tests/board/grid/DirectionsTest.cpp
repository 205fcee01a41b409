/*
 * Checks the small tables and helpers for directions, gravity and points around a centre. The axes
 * show in the expected values: x grows to the right and y upwards, so falling down is (0, -1).
 */
#include <gmock/gmock.h>

#include "board/grid/DirectionsConfig.h"
#include "board/grid/GravityController.h"
#include "board/grid/PointUtils.h"
#include "engine/base/Error.h"

namespace {

using testing::ElementsAre;

TEST(DirectionsConfig, TurnsClockwise) {
    EXPECT_EQ(DirectionsConfig::GetNext(Directions::Left), Directions::Up);
    EXPECT_EQ(DirectionsConfig::GetPrevious(Directions::Up), Directions::Left);
    EXPECT_EQ(DirectionsConfig::GetOpposite(Directions::Right), Directions::Left);
    // An index past the four directions still gives a step, here one to the right, whereas -1 and
    // None throw.
    EXPECT_EQ(DirectionsConfig::GetDirection(5), (Point{1, 0}));
    EXPECT_THROW(DirectionsConfig::GetDirection(Directions::None), Error);
    EXPECT_THROW(DirectionsConfig::GetDirection(-1), Error);
}

TEST(DirectionsConfig, KnowsItsSteps) {
    for (Directions direction : {Directions::Up, Directions::Right, Directions::Down, Directions::Left})
        EXPECT_EQ(DirectionsConfig::DirectionFromPoint(DirectionsConfig::GetDirection(direction)), direction);
    // The layer of the step plays no part, and a diagonal is no direction at all.
    EXPECT_EQ(DirectionsConfig::DirectionFromPoint({0, -1, Layer::Fore}), Directions::Down);
    EXPECT_EQ(DirectionsConfig::DirectionFromPoint({1, 1}), Directions::None);
}

TEST(GravityController, TakesWhateverALevelFileHolds) {
    EXPECT_EQ(GravityController::GetGravity(GravityDirection::Left), (Point{-1, 0}));
    // 9 names no direction, and such a value falls back to falling down instead of failing.
    EXPECT_EQ(GravityController::GetGravity(static_cast<GravityDirection>(9)), (Point{0, -1}));
}

TEST(PointUtils, ListsASquareColumnByColumn) {
    EXPECT_THAT(PointUtils::GetPointsInRadius(1, false),
                ElementsAre(Point{-1, -1}, Point{-1, 0}, Point{-1, 1}, Point{0, -1}, Point{0, 1}, Point{1, -1},
                            Point{1, 0}, Point{1, 1}));
    EXPECT_THAT(PointUtils::GetPointsInRadius(0, true), ElementsAre(Point::Zero()));
    // A radius of 2 spans 5 columns and 5 rows, 25 points with the centre.
    EXPECT_EQ(PointUtils::GetPointsInRadius(2, true).size(), 25u);
}

}  // namespace
