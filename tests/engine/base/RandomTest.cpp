/*
 * Checks the seeded random numbers: a fixed sequence, an even spread and the edges of ranges.
 */
#include "engine/base/Random.h"

#include <gtest/gtest.h>

#include <array>
#include <climits>
#include <vector>

TEST(Random, GivesTheSameSequenceOnEveryMachine) {
    Random::Seed(42);
    std::vector<int> numbers;
    for (int i = 0; i < 6; ++i) numbers.push_back(Random::Range(0, 1000));
    EXPECT_EQ(numbers, (std::vector<int>{761, 418, 448, 266, 959, 409}));
}

TEST(Random, CoversItsRangeEvenly) {
    Random::Seed(1);
    std::array<int, 6> counts{};
    // The upper end is left out, so there are six values, -3 to 2, and adding 3 gives the indexes
    // 0 to 5.
    for (int i = 0; i < 60'000; ++i) ++counts.at(static_cast<size_t>(Random::Range(-3, 3) + 3));
    for (int count : counts) EXPECT_NEAR(count, 10'000, 400);
    for (int i = 0; i < 100; ++i) EXPECT_LT(Random::Range(INT_MIN, INT_MAX), INT_MAX);
    EXPECT_EQ(Random::Range(5, 5), 5);
    // A reversed range gives its first bound.
    EXPECT_EQ(Random::Range(5, 2), 5);
    for (int i = 0; i < 1000; ++i) {
        float value = Random::Range(2.f, 3.f);
        EXPECT_TRUE(value >= 2 && value <= 3);
    }
}
