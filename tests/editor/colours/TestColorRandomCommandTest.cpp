/*
 * Counts the most and least frequent colour in each colouring of a small board and holds the
 * computed probabilities against that, then checks the average for a board too large to enumerate.
 */
#include "editor/colours/TestColorRandomCommand.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <cmath>

// Against all colourings of a board, one by one.
TEST(TestColorRandomCommand, TellsHowChanceSpreadsColours) {
    constexpr int kCells = 9, kColors = 4;
    const int all = static_cast<int>(std::pow(kColors, kCells));
    std::vector<double> maxs(kCells + 1);
    double mins = 0;
    for (int coloring = 0; coloring < all; ++coloring) {
        std::vector<int> counts(kColors);
        // Reads the colouring as a base-4 number, one digit per cell: 6 gives colour 2 to cell 0,
        // colour 1 to cell 1 and colour 0 to the other seven.
        for (int cell = 0, rest = coloring; cell < kCells; ++cell, rest /= kColors)
            ++counts[static_cast<size_t>(rest % kColors)];
        const auto [min, max] = std::ranges::minmax(counts);
        maxs[static_cast<size_t>(max)] += 1.0 / all;
        mins += static_cast<double>(min) / all;
    }
    const auto spread = TestColorRandomCommand::CountProbabilities(kCells, kColors);
    for (size_t i = 0; i < maxs.size(); ++i) EXPECT_NEAR(spread.maxs[i], maxs[i], 1e-9) << i;
    EXPECT_NEAR(spread.minAverage, mins, 1e-9);
    EXPECT_NEAR(TestColorRandomCommand::CountProbabilities(100, kColors).maxAverage, 29.9, 1) << "the largest board";
}
