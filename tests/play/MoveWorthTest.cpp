/*
 * Weighs rows of cells on small drawn levels, where a match is worth something only if it helps a
 * goal that is still open. The level must be there first, since MoveWorth is given nothing but the
 * cells.
 */
#include "robot/MoveWorth.h"

#include <gtest/gtest.h>

#include "rules/DesignedLevel.h"

namespace {

const std::vector<Point> kLowerRow{{0, 0}, {1, 0}, {2, 0}};
const std::vector<Point> kUpperRow{{0, 3}, {1, 3}, {2, 3}};

float OfMatch(const std::vector<Point>& cells) {
    MoveWorth worth;
    worth.AddMatch(cells);
    return worth.Total();
}

}  // namespace

TEST(MoveWorth, WhatTheGoalsAskForCountsAsLongAsTheyAskForIt) {
    DesignedLevel level(R"(
        goal all SimpleBlocker
        goal 3 heart
        board
        l s l g
        g l s l
        s g l H
        h s h g)");
    EXPECT_EQ(OfMatch(kUpperRow), 0);
    float withHearts = OfMatch(kLowerRow);
    EXPECT_GT(withHearts, 0);
    // Cell 3 0 lies under the crate H. This row has one heart, the other two.
    EXPECT_GT(OfMatch({{1, 0}, {2, 0}, {3, 0}}), withHearts) << "the crate above it is worth more than a heart";
    level.Model().progress->totalDestroyedColors[0] += 3;
    EXPECT_EQ(OfMatch(kLowerRow), 0) << "there are hearts enough";
}

TEST(MoveWorth, FishWantWhatLiesBelowThem) {
    DesignedLevel level(R"(
        goal all DropDown
        board
        l s l g
        g D s l
        s g l h
        h s h g)");
    // The fish is at 1 2, above the lower row and below the upper one.
    EXPECT_EQ(OfMatch(kUpperRow), 0);
    EXPECT_GT(OfMatch(kLowerRow), 0);
}
