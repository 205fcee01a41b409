// What the commands of a move do to a level that plays.

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <optional>

#include "board/armour/BaseArmor.h"
#include "board/model/LocProgress.h"
#include "board/model/SpawnExtentions.h"
#include "board/pieces/ETweener.h"
#include "rules/BuiltLevel.h"
#include "rules/commands/AutoMatchCommand.h"
#include "rules/commands/CycleCommands.h"
#include "rules/commands/GravityCommand.h"
#include "rules/commands/ProcessFormsCommand.h"
#include "rules/commands/SpawnElementsCommand.h"
#include "rules/commands/SwipeCommand.h"
#include "rules/commands/SwitchElementsCommand.h"
#include "rules/level/LevelScreen.h"

namespace {

using enum ElementType;

// A level of whose board nothing is refilled.
struct SealedLevel : BuiltLevel {
    // The lid is added before the base is constructed, which is why WithLid is static and touches
    // no member.
    explicit SealedLevel(std::vector<std::string> rows) : BuiltLevel(WithLid(std::move(rows))) {
        // A goal in a colour that no board here draws. It stays open whatever is matched, so the
        // level does not end in the middle of a test.
        Task(Simple, 99).color = 7;
    }
    // Puts a row of # on top. Rows are drawn from the top down and y counts from the bottom, so
    // the coordinates of the drawn cells stay as they are.
    static std::vector<std::string> WithLid(std::vector<std::string> rows) {
        rows.insert(rows.begin(), std::string(rows.front().size(), '#'));
        return rows;
    }
    // Queues the command and steps the level until it has settled, so what follows sees the
    // finished board.
    void Run(std::shared_ptr<ICommand> command) {
        Level().queue->Add(std::move(command), StepQueuePriority::Automatch);
        EXPECT_TRUE(Settle());
    }
    static int Count(ElementType type) { return static_cast<int>(Level().grid->GetAllElementsOfType(type).size()); }
};

}  // namespace

TEST(Cascade, AFigureMakesItsPieceWhereThereIsRoom) {
    struct Case {
        const char* name;
        std::vector<std::string> rows;
        std::optional<Point> held;  // by a lock
        bool superMode;
        ElementType made;
        Point at;
    };
    // In the first three cases four 0s lie at x = 1 to 4 in the upper row, in the last one only
    // three at x = 2 to 4. Nothing falls into the emptied cells, so Null at {2, 1} means that the
    // match was cleared and left no bomb there.
    const std::vector<Case> cases = {
        {"in its middle", {"10000", "23232"}, {}, false, ColumnBomb, {2, 1}},
        {"or in the first free cell", {"10000", "23232"}, Point{2, 1}, false, ColumnBomb, {1, 1}},
        {"a better one in super mode", {"10000", "23232"}, {}, true, AreaBomb, {2, 1}},
        {"but none of three", {"12000", "23232"}, {}, true, Null, {2, 1}},
    };
    for (const Case& one : cases) {
        SCOPED_TRACE(one.name);
        SealedLevel level(one.rows);
        // Two hit points let the lock outlast the match, so its cell is still taken when the bomb
        // looks for a place.
        if (one.held) level.Put(BlockerLock, one.held->ToLayer(Layer::Blocker)).hp = 2;
        level.Build();
        level.Frames(2);
        level.Model().progress->superMode.SetValue(one.superMode);
        level.Run(std::make_shared<AutoMatchCommand>());
        EXPECT_EQ(level.TypeAt(one.at), one.made);
    }
}

TEST(Cascade, ANewBombTakesTheCellOfWhatHasArrivedThereMeanwhile) {
    SealedLevel level({"1.232"});
    level.Build();
    level.Level().queue->Add(std::make_shared<SpawnElementsCommand>(std::vector<SpawnData>{{AreaBomb, {1, 0}}}),
                             StepQueuePriority::Automatch);
    level.Frames(2);
    // Stops the test if the bomb is there already, since then nothing could arrive in the cell
    // before it.
    ASSERT_EQ(level.TypeAt({1, 0}), Null) << "it is still being made";
    Element* present = SpawnExtentions::SpawnAndAddElement(level.Level(), GainerBlocker, {1, 0}, 0);
    EXPECT_TRUE(level.Settle());
    EXPECT_EQ(level.TypeAt({1, 0}), AreaBomb);
    // The pointer is used after the piece has left the board. This works because such a piece is
    // switched off, not destroyed.
    EXPECT_FALSE(present->Object().Active());
}

TEST(Cascade, ExchangedPiecesMatchToo) {
    SealedLevel level({"203", "0m0"});
    level.Put(MovableBlocker, {1, 0}).hp = 3;
    level.Build();
    level.Run(std::make_shared<GravityCommand>());
    Ref<Element> blocker = level.At({1, 0});
    // The 0 from above goes between the two 0s of the lower row and matches there, while the
    // blocker goes up. The match empties {1, 0}, and the blocker falls back into it. Of five
    // coloured pieces the 2 and the 3 remain.
    level.Run(std::make_shared<SwitchElementsCommand>(Point{1, 0}, Point{1, 1}));
    EXPECT_EQ(blocker->point, Point(1, 0)) << "back on the ground, since three hearts have gone";
    EXPECT_EQ(Point::FromVector(blocker->Place().LocalPosition()), Point(1, 0));
    EXPECT_EQ(level.Count(Simple), 2);
}

TEST(Cascade, HiddenThingsAreCollectedWhenNothingCoversThem) {
    SealedLevel level({"012", "120"});
    // The 2x2 thing reaches to the right and down from {1, 1}, so the snow at {2, 0} covers its
    // last corner. One covered cell is enough to keep it on the board.
    level.Put(BackCollectable, {1, 1, Layer::SecondBack}).complexElementType = ComplexElementType::ComplexElement_2x2;
    level.Put(Snow, {2, 0, Layer::Back});
    level.Build();
    level.Run(std::make_shared<GravityCommand>());
    EXPECT_EQ(level.Count(BackCollectable), 1);
    (*level.Level().grid)[{2, 0, Layer::Back}]->armor->Hit(Null, HitType::ForceKill);
    // The coloured pieces above it are still there and do not count as a cover; with the snow gone
    // it is collected.
    level.Run(std::make_shared<GravityCommand>());
    EXPECT_EQ(level.Count(BackCollectable), 0);
}

TEST(Cascade, APieceReactsWithOneFormOnly) {
    SealedLevel level({"1.2.1", "2.0.2"});
    // Both forms have the colour of the one 0 at {2, 0} between them, and the pieces above them
    // have another. Only one form may use up that 0, so one form and one bomb are left.
    for (int x : {1, 3}) {
        level.Put(Simple, {x, 1}).color = 3;
        level.Put(Form, {x, 0}).color = 0;
    }
    level.Build();
    level.Run(std::make_shared<ProcessFormsCommand>());
    EXPECT_EQ(level.Count(Form), 1);
    // The bomb may lie either way, so both kinds are added up.
    EXPECT_EQ(level.Count(RowBomb) + level.Count(ColumnBomb), 1);
}

TEST(Cascade, ASwapCarriesAnInfectionAlong) {
    struct Case {
        const char* name;
        std::vector<std::string> rows;
        Point swiped;
        int infected;
    };
    // The infection starts at {0, 0}. First, the 0 swiped down makes three 0s from there on: 3
    // cells. Then the swipe matches nothing, and it stays at 1. Last, the bomb swaps out of the
    // infected cell to {0, 1} and clears that row: its four cells and the old one make 5.
    const std::vector<Case> cases = {
        {"through its match", {"1302", "0015"}, {2, 1}, 3},
        {"nowhere without one", {"1342", "0215"}, {2, 1}, 1},
        {"with a bomb, along its row", {"1342", "r215"}, {0, 1}, 5},
    };
    for (const Case& one : cases) {
        SCOPED_TRACE(one.name);
        SealedLevel level(one.rows);
        for (int x = 0; x < 4; ++x)
            if (one.rows[1][static_cast<size_t>(x)] == 'r') level.Put(RowBomb, {x, 0});
        level.Put(BackgroundInfection, {0, 0, Layer::Back});
        level.Build();
        level.Run(std::make_shared<SwipeCommand>(one.swiped, Point{0, -1}));
        EXPECT_EQ(level.Count(BackgroundInfection), one.infected);
    }
}

TEST(Cascade, AMoveIsPraisedWhileTheLevelGoesOn) {
    struct PraisingHost : LevelScreen {
        void ShowCompliment(int) override { ++praised; }
        int praised = 0;
    };
    SealedLevel level({"012", "120"});
    level.Build();
    auto host = std::make_shared<PraisingHost>();
    LevelScreen::SetCurrent(host);
    level.Run(std::make_shared<ShowComplimentCommand>());
    EXPECT_EQ(host->praised, 1);
    // Fulfils the only goal, 99 pieces of colour 7, which silences the praise.
    level.Model().progress->totalDestroyedColors[7] = 99;
    level.Run(std::make_shared<ShowComplimentCommand>());
    // The goal is opened again, so that the second silence can come only from the turns being 0.
    level.Model().progress->totalDestroyedColors.Clear();
    level.Model().progress->turns.SetValue(0);
    level.Run(std::make_shared<ShowComplimentCommand>());
    EXPECT_EQ(host->praised, 1) << "neither with the last goal nor with the last move";
}
