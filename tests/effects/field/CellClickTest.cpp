/*
 * Taps the background tile of an empty cell under different boosters and counts the uses that are
 * announced.
 */
#include <gtest/gtest.h>

#include "app/SwipeListener.h"
#include "effects/field/BackCellsGrid.h"
#include "rules/BuiltLevel.h"
#include "rules/boosters/BoostersController.h"

// Where a piece stands it takes the tap itself, or its cell asks it to.
TEST(CellClick, TheCrossBombTakesAnyCellWhileABoosterIsChosen) {
    BuiltLevel level({"0.1"});
    level.Build();
    level.Frames(2);
    std::vector<std::string> used;
    Subscriptions listening;
    listening +=
        BoostersController::OnUseBooster.Add([&](Point point, BoosterType) { used.push_back(point.ToString()); });
    // Everything below depends on this index being the gap in the middle, hence the check of its
    // point.
    const auto& empty = level.Level().view->backCellsGrid->Cells()[1];
    ASSERT_EQ(empty->point, (Point{1, 0}));
    // Returns the total so far, not the result of this tap: a second 1 means that the tap did
    // nothing.
    auto tap = [&](BoosterType booster) {
        level.Model().selectedBooster = booster;
        empty->Get<SwipeListener>()->ClickEvent();
        return used.size();
    };
    EXPECT_EQ(tap(BoosterType::CrossBombBooster), 0u) << "none is being used";
    level.Level().StartUseBooster();
    EXPECT_EQ(tap(BoosterType::HummerBooster), 0u) << "there is nothing to hit";
    EXPECT_EQ(tap(BoosterType::CrossBombBooster), 1u);
    EXPECT_EQ(tap(BoosterType::CrossBombBooster), 1u) << "the first one is still at work";
}
