/*
 * Checks how the goals of a level are worked out from its tasks and from what lies on its board.
 * Level builds a small configuration: Put and Lay place pieces, Ask appends tasks, and Goals hands
 * the whole to GoalsHelper::GetGoals. A static task takes its number from the board, and some
 * elements have their count corrected or become goals without a task.
 */
#include "screens/goals/GoalsHelper.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "board/config/LevelConfigData.h"

using testing::ElementsAre;

namespace {

using Goal = SimpleLocGoalData;

// Normal cells with simple pieces.
struct Level {
    // One side is fixed at 4, so the number of cells should be a multiple of it; 40 gives 10 by 4.
    explicit Level(int cells) {
        config.SetSize(cells / 4, 4);
        for (const auto& cell : config.grid.cells) Put(*cell, Layer::Match, ElementType::Simple);
    }
    static LayerConfigData& Put(CellConfigData& cell, Layer layer, ElementType type) {
        auto piece = std::make_shared<LayerConfigData>();
        piece->element = type;
        cell.SetLayerData(layer, piece);
        return *piece;
    }
    // On the first cells.
    void Lay(int count, Layer layer, ElementType type) {
        for (int i = 0; i < count; ++i) Put(*config.grid.cells[static_cast<size_t>(i)], layer, type);
    }
    // The reference stays good when more tasks follow, as the list holds pointers and not the
    // tasks themselves.
    RemoveTaskConfigData& Ask(ElementType type, int count) {
        auto task = std::make_shared<RemoveTaskConfigData>();
        task->element = type;
        task->count = count;
        config.goals.tasks.push_back(task);
        return *task;
    }
    GoalsHelper::Goals Goals() { return GoalsHelper::GetGoals(config); }

    LevelConfigData config;
};

}  // namespace

TEST(GoalsHelper, TasksComeInTheirOrderWithWhatTheBoardHolds) {
    Level level(40);
    level.Lay(20, Layer::Back, ElementType::Jelly);
    level.Ask(ElementType::Simple, 12).color = 2;
    // This task with an additional element yields no goal, and the static one below takes 20 from
    // the board in place of its 0.
    level.Ask(ElementType::AreaBomb, 3).additionalElement = ElementType::ColorBomb;
    level.Ask(ElementType::Jelly, 0).isStatic = true;
    EXPECT_THAT(level.Goals(), ElementsAre(Goal{ElementType::Simple, 12, 2}, Goal{ElementType::Jelly, 20}));
}

TEST(GoalsHelper, BubblesOnPiecesCountOnTopOfTheTask) {
    Level level(16);
    for (size_t i = 0; i < 3; ++i)
        level.config.grid.cells[i]->GetLayerData(Layer::Match)->frontDecor = ElementType::Bubble;
    level.Ask(ElementType::Bubble, 5);
    EXPECT_THAT(level.Goals(), ElementsAre(Goal{ElementType::Bubble, 8}));
}

TEST(GoalsHelper, OfTraysTheirDonutsCount) {
    Level level(16);
    level.Lay(2, Layer::Match, ElementType::BoxWithDonutsBlocker);
    level.config.grid.cells[0]->GetLayerData(Layer::Match)->hp = 5;
    // The first tray holds 5 and the other 8, so the tasks come to 5, 5 + 8 and 5 + 8 + 8; a third
    // tray, which isn't on the board, counts as 8. The static task takes the two present, 13.
    for (int trays : {1, 2, 3}) level.Ask(ElementType::BoxWithDonutsBlocker, trays);
    level.Ask(ElementType::BoxWithDonutsBlocker, 0).isStatic = true;
    std::vector<int> counts;
    for (const Goal& goal : level.Goals()) counts.push_back(goal.count);
    EXPECT_THAT(counts, ElementsAre(5, 13, 21, 13));
}

TEST(GoalsHelper, WhatFallsInCountsOnlyWhileItDoes) {
    for (bool falls : {false, true}) {
        Level level(16);
        level.Lay(2, Layer::Match, ElementType::DropDown);
        // The task's own 1 plays no part: 2 lie on the board, and 4 more are added while the spawn
        // entry is active.
        level.Ask(ElementType::DropDown, 1).isSpawnable = true;
        level.config.spawnTypes.typeConfigs = {{{.type = ElementType::DropDown, .total = 4, .isActive = falls}}};
        EXPECT_THAT(level.Goals(), ElementsAre(Goal{ElementType::DropDown, falls ? 6 : 2}));
    }
}

TEST(GoalsHelper, SomePiecesAreGoalsByBeingThere) {
    Level level(40);
    level.Lay(10, Layer::Back, ElementType::BackgroundInfection);
    level.Lay(1, Layer::SecondBack, ElementType::BackCollectable);
    level.Lay(2, Layer::Match, ElementType::Lighter);
    // 28 is what remains of 40 cells after taking off 10 for the infected ones and 2 for the
    // lighters.
    EXPECT_THAT(level.Goals(), ElementsAre(Goal{ElementType::Lighter, 2}, Goal{ElementType::BackCollectable, 1},
                                           Goal{ElementType::BackgroundInfection, 28}))
        << "an infection can't take the cells of lighters";
    level.Lay(40, Layer::Back, ElementType::BackgroundInfection);
    EXPECT_EQ(level.Goals().size(), 2) << "nothing is left to infect";
}
