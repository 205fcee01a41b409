/*
 * Checks how parasites spread over the pieces beside them at the end of a cycle. The board is
 * drawn with 'P' for a parasite, the controller groups touching parasites into areas, and the
 * tests end cycles or kill single parasites and then compare the number of parasites and the sizes
 * of the areas. A fresh area counts as hurt, so a test needs two cycles to see the first growth.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "board/armour/BaseArmor.h"
#include "board/model/LocProgress.h"
#include "rules/level/DecoratorController.h"
#include "rules/match/DrawnBoard.h"
#include "rules/parasite/ParasiteController.h"
#include "rules/turn/EventBus.h"

namespace {

// 'P' stands for a parasite.
struct InfectedBoard : DrawnBoard {
    // Healthy works on a copy, so the rows still hold their 'P' in the body, where the parasites
    // are put into the cells that the base left empty. They are on the board before the controller
    // is added and play begins.
    explicit InfectedBoard(std::vector<std::string> rows) : DrawnBoard(Healthy(rows)) {
        int height = static_cast<int>(rows.size());
        for (int y = 0; y < height; ++y)
            for (int x = 0; x < static_cast<int>(rows[0].size()); ++x)
                if (rows[static_cast<size_t>(height - 1 - y)][static_cast<size_t>(x)] == 'P')
                    Put(ElementType::Parasite, {x, y});
        location->decoratorController = Bus().Object().Add<DecoratorController>();
        controller = &Bus().AddHandler<ParasiteController>();
        location->Play();
    }
    static std::vector<std::string> Healthy(std::vector<std::string> rows) {
        for (std::string& row : rows) std::ranges::replace(row, 'P', '.');
        return rows;
    }
    // A single direct hit is enough to remove a parasite, and the areas follow at once, without a
    // cycle or a frame.
    void Kill(Point point) { At(point)->armor->Hit(ElementType::Null, HitType::Dirrect); }
    int Count() {
        int count = 0;
        for (const auto& piece : location->grid->GetAllElementsOnLayer(Layer::Match))
            count += piece->type == ElementType::Parasite;
        return count;
    }
    // The sizes stand in the controller's own order, which the tests compare as well.
    std::vector<size_t> Areas() const {
        std::vector<size_t> sizes;
        for (const ParasiteArea& area : controller->InfectedAreas()) sizes.push_back(area.Nodes().size());
        return sizes;
    }
    void EndCycle() {
        Bus().EndCycle();
        // Gives whatever the end of the cycle has started 180 frames to finish before the board is
        // looked at.
        World::Frames(180);
    }

    ParasiteController* controller;
};

}  // namespace

TEST(Parasite, LeavesPiecesWithABubbleAlone) {
    InfectedBoard board({"000", "0P0", "000"});
    // Three of the four neighbours get a bubble, so just (1, 2) is left to grow into.
    for (Point beside : {Point{0, 1}, Point{2, 1}, Point{1, 0}})
        board.location->decoratorController->AddDecorationTo(ElementType::Bubble, *board.At(beside));
    // The first cycle passes without growth, the second takes (1, 2).
    for (int i = 0; i < 2; ++i) board.EndCycle();
    EXPECT_EQ(board.At({1, 2})->type, ElementType::Parasite);
    // The third parasite comes from the new one above, which has plain pieces beside it; the
    // pieces with a bubble are still simple.
    board.EndCycle();
    EXPECT_EQ(board.Count(), 3);
    for (Point beside : {Point{0, 1}, Point{2, 1}, Point{1, 0}})
        EXPECT_EQ(board.At(beside)->type, ElementType::Simple) << beside.ToString();
}

TEST(Parasite, EveryAreaGrowsAtTheEndOfACycleUnlessItWasHurt) {
    InfectedBoard board({"0123012", "PP301PP", "1230123"});
    EXPECT_THAT(board.Areas(), testing::ElementsAre(2u, 2u));
    board.EndCycle();  // areas begin as hurt ones
    EXPECT_EQ(board.Count(), 4);
    // The left area goes from 2 to 1 and is spared as a hurt one, while the right one goes from 2
    // to 3.
    board.Kill({0, 1});
    board.EndCycle();
    EXPECT_EQ(board.Count(), 4);  // one lost, one grown by the other area
    EXPECT_THAT(board.Areas(), testing::ElementsAre(1u, 3u));
    // Nothing was hurt since the last cycle, so both areas grow: 1 + 3 becomes 2 + 4.
    board.EndCycle();
    EXPECT_EQ(board.Count(), 6);
}

TEST(Parasite, AnAreaFallsApartWhenItsMiddleIsRemoved) {
    InfectedBoard board({"01010", "PPPPP", "01010"});
    board.Kill({2, 1});
    EXPECT_THAT(board.Areas(), testing::ElementsAre(2u, 2u));
    // With both its parasites gone, the left area leaves the list instead of staying as an empty
    // one.
    board.Kill({0, 1});
    board.Kill({1, 1});
    EXPECT_THAT(board.Areas(), testing::ElementsAre(2u));
}

TEST(Parasite, GrowthThatJoinsTwoAreasMakesOneOfThem) {
    // The holes leave one open column. Both ends take the 0 next to them in the same cycle, so the
    // two areas of 2 meet in the middle.
    InfectedBoard board({"###P###", "###0###", "###0###", "###P###"});
    board.EndCycle();
    board.EndCycle();
    EXPECT_EQ(board.Count(), 4);
    EXPECT_THAT(board.Areas(), testing::ElementsAre(4u));
}

TEST(Parasite, WhatItEatsCountsForNothing) {
    InfectedBoard board({"P0"});
    board.EndCycle();
    board.EndCycle();
    // The 0 was really eaten, so the zeros below are not there just because nothing happened.
    EXPECT_EQ(board.Count(), 2);
    const LocProgress& progress = *board.location->model->progress;
    EXPECT_EQ(progress.totalDestroyedColors.Total(0), 0);
    EXPECT_EQ(progress.totalDestroyedElements.Total(ElementType::Simple), 0);
    EXPECT_EQ(board.location->model->score->data.Value(), 0);
}

TEST(Parasite, EatsOnlyWhatItLikesAndCanReach) {
    // Every neighbour is barred in its own way: a hole above, a movable blocker at the left, a
    // piece in a hole at the right and a locked one below. The free pieces at the corners are out
    // of reach, as growth doesn't go diagonally.
    InfectedBoard board({"2#2", "mP0", "212"});
    board.Put(ElementType::Empty, {2, 1, Layer::Fore});  // a piece in a hole
    board.Put(ElementType::BlockerLock, {1, 0, Layer::Blocker});
    board.EndCycle();
    board.EndCycle();
    EXPECT_EQ(board.Count(), 1);
}
