/*
 * Checks the random numbers of a level and the helpers that draw from lists. The controller is
 * tested for its repeatable test mode and the bounds of its ranges, the helpers for fair order,
 * weights and obedience to the seed. Where chance decides, thousands of draws are counted and
 * compared with wide limits, so that a fair generator practically doesn't fail.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <numeric>

#include "engine/base/OrderedMap.h"
#include "engine/base/Random.h"
#include "foundation/types/Directions.h"
#include "foundation/types/Point.h"
#include "rules/RunningLevel.h"
#include "rules/turn/RandomController.h"
#include "rules/turn/RandomUtils.h"

using testing::Each;
using testing::ElementsAre;
using testing::UnorderedElementsAre;

namespace {

// Ten numbers from 0 to 999, enough that two unrelated sequences practically can't agree.
std::vector<int> Draws(RandomController& random) {
    std::vector<int> draws(10);
    for (int& draw : draws) draw = random.RandomInt(0, 1000);
    return draws;
}

}  // namespace

TEST(RandomController, TestLevelsRepeatAndOthersDont) {
    RunningLevel level;
    auto& first = level.Bus().AddHandler<RandomController>();
    auto& second = level.Bus().AddHandler<RandomController>();
    EXPECT_NE(Draws(first), Draws(second));
    first.SetTestMode(true);
    second.SetTestMode(true);
    auto draws = Draws(first);
    EXPECT_EQ(draws, Draws(second));
    // Turning the mode on a second time doesn't start the sequence again.
    first.SetTestMode(true);
    EXPECT_NE(Draws(first), draws) << "the sequence goes on";
    draws.resize(4);
    // Pins the numbers themselves, so a change to the generator or to the way a range is drawn
    // shows up here.
    EXPECT_THAT(draws, ElementsAre(755, 639, 752, 136)) << "on every machine";
}

TEST(RandomController, RangesLeaveOutTheirEnd) {
    RunningLevel level;
    auto& random = level.Bus().AddHandler<RandomController>();
    // A range without any number gives back its start.
    EXPECT_EQ(random.RandomInt(3, 3), 3);
    std::vector<int> counts(3), directions(4), signs(3);
    for (int i = 0; i < 1000; ++i) {
        // The draw is -1, 0 or 1, and adding 1 makes it an index from 0 to 2. A number outside the
        // range makes at() throw, which fails the test.
        ++counts.at(static_cast<size_t>(random.RandomInt(-1, 2) + 1));
        ++directions.at(static_cast<size_t>(random.RandomEnum<Directions>()));
        ++signs.at(static_cast<size_t>(random.RandomSign() + 1));
        float number = random.RandomFloat(2, 3);
        // Unlike the whole numbers, a float may reach the upper end.
        EXPECT_TRUE(number >= 2 && number <= 3);
    }
    // Of 1000 draws about 333 fall to each number, 250 to each direction and 500 to each sign; the
    // middle counter proves that a sign is not 0.
    EXPECT_THAT(counts, Each(testing::Gt(250)));
    EXPECT_THAT(directions, Each(testing::Gt(180)));
    EXPECT_THAT(signs, ElementsAre(testing::Gt(400), 0, testing::Gt(400)));
}

TEST(RandomUtils, EmptyListsGiveTheDefault) {
    // A list of numbers gives 0 and a list of points the zero point, so a caller can't tell an
    // empty list from a drawn default.
    EXPECT_EQ(RandomUtils::GetRandomElement(std::vector<int>()), 0);
    EXPECT_EQ(RandomUtils::GetRandomElement(std::vector<Point>()), Point::Zero());
    EXPECT_EQ(RandomUtils::GetRandomElement(std::vector<int>{7}), 7);
}

TEST(RandomUtils, EveryOrderComesUp) {
    World world;
    std::map<std::vector<int>, int> orders;
    // Three items have six orders, so 6000 rounds give each about 1000.
    for (int i = 0; i < 6000; ++i) {
        std::vector<int> list = {1, 2, 3};
        RandomUtils::RandomizeList(list);
        ++orders[list];
    }
    ASSERT_EQ(orders.size(), 6u);
    for (const auto& [order, count] : orders) EXPECT_NEAR(count, 1000, 150);
}

TEST(RandomUtils, WeightsDecide) {
    World world;
    // The weights add up to 10, so "rare" has one chance in ten, about 500 of the 5000 draws, and
    // a weight of 0 is not drawn.
    OrderedMap<std::string, int> weights = {{"never", 0}, {"rare", 1}, {"often", 9}};
    std::map<std::string, int> drawn;
    for (int i = 0; i < 5000; ++i) ++drawn[RandomUtils::ByProbability(weights)];
    EXPECT_EQ(drawn["never"], 0);
    EXPECT_NEAR(drawn["rare"], 500, 100);
}

// A run of the application with the same seed draws the same.
TEST(RandomUtils, FollowsTheSeedOfTheRun) {
    // Each run makes its own world and seeds it anew, so nothing is left over from the first run
    // when the second one shuffles its 20 numbers.
    auto run = [] {
        World world;
        Random::Seed(5);
        std::vector<int> list(20);
        std::iota(list.begin(), list.end(), 0);
        RandomUtils::RandomizeList(list);
        return list;
    };
    EXPECT_EQ(run(), run());
}
