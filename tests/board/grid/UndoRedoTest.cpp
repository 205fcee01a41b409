/*
 * Checks that the history brings back the board as it was at the end of earlier cycles, and that
 * doing so has no side effects on play. OnCycleEnd records a state, and Undo and Redo step between
 * the recorded ones. The tests change pieces directly between those calls, then compare the row,
 * the cycle counter, the goals and the score.
 */
#include "board/grid/UndoRedo.h"

#include <gmock/gmock.h>

#include "board/armour/BaseArmor.h"
#include "board/config/HeardLog.h"
#include "board/model/Goals.h"
#include "board/model/LocGoalsList.h"
#include "board/model/Score.h"
#include "board/pieces/Colorizer.h"
#include "data/AppConfig.h"
#include "engine/input/Input.h"
#include "rules/BuiltLevel.h"
#include "rules/level/Flow.h"

namespace {

std::string Written(Point point) {
    const Element* piece = BuiltLevel::At(point);
    if (!piece) return "-";
    // A piece with a colour is written as its number, and one without as its hit points over the
    // initial ones.
    return piece->colorizer ? std::to_string(piece->colorizer->Color())
                            : fmt::format("{}/{}", piece->armor->Hp(), piece->armor->initialHp);
}

std::string Row() { return Written({0, 0}) + " " + Written({1, 0}) + " " + Written({2, 0}); }

}  // namespace

TEST(UndoRedo, WalksThroughWhatTheMovesHaveLeft) {
    BuiltLevel level({"012"});
    level.Put(ElementType::GainerBlocker, {2, 0}).hp = 5;
    level.Build();
    Element* hole = level.At({2, 0});
    UndoRedo& history = *level.Level().flow->undoRedo;
    const ActiveData<int>& cycles = level.Model().progress->cycles;
    history.Undo();
    EXPECT_EQ(Row(), "0 1 5/5") << "nothing to go back to";

    level.Model().progress->cycles.SetValue(3);
    hole->armor->SetHp(3);
    // Three states are recorded: "0 1 3/5", "4 1 3/5" and "4 - 3/5". The freshly built row with
    // 5/5 isn't among them, so undoing can't go back further than the first.
    history.OnCycleEnd();
    level.At({0, 0})->colorizer->SetColor(4);
    history.OnCycleEnd();
    level.At({1, 0})->armor->Hit(ElementType::Null, HitType::ForceKill);
    history.OnCycleEnd();
    ASSERT_EQ(Row(), "4 - 3/5");

    Input::PushKey(Key::Z, true);
    level.Frames(1);
    EXPECT_EQ(Row(), "4 - 3/5") << "players can't";
    Input::PushKey(Key::Z, false);
    level.Frames(1);
    AppConfig::CHEATS_ENABLED = true;
    Input::PushKey(Key::Z, true);
    level.Frames(1);
    // The flag is shared by the whole program and must not stay on for later tests.
    AppConfig::CHEATS_ENABLED = false;
    EXPECT_EQ(Row(), "4 1 3/5");
    history.Undo();
    history.Undo();
    EXPECT_EQ(Row(), "0 1 3/5");
    // The counter goes from 3 to 2 with the key and to 1 with the next undo; the last call finds
    // no earlier state and leaves it alone.
    EXPECT_EQ(cycles.Value(), 1);
    history.Redo();
    EXPECT_EQ(Row(), "4 1 3/5");
    EXPECT_EQ(cycles.Value(), 2);
}

TEST(UndoRedo, WhatItClearsAwayCountsForNothing) {
    BuiltLevel level({"012345", "000000"});
    for (int x = 3; ElementType bomb : {ElementType::AreaBomb, ElementType::RowBomb, ElementType::ColorBomb})
        level.Put(bomb, {x++, 0});
    level.Put(ElementType::Lighter, {1, 0});
    level.Put(ElementType::DropDown, {2, 0});
    // A goal of a single piece of colour 0 would show even one cleared piece being counted.
    level.Task(ElementType::Simple, 1).color = 0;
    level.Build();
    UndoRedo& history = *level.Level().flow->undoRedo;
    history.OnCycleEnd();
    // Two equal states are needed: with one there is nothing to go back to, and Undo would leave
    // the board untouched.
    history.OnCycleEnd();
    int score = level.Model().score->data.Value();
    // Listening starts right before the undo, so a piece put into a cell that hasn't been emptied
    // would show up as the grid's error line.
    HeardLog log;
    history.Undo();
    EXPECT_THAT(log.lines, testing::IsEmpty());
    for (const auto& goal : level.Model().goals->goals) EXPECT_EQ(goal->Current(), 0);
    EXPECT_EQ(level.Model().score->data.Value(), score);
}
