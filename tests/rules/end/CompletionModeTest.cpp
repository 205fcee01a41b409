/*
 * Takes a level through the time after its goals are reached: moves left become bombs, the bombs
 * go off, and the result is announced. CompletedLevel builds the board, listens for the result and
 * starts this mode; the tests then step frames, tap, skip or put pieces in the way. The result is
 * empty until the level reports it, so UntilWon doubles as the wait for the end.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <algorithm>
#include <optional>

#include "board/armour/BaseArmor.h"
#include "board/config/ElementTypeMap.h"
#include "board/config/HeardLog.h"
#include "board/model/Painter.h"
#include "board/model/SpawnExtentions.h"
#include "engine/scene/Clock.h"
#include "rules/BuiltLevel.h"
#include "rules/commands/CycleCommands.h"
#include "rules/end/CompleteModeController.h"
#include "rules/level/CompleteLevelData.h"
#include "rules/level/LevelScreen.h"

namespace {

struct CompletedLevel : BuiltLevel {
    explicit CompletedLevel(const std::vector<std::string>& rows, int movesLeft) : BuiltLevel(rows) {
        config->goals.moves = movesLeft;
        Task(ElementType::Simple, 1);
    }
    void Complete() {
        Build();
        // The listener has to be there before the mode starts. It keeps a copy of the data, which
        // the tests read long afterwards.
        Level().OnComplete.Add(nullptr, [this](auto data) { result = *data; });
        Level().CompletedMode();
    }
    bool UntilWon(double seconds = 60) {
        // Steps at 60 frames a second and stops as soon as there is a result. It gives false both
        // for a lost level and when the time runs out.
        for (double passed = 0; passed < seconds && !result; passed += 1.0 / 60) Frames(1);
        return result && result->win;
    }
    static int Moves() { return Model().progress->turns.Value(); }
    static int Bombs() {
        return static_cast<int>(
            std::ranges::count_if(Level().grid->GetAllElementsOnLayer(Layer::Match),
                                  [](const auto& piece) { return ElementTypeMap::IsBomb(piece->type); }));
    }

    std::optional<CompleteLevelData> result;
};

// Each row is the one above moved on by one, so no two neighbours are alike and nothing matches by
// itself.
const std::vector<std::string> kBoard = {"01230", "12301", "23012", "30123"};

}  // namespace

TEST(CompletionMode, EveryMoveLeftBecomesABombAndThenAllGoOff) {
    CompletedLevel level(kBoard, 3);
    level.Complete();
    // Notes each new value of the counter, so a jump from 3 to 1 would show. The loop ends with
    // the third bomb, before they go off.
    std::vector<int> moves = {level.Moves()};
    int bombs = 0;
    for (int i = 0; i < 60 * 4 && bombs < 3; ++i) {
        level.Frames(1);
        if (level.Moves() != moves.back()) moves.push_back(level.Moves());
        bombs = level.Bombs();
    }
    EXPECT_EQ(moves, (std::vector{3, 2, 1, 0}));
    EXPECT_EQ(bombs, 3);
    EXPECT_EQ(Clock::Scale(), 1.5f);
    EXPECT_EQ(level.Model().painter->Colors().size(), 6u);
    ASSERT_TRUE(level.UntilWon());
    // The level itself is worth 50, as the skipped one below shows; three bombs add at least one
    // each.
    EXPECT_GE(level.result->diamonds, 53) << "one for each bomb";
    // The result keeps the moves there were at the start, although the counter has gone down to 0.
    EXPECT_EQ(level.result->movesLeft, 3);
    EXPECT_EQ(Clock::Scale(), 1);
}

TEST(CompletionMode, ATapMakesTheRestOfTheBombsAtOnce) {
    CompletedLevel level(kBoard, 12);
    level.Complete();
    level.Frames(5);
    LevelScreen::Current().OnOverlayClick();
    level.Frames(60);
    EXPECT_EQ(level.Moves(), 0);
    EXPECT_TRUE(level.UntilWon());
}

TEST(CompletionMode, NothingActsOnABoardThatHasGone) {
    CompletedLevel level(kBoard, 0);
    level.Put(ElementType::SpreadingBlocker, {0, 0});
    level.Complete();
    ASSERT_TRUE(level.UntilWon());
    // The log begins after the win, so it holds nothing from the completion itself. The spreading
    // blocker would be the one to act if the command still worked.
    HeardLog log;
    level.Level().queue->Add(std::make_shared<FinalizeCommand>(), StepQueuePriority::Finalize);
    level.Frames(60);
    EXPECT_THAT(log.lines, testing::IsEmpty());
}

TEST(CompletionMode, SkippedItBringsWhatTheLevelIsWorth) {
    CompletedLevel level(kBoard, 6);
    level.Complete();
    level.Frames(90);
    LevelScreen::Current().OnSkipClick();
    EXPECT_EQ(Clock::Scale(), 1);
    // The result has to be there when this returns; no frame is stepped in between.
    level.Level().FastComplete();
    ASSERT_TRUE(level.result);
    EXPECT_EQ(level.result->diamonds, 50);
    EXPECT_EQ(level.result->movesLeft, 6);
    // Some moves may have become bombs already. What is still under way must not change the state
    // after the win.
    level.Frames(300);
    EXPECT_EQ(level.Level().State(), LocState::Win);
}

TEST(CompletionMode, EndsWhenNothingIsLeftToMakeABombOf) {
    // Only blockers lie on the board, none of which can become a bomb. The mode has to end with
    // all 5 moves unused instead of waiting for a piece.
    CompletedLevel level({"...", "..."}, 5);
    for (int x = 0; x < 3; ++x)
        for (int y = 0; y < 2; ++y) level.Put(ElementType::MovableBlocker, {x, y});
    level.Complete();
    EXPECT_TRUE(level.UntilWon());
    EXPECT_EQ(level.Moves(), 5);
}

TEST(CompletionMode, ABombTakesItsCellWhateverHasComeThereMeanwhile) {
    CompletedLevel level(kBoard, 1);
    level.Complete();
    const LocationGrid& grid = *level.Level().grid;
    std::vector<Point> cells;
    for (const auto& piece : grid.GetAllElementsOnLayer(Layer::Match)) cells.push_back(piece->point);
    // Finds the first cell that had a piece at the start and has none now, which is where a bomb
    // is being made.
    auto taken = [&] { return std::ranges::find_if(cells, [&](Point cell) { return !grid.Contains(cell); }); };
    for (int i = 0; i < 60 && taken() == cells.end(); ++i) level.Frames(1);
    // Without this the next line could read past the end of the list.
    ASSERT_NE(taken(), cells.end());
    Point cell = *taken();
    Ref<Element> parasite = SpawnExtentions::SpawnAndAddElement(level.Level(), ElementType::Parasite, cell, 0);
    // The parasite stays until the bomb is ready and then has to give way.
    for (int i = 0; i < 120 && grid[cell] == parasite; ++i) level.Frames(1);
    EXPECT_TRUE(ElementTypeMap::IsBomb(level.TypeAt(cell)));
    EXPECT_FALSE(parasite->Object().ActiveSelf());
    EXPECT_TRUE(level.UntilWon());
}

TEST(CompletionMode, LockedPiecesStayAsTheyAre) {
    CompletedLevel level({"010", "101"}, 5);
    level.Put(ElementType::HoneyBlocker, {1, 1, Layer::Blocker});
    level.Complete();
    Element* held = level.At({1, 1});
    ASSERT_TRUE(held->armor->isLocked);
    LevelScreen::Current().OnOverlayClick();
    level.Frames(12);
    // Six pieces less the held one leave five, just as many as there are moves, so each free piece
    // has to be used and the locked one passed over.
    EXPECT_EQ(level.Bombs(), 5);
    EXPECT_EQ(level.At({1, 1}), held);
    EXPECT_EQ(held->type, ElementType::Simple);
}

TEST(CompletionMode, SomebodyElseMayAnnounceTheCompletedLevel) {
    CompletedLevel level(kBoard, 1);
    std::function<void()> goOn;
    auto token =
        CompleteModeController::OnLevelCompleted.Add([&](Location&, std::function<void()> action) { goOn = action; });
    level.Complete();
    level.Frames(120);
    EXPECT_EQ(level.Moves(), 1);
    goOn();
    EXPECT_TRUE(level.UntilWon());
    // The event outlives the test, while the listener holds a reference to a local variable, so it
    // has to be taken off here.
    token.End();
}
