/*
 * Checks that a level given as text is built cell for cell, with T and its = signs as one large
 * piece.
 */
#include <gtest/gtest.h>

#include "board/model/LocGoalsList.h"
#include "rules/DesignedLevel.h"

TEST(Designed, LevelsStandAsTheyAreDrawn) {
    DesignedLevel level(R"(
        colours heart leaf star
        moves 5
        goal all Snow
        board
        h l s h
        l T = l
        h = = s

        floor
        . S S .
        . . . .
        S . . .)");
    EXPECT_EQ(level.TypeAt({1, 1}), ElementType::BoxWithDonutsBlocker);
    EXPECT_EQ(level.TypeAt({1, 0}), ElementType::BaseSubordinate);
    EXPECT_EQ(level.TypeAt({0, 0, Layer::Back}), ElementType::Snow);
    // One for each S drawn on the floor.
    EXPECT_EQ(BuiltLevel::Model().goals->Total(), 3);
}
