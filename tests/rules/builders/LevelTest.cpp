/*
 * Builds small drawn levels and checks what the builder leaves behind: the state and the queue,
 * the painter's colours, the goals, the counters for moves or time, and the sizes of the piece
 * pools. Settings and pieces come first, because Build turns them into the model; only then are
 * the model and the scene looked at. Build() leaves a level that plays with an idle queue,
 * Build(false) one whose queue is still at work.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <algorithm>
#include <limits>

#include "board/model/Completion.h"
#include "board/model/Goals.h"
#include "board/model/LocGoalsList.h"
#include "board/model/Painter.h"
#include "foundation/pools/PoolsCache.h"
#include "rules/BuiltLevel.h"

using testing::ElementsAre;

TEST(LevelBuilder, PlaysWhenItHasEnded) {
    BuiltLevel level({"012", "120"});
    level.Build();
    // The pool container stands for the whole old level. The Ref turns false once the object
    // behind it is gone, which the second build has to bring about within one frame.
    Ref<SceneObject> old = level.Level().view->elementsPool->Container();
    EXPECT_EQ(level.Level().State(), LocState::Play);
    EXPECT_FALSE(level.Level().queue->IsQueueBusy());
    level.Build(false);
    EXPECT_TRUE(level.Level().queue->IsQueueBusy());
    level.Frames(1);
    EXPECT_FALSE(old) << "one level at a time";
}

TEST(LevelBuilder, ColoursMoveOnTogetherOrStay) {
    struct Case {
        std::vector<bool> enabled;
        std::vector<int> colors;
    };
    // A flag enables the colour of its own index, so true at 0, 1, 2 and 4 gives just these four.
    // With all eight flags false the painter gets the first six colours.
    for (const Case& one : {Case{{true, true, true, false, true, false, false, false}, {0, 1, 2, 4}},
                            Case{std::vector<bool>(8), {0, 1, 2, 3, 4, 5}}}) {
        BuiltLevel level({"01"});
        level.config->colors.enabledColors = one.enabled;
        level.Build();
        EXPECT_EQ(level.Model().painter->Colors(), one.colors);
    }
    BuiltLevel level({"01"});
    level.config->colors.enabledColors = {true, true, true, false, true, false, false, false};
    level.config->colors.randomize = true;
    level.Build();
    std::vector<int> colors = level.Model().painter->Colors();
    int first = colors.front();
    // Random colours are the enabled ones, all moved on by the same number round a circle of
    // eight. Taking the first one off must give the plain list again: 5, 6, 7, 1 becomes 0, 1, 2
    // and (1 - 5 + 8) % 8 = 4. The 8 is added because % would keep a negative sign.
    for (int& color : colors) color = (color - first + 8) % 8;
    EXPECT_THAT(colors, ElementsAre(0, 1, 2, 4));
}

TEST(LevelBuilder, GoalsCountWhatIsThereAndWhatWillCome) {
    struct Case {
        const char* name;
        std::function<void(BuiltLevel&)> prepare;
        std::vector<std::pair<ElementType, int>> goals;
    };
    using enum ElementType;
    // Goals are compared as a list, so their order counts too: the light comes before the
    // infection, although it is put on the board later.
    const std::vector<Case> cases = {
        {"as many as it says", [](BuiltLevel& level) { level.Task(Simple, 12); }, {{Simple, 12}}},
        {"each box holds eight",
         [](BuiltLevel& level) {
             level.Put(BoxWithDonutsBlocker, {0, 0});
             level.Put(BoxWithDonutsBlocker, {2, 0});
             // For a static task the board decides, not the 1 given here: two boxes of eight make
             // 16.
             level.Task(BoxWithDonutsBlocker, 1).isStatic = true;
         },
         {{BoxWithDonutsBlocker, 16}}},
        {"those that come in, too",
         [](BuiltLevel& level) {
             level.Put(MovableBlocker, {0, 0});
             TypeConfigData spawn;
             spawn.type = MovableBlocker;
             // One blocker lies on the board and five are still to come, so the goal is 6.
             spawn.total = 5;
             spawn.isActive = true;
             level.config->spawnTypes.typeConfigs = {spawn};
             level.Task(MovableBlocker, 1).isSpawnable = true;
         },
         {{MovableBlocker, 6}}},
        {"bubbles on pieces",
         [](BuiltLevel& level) {
             level.Cell({0, 0}).GetLayerData(Layer::Match)->frontDecor = Bubble;
             level.Cell({1, 1}).GetLayerData(Layer::Match)->frontDecor = Bubble;
             // Here the number of the task does count, and the two bubbles on the board are added
             // to it: 10 + 2 = 12.
             level.Task(Bubble, 10);
         },
         {{Bubble, 12}}},
        {"lights", [](BuiltLevel& level) { level.Put(Lighter, {0, 0}); }, {{Lighter, 1}}},
        {"everywhere but under a light",
         [](BuiltLevel& level) {
             // Six cells, less the one infected already and the one with the light, leave 4. No
             // task is given, so both goals come from the board alone.
             level.Put(BackgroundInfection, {0, 1, Layer::Back});
             level.Put(Lighter, {0, 0});
         },
         {{Lighter, 1}, {BackgroundInfection, 4}}},
        {"hidden things",
         [](BuiltLevel& level) { level.Put(BackCollectable, {1, 1, Layer::SecondBack}); },
         {{BackCollectable, 1}}},
    };
    for (const Case& one : cases) {
        BuiltLevel level({"012", "120"});
        one.prepare(level);
        level.Build();
        std::vector<std::pair<ElementType, int>> goals;
        for (const auto& goal : level.Model().goals->goals) goals.emplace_back(goal->Target(), goal->total);
        EXPECT_EQ(goals, one.goals) << one.name;
    }
}

TEST(LevelBuilder, MovesAreCountedWhereTheLevelSays) {
    BuiltLevel level({"012"});
    level.config->goals.moves = 25;
    level.Build();
    EXPECT_EQ(level.Model().progress->turns.Value(), 25);
    // The same 25 now goes to the time, and the turns of the first build must not stay behind.
    level.config->goals.completion = CompletionType::Timed;
    level.Build();
    EXPECT_EQ(level.Model().progress->time.Value(), 25);
    EXPECT_EQ(level.Model().progress->turns.Value(), 0);
}

namespace {

// Counts the children of the pool with this name. A pool that does not exist gives 0 as well, so
// an empty one looks the same.
size_t Made(const char* name) {
    const SceneObject* pool = BuiltLevel::Level().view->elementsPool->Container()->Find(name);
    return pool ? pool->Children().size() : 0;
}

}  // namespace

TEST(LevelBuilder, PoolsHoldWhatTheLevelWillNeed) {
    BuiltLevel level({"01234", "12340", "23401"});
    level.Put(ElementType::MovableBlocker, {0, 0});
    level.config->goals.moves = 11;
    level.Build();
    // Fifteen is one for each cell, 5 by 3. The single blocker is the one put on the board.
    EXPECT_EQ(Made("Simple"), 15u);
    EXPECT_EQ(Made("AreaBomb"), 5u);
    EXPECT_EQ(Made("MovableBlocker"), 1u);
    EXPECT_EQ(Made("DropDown"), 0u);
    EXPECT_EQ(Made("MovableBlockerHit"), 6u);
}

TEST(LevelBuilder, PoolsStaySmallWhateverTheLevelAsksFor) {
    constexpr int kMost = std::numeric_limits<int>::max();
    BuiltLevel level({"01234", "12340", "23401"});
    level.config->goals.moves = kMost;
    // With the largest int in both places, a pool size reckoned by a plain sum or product would
    // overflow. The blockers have to stop at the 15 cells and the particles at 100.
    level.config->spawnTypes.typeConfigs = {{.type = ElementType::MovableBlocker, .maxOnField = kMost}};
    level.Build();
    EXPECT_EQ(Made("CreateBoostersParticle"), 100u);
    EXPECT_EQ(Made("MovableBlocker"), 15u);
    EXPECT_EQ(level.Level().State(), LocState::Play);
}
