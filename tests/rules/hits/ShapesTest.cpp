/*
 * Runs explosions over boards of pieces that count their hits, then compares the count of each
 * cell. Line and Area make the routine, HitBoard::Run drives it frame by frame to its end, and
 * Hits() gives the rows with the upper one first. HitBoard lets a piece take several hits in one
 * step, so a cell that is hit twice shows up as 2 instead of passing unnoticed.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "board/config/LocConfig.h"
#include "effects/explosions/DirectedExplosionCommand.h"
#include "rules/hits/ExplosionExtentions.h"
#include "rules/hits/HitBoard.h"
#include "rules/match/InfectingExtentions.h"

using testing::ElementsAre;

namespace {

using Rows = std::vector<std::string>;

Routine Line(Point start, Point direction, uint32_t length) {
    return ExplosionExtentions::DirectedExplosion(HitBoard::Level(), start, direction, ElementType::RowBomb,
                                                  NewExplosionId(), length, false);
}

Routine Area(Point centre, int radius) {
    return ExplosionExtentions::AreaExplosion(HitBoard::Level(), centre, radius, false);
}

}  // namespace

TEST(ExplosionShapes, LinesHitEachCellOnceAsFarAsTheyGo) {
    struct Case {
        uint32_t length;
        const char* row;
    };
    // The length counts the start cell and goes both ways: from x = 2, length 1 is that cell alone
    // and length 3 reaches from 0 to 4. Zero means the whole row, just as kToTheEdge does.
    for (const Case& one : {Case{1, "0010000"}, Case{3, "1111100"}, Case{0, "1111111"},
                            Case{DirectedExplosionCommand::kToTheEdge, "1111111"}}) {
        HitBoard board({"ooooooo", "ooooooo", "ooooooo"});
        board.Run(Line({2, 1}, {1, 0}, one.length));
        EXPECT_THAT(board.Hits(), ElementsAre("0000000", one.row, "0000000")) << one.length;
    }
}

TEST(ExplosionShapes, AHoleDoesNotStopALine) {
    // The hole at x = 3 holds no piece and is shown as '.', yet the cells behind it are hit.
    HitBoard board({"ooo#oo"});
    board.Run(Line({0, 0}, {1, 0}, 0));
    EXPECT_THAT(board.Hits(), ElementsAre("111.11"));
}

TEST(ExplosionShapes, AreasGrowRingByRing) {
    const Rows whole(9, "ooooooooo");
    struct Case {
        Point centre;
        int radius;
        Rows hits;
    };
    // Radius 0 is the centre alone. Radius 1 takes the cells at most two steps away, counted along
    // rows and columns, 13 in all. Radius 3 takes those at most four steps away but cuts off the
    // tips, so no cell is more than three columns or rows off. In the corner {0, 8}, the upper
    // left, 6 of the 13 cells are left.
    const std::vector<Case> cases = {
        {{4, 4},
         0,
         {"000000000", "000000000", "000000000", "000000000", "000010000", "000000000", "000000000", "000000000",
          "000000000"}},
        {{4, 4},
         1,
         {"000000000", "000000000", "000010000", "000111000", "001111100", "000111000", "000010000", "000000000",
          "000000000"}},
        {{4, 4},
         3,
         {"000000000", "000111000", "001111100", "011111110", "011111110", "011111110", "001111100", "000111000",
          "000000000"}},
        {{0, 8},
         1,
         {"111000000", "110000000", "100000000", "000000000", "000000000", "000000000", "000000000", "000000000",
          "000000000"}},
    };
    for (const Case& one : cases) {
        HitBoard board(whole);
        board.Run(Area(one.centre, one.radius));
        EXPECT_EQ(board.Hits(), one.hits) << one.centre.ToString() << " " << one.radius;
    }
}

TEST(ExplosionShapes, TakeAPauseAfterEachWave) {
    HitBoard board({"ooo", "ooo"});
    double seconds = board.Run(Area({1, 1}, 1));
    // That is 0.52 of a step. The tolerance is needed because Run can only measure whole frames.
    EXPECT_NEAR(seconds, LocConfig::StepTime() * (3 * 0.14 + 0.1), 4.0 / 60);
}

TEST(ExplosionShapes, BulletsOfOneExplosionHitAPieceTogether) {
    HitBoard board({"oo"});
    auto shoot = [&](Point point, const std::string& id) {
        board.Run(ExplosionExtentions::OneShootExplosion(board.Level(), point, ElementType::AreaBomb, false, {}, id));
    };
    // The left piece counts its two bullets of "one" as a single hit. The right piece counts
    // "one", "another" and the shot without an id separately, which makes 3.
    shoot({0, 0}, "one");
    shoot({0, 0}, "one");
    shoot({1, 0}, "one");
    shoot({1, 0}, "another");
    shoot({1, 0}, {});
    EXPECT_THAT(board.Hits(), ElementsAre("13"));
}

TEST(ExplosionShapes, ALineSpreadsTheInfectionThatItMeets) {
    HitBoard board({"ooooooo"});
    board.Add(ElementType::BackgroundInfection, {4, 0, Layer::Back});
    board.Run(Line({3, 0}, {1, 0}, 0));
    board.Frames(90);
    std::string infected;
    for (int x = 0; x < 7; ++x) infected += InfectingExtentions::HasInfector(*board.Level().grid, {x, 0}) ? 'i' : '.';
    // The line runs from x = 3 to both sides. Only the half that passes the infected cell at 4
    // carries the infection on, so 0 to 3 stay free of it.
    EXPECT_EQ(infected, "....iii");
}

TEST(ExplosionShapes, EndWithTheirLevel) {
    HitBoard board({"ooooooo"});
    bool ended = false;
    Routine line = ExplosionExtentions::DirectedExplosion(board.Level(), {0, 0}, {1, 0}, ElementType::RowBomb, "id", 0,
                                                          false, [&] { ended = true; });
    struct Runner : Component {};
    // The routine runs on the queue's object, not on one of its own as in HitBoard::Run, so that
    // destroying the level stops it before its final callback.
    board.Level().queue->Object().Add<Runner>().Start(std::move(line));
    board.Frames(5);
    board.Level().Destroy();
    board.Frames(60);
    EXPECT_FALSE(ended);
}
