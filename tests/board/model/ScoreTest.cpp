/*
 * Checks the points, star thresholds and compliments of a level, together with the tables behind
 * them. ScoringConfig, RewardsConfig and LocConfig are asked directly through static members,
 * while Score lives in a scene and is driven by the calls a board would make. Score keeps its
 * total from call to call, so tests compare differences or reckon with the earlier sum.
 */
#include "board/model/Score.h"

#include <gtest/gtest.h>

#include "board/config/HeardLog.h"
#include "board/config/LocConfig.h"
#include "board/config/RewardsConfig.h"
#include "board/config/ScoringConfig.h"
#include "board/config/TipModel.h"
#include "engine/scene/World.h"

namespace {

TEST(Scoring, FewerHitPointsLeftGiveMore) {
    using Scoring = ScoringConfig;
    EXPECT_EQ(Scoring::GetHitScore(ElementType::SimpleBlocker, 0), 75);
    // A match is worth more than another hit, 300 against 75 with nothing left, and the value
    // falls as more points remain: 150 with 3, 100 with 9.
    EXPECT_EQ(Scoring::GetMatchHitScore(ElementType::SimpleBlocker, 0), 300);
    EXPECT_EQ(Scoring::GetMatchHitScore(ElementType::SimpleBlocker, 3), 150);
    EXPECT_EQ(Scoring::GetMatchHitScore(ElementType::SimpleBlocker, 9), 100);
    EXPECT_EQ(Scoring::GetMatchHitScore(ElementType::Simple, 0), 0);
    // Steps out of range still give points: 1500 for -1 and 500 for 40.
    EXPECT_EQ(Scoring::GetDropDownScore(-1), 1500);
    EXPECT_EQ(Scoring::GetDropDownScore(40), 500);
    HeardLog log;
    EXPECT_EQ(Scoring::GetHitScore(ElementType::Jelly, -1), 0);
    EXPECT_EQ(log.lines, std::vector<std::string>{"TryGetScore error.  Type = Jelly   Health = -1"});
}

TEST(Rewards, GrowWithEachContinue) {
    EXPECT_TRUE(RewardsConfig::GetPrefailContinueReward(1).ToList().empty());
    EXPECT_EQ(RewardsConfig::GetPrefailContinueReward(7).ToList(),
              (std::vector{ElementType::AreaBomb, ElementType::ColorBomb, ElementType::RowBomb}));
}

TEST(LocConfig, SpeedFollowsTheTimeScale) {
    // The scale is static and would carry over into later tests, so it is set back to 1 at the
    // end.
    LocConfig::timeScale = 2;
    EXPECT_FLOAT_EQ(LocConfig::StepTime(), 0.16f);
    EXPECT_FLOAT_EQ(LocConfig::BaseSpeed(), 1000);
    LocConfig::timeScale = 1;
}

// listening is declared last and so destroyed first, before the lines its listener writes to.
// LogEvent is static and outlives the fixture.
class ScoreTest : public testing::Test {
protected:
    ScoreTest() {
        listening += Score::LogEvent.Add([this](const std::string& line) { lines.push_back(line); });
    }
    int Added(const std::function<void()>& act) {
        int before = score.data.Value();
        act();
        return score.data.Value() - before;
    }

    World world;
    Score& score = SceneObject::Create("Level").Add<Score>();
    std::vector<std::string> lines;
    Subscriptions listening;
};

TEST_F(ScoreTest, StarsAreCalculatedInSinglePrecision) {
    // A factor below 1 doesn't pull three stars under 15000. In single precision 15000 * 1.05
    // falls just short of 15750 and is cut to 15749; two stars lie halfway, at 15374.5, cut to
    // 15374.
    score.Initialize(15000, 0.5f);
    EXPECT_EQ(score.ThreeStarsScore(), 15749);
    EXPECT_EQ(score.TwoStarsScore(), 15374);
    score.Initialize(15000, 2.5f);
    EXPECT_EQ(score.ThreeStarsScore(), 37500);
    EXPECT_EQ(score.TwoStarsScore(), 26250);
    score.AddScore(18750);
    // Negative points are ignored: 18750 / 37500 is exactly 0.5, which 18700 would miss.
    score.AddScore(-50);
    EXPECT_FLOAT_EQ(score.Progress(), 0.5f);
    // With a target of 0 there is nothing to divide by, and progress counts as full.
    score.Initialize(0, 2.5f);
    EXPECT_EQ(score.Progress(), 1);
    // The product is 2e12, far beyond an int, and must not turn into a negative threshold.
    score.Initialize(2'000'000'000, 1000);
    EXPECT_GT(score.TwoStarsScore(), 0) << "a level file may ask for anything";
}

TEST_F(ScoreTest, CountsWhatHappensOnTheBoard) {
    EXPECT_EQ(Added([&] { score.Match(4); }), 500);
    // Null as the last argument means that a match made the hit; a bomb there gives the lower
    // score of a plain hit.
    EXPECT_EQ(Added([&] { score.HitElement(ElementType::SimpleBlocker, 0, ElementType::Null); }), 300);
    EXPECT_EQ(Added([&] { score.HitElement(ElementType::SimpleBlocker, 0, ElementType::AreaBomb); }), 75);
    EXPECT_EQ(Added([&] { score.HitElement(ElementType::Simple, 0, ElementType::Null); }), 0);
    EXPECT_EQ(Added([&] { score.DestroyElement(ElementType::ColorBomb); }), 500);
    EXPECT_EQ(Added([&] { score.DestroyElement(ElementType::Simple); }), 0);
    EXPECT_EQ(Added([&] { score.DropDownCollected(2); }), 1000);
    // Each line begins with the total before the addition. The two calls worth 0 leave no line.
    EXPECT_EQ(lines, (std::vector<std::string>{"0 | Add 500. Match 4", "500 | Add 300. Match SimpleBlocker",
                                               "800 | Add 75. Hit SimpleBlocker", "875 | Add 500. Destroy ColorBomb",
                                               "1375 | Add 1000. DropDown on step 2"}));
    score.OnBeginPlay();
    EXPECT_EQ(score.data.Value(), 0);
}

TEST_F(ScoreTest, ComplimentsFollowTheMatchesOfOneMove) {
    int matches = 0;
    for (auto [count, level] : {std::pair(4, 0), {5, 1}, {6, 1}, {7, 2}, {9, 2}, {10, 3}}) {
        // matches carries over from one pair to the next, so only the missing calls are made, such
        // as one more from 4 to 5.
        for (; matches < count; ++matches) score.Match(3);
        EXPECT_EQ(score.GetComplimentLevel(), level) << count;
    }
    score.OnCycleStart(true);
    EXPECT_EQ(score.GetComplimentLevel(), 0);
}

TEST_F(ScoreTest, FastCompletionSpendsTheMoves) {
    ActiveData<int> moves(3);
    score.FastCountOnComplete(2, moves);
    EXPECT_EQ(score.data.Value(), 1000 + 7500);
    EXPECT_EQ(moves.Value(), 0);
    constexpr int kMost = std::numeric_limits<int>::max();
    // Even one point per move on top of the 8500 already there would overflow, so the sum has to
    // stop at the largest int.
    moves.SetValue(kMost);
    score.FastCountOnComplete(0, moves);
    EXPECT_EQ(score.data.Value(), kMost);
    EXPECT_EQ(moves.Value(), 0);
}

}  // namespace
