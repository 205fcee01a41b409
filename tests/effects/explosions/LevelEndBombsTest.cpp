/*
 * Runs the commands that set off or hand out bombs through the level's queue and compares what is
 * left with lists of element types. One test listens to removals to learn the order in which bombs
 * go. The others read the pieces of a single row once the level has settled.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "board/config/ElementTypeMap.h"
#include "effects/explosions/ActivateAllBombsCommand.h"
#include "effects/explosions/AddBombsCommand.h"
#include "effects/explosions/AddBoostersCommand.h"
#include "rules/hits/HitBoard.h"
#include "rules/level/DecoratorController.h"

using testing::ElementsAre;
using testing::UnorderedElementsAreArray;
using enum ElementType;

TEST(LevelEndBombs, GoOffFiveAtATimeTheStrongestFirst) {
    HitBoard board({".#.#.#.", "#######", ".#.#.#."});
    std::vector<ElementType> gone;
    // The event is static and the callback writes to a local list, so the subscription must end
    // with this test. Pieces that aren't bombs are left out of the list.
    Subscription removals = BaseArmor::OnDestroyElement.Add([&](ElementType type, int, std::optional<Point>) {
        if (ElementTypeMap::IsBomb(type)) gone.push_back(type);
    });
    board.Add(FlyBomb, {0, 0});
    board.Add(FlyBomb, {2, 0});
    board.Add(ColumnBomb, {4, 0});
    board.Add(AreaBomb, {6, 0});
    board.Add(ColorBomb, {0, 2});
    // A locked bomb. It would make a fourth fly bomb, but it must not take a place among the first
    // five.
    board.Add(FlyBomb, {2, 2}).armor->isLocked = true;
    board.Add(FlyBomb, {6, 2});
    auto all = std::make_shared<ActivateAllBombsCommand>();
    board.Level().queue->Add(all, StepQueuePriority::Automatch);
    // Stops in the frame that brings the count to five. The exact list below therefore also fails
    // if a sixth bomb goes in that same frame.
    for (int i = 0; i < 600 && gone.size() < 5; ++i) board.Frames(1);
    EXPECT_THAT(gone, ElementsAre(ColorBomb, AreaBomb, ColumnBomb, FlyBomb, FlyBomb));
    removals.End();
}

TEST(AddedBombs, ReplaceSimplePiecesBeforeOthers) {
    struct Case {
        const char* name;
        std::vector<std::string> rows;
        std::function<void(BuiltLevel&)> prepare;
        std::vector<ElementType> added;
        std::vector<ElementType> board;
    };
    // The '#' cells hold no piece, so there are three places: x = 0, 2 and 4. In the first case
    // two bombs take the simple pieces and the third has to take the area bomb. In the third case
    // the lock and the colour bomb leave just the middle, so the second fly bomb is dropped.
    const std::vector<Case> cases = {
        {"a bomb when nothing else is left",
         {"0#1#0"},
         [](BuiltLevel& level) { level.Put(AreaBomb, {4, 0}); },
         {ColorBomb, ColorBomb, FlyBomb},
         {ColorBomb, ColorBomb, FlyBomb}},
        {"but not as long as there are pieces",
         {"0#1#0"},
         [](BuiltLevel& level) { level.Put(AreaBomb, {4, 0}); },
         {FlyBomb},
         {FlyBomb, Simple, AreaBomb}},
        {"nor a colour bomb, nor what is held",
         {"0#1#0"},
         [](BuiltLevel& level) {
             level.Put(ColorBomb, {4, 0});
             level.Put(BlockerLock, {0, 0, Layer::Blocker});
         },
         {FlyBomb, FlyBomb},
         {Simple, FlyBomb, ColorBomb}},
        {"and no more than there is room for",
         {"0#1#0"},
         [](BuiltLevel&) {},
         {FlyBomb, FlyBomb, FlyBomb, FlyBomb, FlyBomb},
         {FlyBomb, FlyBomb, FlyBomb}},
    };
    // Builds a fresh level for every call, since a command changes the board for good.
    auto put = [](const Case& one, const std::shared_ptr<ICommand>& command) {
        BuiltLevel level(one.rows);
        one.prepare(level);
        level.Build();
        level.Level().queue->Add(command, StepQueuePriority::Automatch);
        level.Frames(1);
        EXPECT_TRUE(level.Settle()) << one.name;
        std::vector<ElementType> board;
        for (int x = 0; x < 5; x += 2) board.push_back(level.TypeAt({x, 0}));
        // Compared without order, because the test doesn't fix which of the equal pieces gets
        // which bomb.
        EXPECT_THAT(board, UnorderedElementsAreArray(one.board)) << one.name;
    };
    for (const Case& one : cases) {
        // Both commands have to follow the same rules of choice.
        put(one, std::make_shared<AddBombsCommand>(one.added));
        put(one, std::make_shared<AddBoostersCommand>(one.added));
    }
}

TEST(AddedBombs, OfTheWinStreakSparePiecesWithABubble) {
    BuiltLevel level({"0#1#0"});
    level.Build();
    level.Level().decoratorController->AddDecorationTo(Bubble, *level.At({2, 0}));
    // The parentheses make this three fly bombs. Two find a piece, and the third is given up
    // rather than put on the one with the bubble.
    level.Level().queue->Add(std::make_shared<AddBoostersCommand>(std::vector(3, FlyBomb)),
                             StepQueuePriority::Automatch);
    level.Frames(1);
    EXPECT_TRUE(level.Settle());
    EXPECT_EQ(level.TypeAt({0, 0}), FlyBomb);
    EXPECT_EQ(level.TypeAt({2, 0}), Simple);
    EXPECT_EQ(level.TypeAt({4, 0}), FlyBomb);
}
