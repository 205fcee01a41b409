/*
 * Sets off bombs on small boards written as rows of text and checks which cells were struck. The
 * local Explode helper holds the pieces in place, runs a command through the level's queue until
 * it completes, and then lets the pieces fall, so hits are counted on a board that hasn't moved.
 * The last row of text is y = 0 and x counts from the left. Hits() answers in the same layout,
 * with a count for a piece and a dot for a cell that had none at the start.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "board/config/LocConfig.h"
#include "board/pieces/Colorizer.h"
#include "board/pieces/Exploader.h"
#include "effects/explosions/ColorExplosionCommand.h"
#include "rules/hits/HitBoard.h"

using testing::ElementsAre;
using enum ElementType;

namespace {

// Does nothing but wait half a second. The infection is read after the wait, so it has to last
// through the run and not just its start.
struct Waiting : ExplosionCommand {
    int infectedRuns = 0;
    explicit Waiting(bool pause) { pauseOnFinish_ = pause; }
    Routine Explode() override {
        co_yield Seconds{0.5f};
        infectedRuns += Infected() ? 1 : 0;
    }
};

// To its end. The pieces fall in the next frames.
void Explode(const std::shared_ptr<ExplosionCommand>& explosion) {
    // Taken before the command starts, since pieces that fell in the meantime would be struck in
    // the wrong cells.
    auto fall = HitBoard::HoldPieces();
    // A hit on a bomb may already have started its command, and queueing it again would run it
    // twice.
    if (!explosion->IsRunning())
        HitBoard::Level().queue->ExecuteSimultaniously(explosion, StepQueuePriority::Automatch);
    // The frame limit turns a command that hangs into a failed expectation instead of an endless
    // loop.
    for (int i = 0; i < 600 && !explosion->IsCompleted(); ++i) World::Frames(1);
    EXPECT_TRUE(explosion->IsCompleted());
    *fall = true;
}

}  // namespace

TEST(Explosion, AsksForOneFallAndPauses) {
    for (bool pause : {false, true}) {
        HitBoard board({"o"});
        board.HoldPieces();
        StepQueue& queue = *board.Level().queue;
        auto first = std::make_shared<Waiting>(pause);
        auto second = std::make_shared<Waiting>(true);
        queue.ExecuteSimultaniously(first, StepQueuePriority::Automatch);
        queue.ExecuteSimultaniously(second, StepQueuePriority::Automatch);
        double start = Clock::Time();
        while (!first->IsCompleted()) board.Frames(1);
        // Half a second of waiting, plus a quarter of a step if the pause is asked for. Commands
        // advance by frames, so the end may be off by two and a half of them.
        EXPECT_NEAR(Clock::Time() - start, 0.5 + (pause ? LocConfig::StepTime() * 0.25 : 0), 2.5 / 60);
        EXPECT_EQ(queue.Count(), 1) << "both want the pieces to fall";
    }
}

TEST(Explosion, IsInfectedForOneRun) {
    HitBoard board({"o"});
    auto explosion = std::make_shared<Waiting>(false);
    explosion->Infect();
    // The same command runs twice but is infected before the first run, so a count of 2 would mean
    // that the infection outlives its run.
    for (int i = 0; i < 2; ++i) Explode(explosion);
    EXPECT_EQ(explosion->infectedRuns, 1);
}

TEST(Bombs, ExplodeInTheirShapes) {
    struct Case {
        ElementType bomb;
        std::vector<std::string> hits;
    };
    // The dot in the middle is the bomb's own cell. The area bomb reaches two steps, counted along
    // rows and columns: {3, 3} is one right and one up and is hit, {4, 3} is three steps away and
    // is not.
    const std::vector<Case> cases = {
        {RowBomb, {"00000", "00000", "11.11", "00000", "00000"}},
        {ColumnBomb, {"00100", "00100", "00.00", "00100", "00100"}},
        {AreaBomb, {"00100", "01110", "11.11", "01110", "00100"}},
    };
    for (const Case& one : cases) {
        HitBoard board({"ooooo", "ooooo", "oo.oo", "ooooo", "ooooo"});
        Element& bomb = board.Add(one.bomb, {2, 2});
        bomb.armor->Hit(Null, HitType::Dirrect);
        Explode(bomb.exploader->Command());
        EXPECT_EQ(board.Hits(), one.hits) << static_cast<int>(one.bomb);
    }
}

TEST(Bombs, ThatAreGoneExplodeWhereTheyWereSetOff) {
    HitBoard board({"oooo.", "ooooo", ".oooo"});
    for (ElementType type : {RowBomb, AreaBomb}) {
        Element& bomb = board.Add(type, {0, 0});
        // The command is fetched while the bomb still stands at {0, 0}. It has to keep that cell
        // itself, because the element is then killed and handed out again at {4, 2}, where its
        // current place would mislead the explosion.
        auto explosion = bomb.exploader->Command();
        bomb.exploader->Deactivate();
        bomb.armor->Hit(Null, HitType::ForceKill);
        EXPECT_EQ(&board.Add(type, {4, 2}), &bomb) << "it is in use again";
        Explode(explosion);
        EXPECT_EQ(board.TypeAt({4, 2}), type);
        // Frees {4, 2} for the bomb of the next pass.
        bomb.armor->Hit(Null, HitType::ForceKill);
    }
    // Both passes add up. The row bomb strikes the four pieces of the lowest row, the area bomb
    // strikes {1, 0}, {2, 0}, {0, 1}, {1, 1} and {0, 2}, so the lowest row reads 2211.
    EXPECT_THAT(board.Hits(), ElementsAre("1000.", "11000", ".2211"));
}

TEST(ColorBomb, ClearsTheColourOfItsPartnerOrTheMostCommonOne) {
    struct Case {
        bool swapped;
        const char* left;
    };
    // The partner at {4, 0} has colour 2, so the 2s go. Without a partner the colours are counted:
    // four 1s against three 2s, so the 1s go.
    for (const Case& one : {Case{true, "1.1.11"}, Case{false, ".2.2.."}}) {
        BuiltLevel level({"121211", "######", "#0##2#"});
        level.Put(ColorBomb, {1, 0});
        level.Build();
        Element& bomb = *level.At({1, 0});
        auto explosion = one.swapped ? std::make_shared<ColorExplosionCommand>(*level.At({4, 0}), bomb)
                                     : std::make_shared<ColorExplosionCommand>(bomb);
        Explode(explosion);
        std::string left;
        for (int x = 0; x < 6; ++x)
            left += level.At({x, 2}) ? static_cast<char>('0' + level.At({x, 2})->colorizer->Color()) : '.';
        EXPECT_EQ(left, one.left);
        EXPECT_FALSE(level.At({1, 0}));
    }
}

TEST(ColorBomb, SparesWhatIsUnderHoney) {
    BuiltLevel level({"1#1#1", "#####", "#0###"});
    level.Put(ColorBomb, {1, 0});
    level.Put(HoneyBlocker, {2, 2, Layer::Blocker});
    level.Build();
    // Read before the explosion, as the honey must come out of it with the same strength, not
    // merely survive.
    int honey = level.At({2, 2, Layer::Blocker})->armor->Hp();
    Explode(level.At({1, 0})->exploader->Command());
    EXPECT_FALSE(level.At({0, 2}));
    EXPECT_TRUE(level.At({2, 2}));
    EXPECT_EQ(level.At({2, 2, Layer::Blocker})->armor->Hp(), honey);
}

// The command completes once the neighbours are hit, while the flight to the blocker goes on
// without it. That is why the target is still whole after Explode and has lost strength after
// Settle.
TEST(FlyBomb, HitsItsNeighboursAndThenWhereItIsNeeded) {
    HitBoard board({"oooooo", "oooooo", "o.oooo"});
    Element& target = board.Add(WakeUpBlocker, {5, 2, Layer::Blocker});
    target.armor->SetHp(3);
    Element& bomb = board.Add(FlyBomb, {1, 0});
    bomb.armor->Hit(Null, HitType::Dirrect);
    Explode(bomb.exploader->Command());
    EXPECT_EQ(board.TypeAt({1, 0}), Null);
    EXPECT_THAT(board.Hits(), ElementsAre("000000", "010000", "1.1000"));
    EXPECT_EQ(target.armor->Hp(), 3) << "it is still on its way";
    EXPECT_TRUE(board.Settle());
    EXPECT_LT(target.armor->Hp(), 3);
}
