/*
 * Hits single cells directly, without an explosion around them, and checks how far the hit goes:
 * down through the layers of a cell, into the ground as an infection, or to the neighbours. The
 * armour of each piece tells the result by the hit points it has lost.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "rules/hits/HitBoard.h"
#include "rules/hits/ShootingExtentions.h"
#include "rules/match/InfectingExtentions.h"

using testing::ElementsAre;

namespace {

void HitCell(Point point, bool infected = false) {
    ShootingExtentions::Hit(*HitBoard::Level().grid, point, ElementType::FlyBomb, HitType::Dirrect, infected);
}

}  // namespace

TEST(CellHit, GoesDownToThePieceThatShieldsTheRest) {
    HitBoard board({"o"});
    Element& ice = board.Add(ElementType::Jelly, {0, 0, Layer::Back});
    Element& cover = board.Add(ElementType::BlockerLock, {0, 0, Layer::Blocker});
    // Without this the second hit in the same step would not count, and the tests below compare
    // exact hit points.
    for (Element* piece : {&ice, &cover}) {
        piece->armor->oneHitOnStep = false;
        piece->armor->SetHp(5);
    }
    board.At({0, 0})->armor->isLocked = false;  // by the cover

    cover.armor->blockHit = false;
    // The first hit stops at the cover, 5 to 4. The second takes the cover to 3 and also reaches
    // the piece and the ice below.
    cover.armor->blockHitOnce = true;
    HitCell({0, 0});
    EXPECT_EQ(cover.armor->Hp(), 4);
    EXPECT_THAT(board.Hits(), ElementsAre("0"));
    EXPECT_EQ(ice.armor->Hp(), 5);

    HitCell({0, 0});
    EXPECT_EQ(cover.armor->Hp(), 3);
    EXPECT_THAT(board.Hits(), ElementsAre("1")) << "it shields from one hit only";
    EXPECT_EQ(ice.armor->Hp(), 4);

    // Now the cover stops each hit, so the piece keeps its count of 1 and the infection doesn't
    // get to the ground either.
    cover.armor->blockHit = true;
    HitCell({0, 0}, true);
    HitCell({0, 0}, true);
    EXPECT_THAT(board.Hits(), ElementsAre("1"));
    board.Frames(90);
    EXPECT_FALSE(InfectingExtentions::HasInfector(*board.Level().grid, {0, 0}));
}

TEST(CellHit, InfectsBareGroundButNoHoles) {
    HitBoard board({"o.#"});
    // The point at x = 3 lies outside the board, and hitting it must do no harm.
    for (Point p : {Point{0, 0}, Point{1, 0}, Point{2, 0}, Point{3, 0}}) HitCell(p, true);
    board.Frames(90);
    std::string infected;
    for (int x = 0; x < 3; ++x) infected += InfectingExtentions::HasInfector(*board.Level().grid, {x, 0}) ? 'i' : '.';
    EXPECT_EQ(infected, "ii.");
}

TEST(CellHit, SendsWavesUnlessThePieceIsHeld) {
    HitBoard board({"ooo", "ooo", "ooo"});
    auto hit = [&](Point p) {
        ShootingExtentions::AreaHit(*board.Level().grid, p, ElementType::ColorBomb, ElementType::ColorBomb, {}, false);
    };
    hit({1, 1});
    EXPECT_THAT(board.Hits(), ElementsAre("010", "111", "010"));
    // The lock keeps the hit from the piece in the lower left corner and also stops the wave, so
    // its neighbours {1, 0} and {0, 1} keep their counts.
    board.Add(ElementType::BlockerLock, {0, 0, Layer::Blocker}).armor->SetHp(1);
    hit({0, 0});
    EXPECT_THAT(board.Hits(), ElementsAre("010", "111", "010"));
}
