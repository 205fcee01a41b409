/*
 * Runs the explosions of the lights on a full board and compares the hits with their shapes, then
 * runs the command that picks the cells itself on a level with a goal. Hits are read as rows of
 * digits, the last row being y = 0.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "effects/lights/XmasLightsExplosions.h"
#include "effects/lights/XmasLightsExplosionsCommand.h"
#include "rules/hits/ExplosionTargetExtentions.h"
#include "rules/hits/HitBoard.h"
#include "rules/level/LevelHost.h"

using testing::ElementsAre;

namespace {

const std::vector<std::string> kLitBoard(5, "ooooooo");

void RunToItsEnd(const std::shared_ptr<IAsyncCommand>& explosion) {
    // Held until the explosion is over, so that falling pieces don't shift the counts.
    auto fall = HitBoard::HoldPieces();
    HitBoard::Level().queue->ExecuteSimultaniously(explosion, StepQueuePriority::Automatch);
    for (int i = 0; i < 300 && !explosion->IsCompleted(); ++i) World::Frames(1);
    EXPECT_TRUE(explosion->IsCompleted());
}

}  // namespace

TEST(XmasLights, EachExplodesInItsShape) {
    constexpr Point kCell{2, 2};
    {
        HitBoard board(kLitBoard);
        RunToItsEnd(std::make_shared<XmasLightsCrossSmallExplosionCommand>(kCell));
        EXPECT_THAT(board.Hits(), ElementsAre("0000000", "0010000", "0111000", "0010000", "0000000"));
    }
    {
        HitBoard board(kLitBoard);
        RunToItsEnd(std::make_shared<XmasLightsAreaExplosionCommand>(Point{0, 0}));
        // In the corner four cells remain to be hit, and nothing may be struck outside the board.
        EXPECT_THAT(board.Hits(), ElementsAre("0000000", "0000000", "0000000", "1100000", "1100000"));
    }
    {
        HitBoard board(kLitBoard);
        RunToItsEnd(std::make_shared<XmasLightsCrossBigExplosionCommand>(kCell));
        EXPECT_THAT(board.Hits(), ElementsAre("0010000", "0010000", "1111111", "0010000", "0010000"));
        // Without a cell the command must still complete, and it adds no hit: the counts are those
        // of the run before.
        RunToItsEnd(std::make_shared<XmasLightsCrossBigExplosionCommand>(std::nullopt));
        EXPECT_THAT(board.Hits(), ElementsAre("0010000", "0010000", "1111111", "0010000", "0010000"));
    }
}

TEST(XmasLights, ComeDownWhereTheGoalsNeedThem) {
    struct Wreath : LevelHost {
        void SpendXmasLights() override { ++spent; }
        int spent = 0;
    };
    BuiltLevel level({"#####", "0#1#2"});
    // The goal asks for colour 2, which only {4, 0} has, so the single light must come down there.
    level.Task(ElementType::Simple, 5).color = 2;
    level.Build();
    auto wreath = std::make_shared<Wreath>();
    LevelHost::SetCurrent(wreath);
    level.Level().queue->Add(std::make_shared<XmasLightsExplosionsCommand>(1), StepQueuePriority::Finalize);
    EXPECT_TRUE(level.Settle());
    EXPECT_EQ(wreath->spent, 1);
    EXPECT_TRUE(level.At({0, 0}));
    EXPECT_TRUE(level.At({2, 0}));
    EXPECT_FALSE(level.At({4, 0}));
    EXPECT_FALSE(ExplosionTargetExtentions::FindBestTarget(*level.Level().grid, *level.Model().goals))
        << "all three cells stay taken for this level";
    // The current host is static and would otherwise reach into the tests that follow.
    LevelHost::SetCurrent(nullptr);
}
