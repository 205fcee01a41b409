/*
 * Sets off pairs of bombs on a full board without matches and compares the cells that lost a piece
 * with the expected shape. The fixture puts both bombs and a goal in the corner, builds the level
 * and looks up the command for the pair. The tests then run that command through the level's
 * queue, usually to its end, and let the board settle. Others use the command twice or destroy the
 * level while it runs.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <algorithm>

#include "board/config/ElementTypeMap.h"
#include "board/model/LocProgress.h"
#include "board/model/Painter.h"
#include "board/model/SpawnExtentions.h"
#include "board/pieces/Colorizer.h"
#include "effects/ExplodingLevel.h"
#include "effects/explosions/GyperExplosionCommand.h"
#include "engine/base/EnumNames.h"
#include "rules/match/ReactionsConfig.h"

namespace {

using enum ElementType;
using Rows = std::vector<std::string>;

// The goal at {8, 0} is the lower right corner, far from where the bombs stand, and gives fly
// bombs something to aim at. The command is looked up after Build because it is found by the
// pieces themselves.
struct Combination : ExplodingLevel {
    Combination(ElementType swiped, ElementType other, Point from, Point to) {
        Put(swiped, from);
        Put(other, to);
        Put(MovableBlocker, {8, 0});
        Task(MovableBlocker, 1);
        Build();
        command = Model().reactions->FindGyperReartionCommand(*At(from), *At(to));
    }
    bool Run() { return Explode(command); }

    std::shared_ptr<GyperExplosionCommand> command;
};

// The first bomb is the one that is moved, and the shape is centred on the cell it is moved to.
// The cells are written with the upper row first, as Picture gives them.
struct Case {
    const char* name;
    ElementType swiped;
    ElementType other;
    Point from;
    Point to;
    Rows cells;
};

// Centred on {4, 4}: the row y 4 and the column x 4.
const Rows kCross = {"....x....", "....x....", "....x....", "....x....", "xxxxxxxxx",
                     "....x....", "....x....", "....x....", "....x...."};

// Beside an area a line is three cells wide. At the edge the rows would be 7, 8 and 9, so only the
// upper two of the board remain. The two areas reach three cells from {4, 4}, with cut corners;
// the gap in their picture is {4, 3}, where the swiped bomb stood.
const std::vector<Case> kCases = {
    {"two lines", RowBomb, ColumnBomb, {4, 3}, {4, 4}, kCross},
    {"a line at the edge and an area",
     RowBomb,
     AreaBomb,
     {1, 8},
     {0, 8},
     {"xxxxxxxxx", "xxxxxxxxx", ".........", ".........", ".........", ".........", ".........", ".........",
      "........."}},
    {"an area and a column",
     AreaBomb,
     ColumnBomb,
     {3, 4},
     {4, 4},
     {"...xxx...", "...xxx...", "...xxx...", "...xxx...", "...xxx...", "...xxx...", "...xxx...", "...xxx...",
      "...xxx..."}},
    {"two areas",
     AreaBomb,
     AreaBomb,
     {4, 3},
     {4, 4},
     {".........", "...xxx...", "..xxxxx..", ".xxxxxxx.", ".xxxxxxx.", ".xxx.xxx.", "..xxxxx..", "...xxx...",
      "........."}},
    {"two colours",
     ColorBomb,
     ColorBomb,
     {4, 3},
     {4, 4},
     {"xxxxxxxxx", "xxxxxxxxx", "xxxxxxxxx", "xxxxxxxxx", "xxxxxxxxx", "xxxxxxxxx", "xxxxxxxxx", "xxxxxxxxx",
      "xxxxxxxxx"}},
};

}  // namespace

TEST(Combinations, ClearTheirShapes) {
    for (const Case& one : kCases) {
        SCOPED_TRACE(one.name);
        Combination level(one.swiped, one.other, one.from, one.to);
        EXPECT_TRUE(level.Run());
        EXPECT_EQ(level.Picture(), one.cells);
        // Counted for the command object, once for the whole pair and not once for each bomb.
        EXPECT_EQ(level.Model().progress->totalExecutedGyperReactions.Total(level.command.get()), 1);
        EXPECT_TRUE(level.Settle());
    }
}

// The goal lies in a corner where nothing else comes: only what has flown there can hit it. Its column falls into the
// gap while the explosion spreads, so its pieces are counted instead of their places.
TEST(Combinations, AFlyBombCarriesTheOtherOneToTheGoal) {
    struct Flight {
        ElementType other;
        int inColumn;  // pieces of the goal's column at least
        int inRow;     // cells of its row
    };
    for (const Flight& flight :
         {Flight{AreaBomb, 3, 3}, Flight{RowBomb, 1, 9}, Flight{ColumnBomb, 9, 1}, Flight{FlyBomb, 1, 1}}) {
        SCOPED_TRACE(EnumName(flight.other));
        Combination level(FlyBomb, flight.other, {3, 6}, {3, 7});
        EXPECT_TRUE(level.Run());
        // The cells around the start are hit as well, before anything flies off.
        for (Point beside : {Point{3, 8}, Point{4, 7}, Point{2, 7}}) EXPECT_TRUE(level.WasHit(beside));
        EXPECT_TRUE(level.Settle());
        EXPECT_TRUE(level.WasHit({8, 0}));
        int inColumn = 0;
        // Asks WasHit first because reading hits with brackets would add an entry of zero, and
        // WasHit would then count that cell as hit. Several pieces can be lost in one cell as the
        // column falls, so the counts are added up.
        for (int y = 0; y < 9; ++y) inColumn += level.WasHit({8, y}) ? level.hits[y * 9 + 8] : 0;
        EXPECT_GE(inColumn, flight.inColumn);
        int inRow = 0;
        // Counts each cell once, however many pieces it lost.
        for (int x = 0; x < 9; ++x) inRow += level.WasHit({x, 0});
        EXPECT_GE(inRow, flight.inRow);
    }
}

// The bombs appear over several frames and go off afterwards, so the highest number seen in any
// frame is compared with the number of pieces of that colour before the start.
TEST(Combinations, AColourBombMakesBombsOfItsColourAndSetsThemAllOff) {
    for (ElementType other : {AreaBomb, RowBomb, FlyBomb}) {
        SCOPED_TRACE(EnumName(other));
        Combination level(other, ColorBomb, {4, 3}, {4, 4});
        auto pieces = [&](auto condition) {
            return std::ranges::count_if(level.Level().grid->GetAllElementsOnLayer(Layer::Match), condition);
        };
        auto isBomb = [](const Ref<Element>& piece) { return ElementTypeMap::IsBomb(piece->type); };
        // Both the colour and its count must be read before the command starts changing pieces.
        int color = level.Model().painter->GetMostCommonOnGridColor();
        auto ofColor = pieces(
            [color](const Ref<Element>& piece) { return piece->type == Simple && piece->colorizer->Color() == color; });
        // Explode can't be used here, as the board has to be looked at after each frame. The loop
        // gives up after 20 seconds.
        level.Level().queue->ExecuteSimultaniously(level.command, StepQueuePriority::Automatch);
        long bombs = 0;
        for (int i = 0; i < 60 * 20 && !level.command->IsCompleted(); ++i) {
            level.Frames(1);
            bombs = std::max(bombs, pieces(isBomb));
        }
        EXPECT_TRUE(level.command->IsCompleted());
        EXPECT_EQ(bombs, ofColor);
        EXPECT_EQ(pieces(isBomb), 0);
        EXPECT_TRUE(level.Settle());
    }
}

// The pair is asked for in the other order and yields the same command object, so what the first
// run left in it must not disturb the second. The progress then counts 2 for that one object.
TEST(Combinations, CanBeUsedAgain) {
    Combination level(FlyBomb, AreaBomb, {4, 3}, {4, 4});
    ASSERT_TRUE(level.Run());
    ASSERT_TRUE(level.Settle());
    // Otherwise the hits of the first explosion could pass for those of the second.
    level.hits.clear();
    Element& fly = *SpawnExtentions::ConvertCell(level.Level(), {1, 1}, FlyBomb, 0);
    Element& area = *SpawnExtentions::ConvertCell(level.Level(), {1, 2}, AreaBomb, 0);
    auto again = level.Model().reactions->FindGyperReartionCommand(area, fly);
    EXPECT_EQ(again, level.command);
    EXPECT_TRUE(level.Run());
    EXPECT_TRUE(level.WasHit({0, 1}));
    EXPECT_EQ(level.Model().progress->totalExecutedGyperReactions.Total(again.get()), 2);
}

// There is nothing to compare: the test passes if no step of the explosion touches the level after
// it is gone. The moments from 1 to 60 frames catch it in different stages.
TEST(Combinations, EndWithTheirLevel) {
    for (ElementType other : {AreaBomb, RowBomb, FlyBomb, ColorBomb}) {
        for (int frames : {1, 15, 30, 60}) {
            Combination level(FlyBomb, other, {4, 3}, {4, 4});
            level.Level().queue->ExecuteSimultaniously(level.command, StepQueuePriority::Automatch);
            level.Frames(frames);
            // Lets go of the test's own share first, so that it isn't what keeps the command
            // alive.
            level.command.reset();
            level.Level().Destroy();
            // Gives whatever was still due the time to run.
            level.Frames(60);
        }
    }
}
