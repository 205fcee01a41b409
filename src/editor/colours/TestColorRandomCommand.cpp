/*
 * Fills a level's board again and again, counts the colours of its pieces, and logs them beside
 * the spread that equal chances would give. Each attempt builds a board, lets gravity run, counts
 * and destroys the board, in that order, since counting reads the current location. The counts
 * pile up in members and are logged after the last attempt; the expected spread is computed only
 * then, from the number of cells and colours.
 */
#include "editor/colours/TestColorRandomCommand.h"

#include <fmt/format.h>
#include <fmt/ranges.h>

#include <algorithm>
#include <cmath>
#include <utility>

#include "app/App.h"
#include "board/config/LocationData.h"
#include "board/grid/LocationGrid.h"
#include "board/pieces/Colorizer.h"
#include "board/pieces/Element.h"
#include "engine/base/Log.h"
#include "rules/builders/BuildLocCommand.h"
#include "rules/commands/GravityCommand.h"
#include "rules/level/Location.h"

TestColorRandomCommand::TestColorRandomCommand(std::shared_ptr<ILevelData> level, int attempts, int colorsCount)
    : locationData_(std::make_shared<LocationData>(std::move(level), true)),
      attempts_(attempts),
      colorsCount_(colorsCount) {}

Routine TestColorRandomCommand::Execute() {
    co_yield EndOfFrame{};
    for (int attempt = 0; attempt < attempts_; ++attempt) {
        co_yield std::make_shared<BuildLocCommand>(locationData_, true)->Run();
        co_yield std::make_shared<GravityCommand>(true)->Run();
        AddLogColors();
        App::Location()->Destroy();
    }
    LogResult();
}

void TestColorRandomCommand::AddLogColors() {
    const LocationGrid& grid = *App::Location()->grid;
    cells_ = grid.SizeX() * grid.SizeY();
    std::vector<int> counts(static_cast<size_t>(colorsCount_));
    for (Point place : grid.GetEnumerable(Layer::Match)) {
        const Ref<Element>& piece = grid[place];
        // Empty places and pieces without a colorizer get -1, so the check below drops them
        // together with colours outside the tested range.
        const int color = piece && piece->colorizer ? piece->colorizer->Color() : -1;
        if (color < 0 || color >= colorsCount_) continue;
        ++counts[static_cast<size_t>(color)];
        ++totalColors_[static_cast<size_t>(color)];
    }
    colorsLog_ += fmt::format("\n{}", fmt::join(counts, "\t"));
}

void TestColorRandomCommand::LogResult() const {
    Log::Warning("{}", colorsLog_);
    Log::Warning("{}", fmt::join(totalColors_, "\t"));
    Spread spread = CountProbabilities(cells_, colorsCount_);
    // Turns the likelihood for one board into an expected number of boards: 0.25 over 20 attempts
    // is 5. The averages are per board and stay as they are.
    for (auto* likely : {&spread.maxs, &spread.mins})
        for (double& one : *likely) one *= attempts_;
    Log::Warning("Maxs:   {:.3f}", fmt::join(spread.maxs, "\t"));
    Log::Warning("Mins:   {:.3f}", fmt::join(spread.mins, "\t"));
    Log::Warning("MinAvarage={:.3f}  MaxAverage={:.3f}", spread.minAverage, spread.maxAverage);
}

// Moves one unit from the last part that isn't 0 to its left neighbour and the rest of it to the
// end. A sum of 2 in three parts runs 002, 011, 020, 101, 110, 200. The parts mustn't be empty.
bool TestColorRandomCommand::NextSumVariant(std::vector<int>& parts) {
    size_t i = parts.size() - 1;
    while (i > 0 && parts[i] == 0) --i;
    if (i == 0) return false;
    // Cleared before the last part is written, as both can be the same one.
    const int part = std::exchange(parts[i], 0);
    ++parts[i - 1];
    parts.back() = part - 1;
    return true;
}

// Each way of splitting the cells stands for as many colourings as the multinomial coefficient says.
TestColorRandomCommand::Spread TestColorRandomCommand::CountProbabilities(int cells, int colorsCount) {
    // Sizes run from 0 to all cells, hence one more.
    const auto size = static_cast<size_t>(cells) + 1;
    // Logarithms, because factorials beyond 170 don't fit into a double.
    std::vector<double> logFactorials(size);
    for (size_t i = 1; i < size; ++i) logFactorials[i] = logFactorials[i - 1] + std::log(static_cast<double>(i));
    const double logAll = cells * std::log(static_cast<double>(colorsCount));
    Spread spread{std::vector<double>(size), std::vector<double>(size)};
    std::vector<int> parts(static_cast<size_t>(colorsCount));
    parts.back() = cells;
    do {
        // The share is cells! / (colours^cells * the product of each part!). Two cells in two
        // colours give 1/4 for (0,2), 1/2 for (1,1) and 1/4 for (2,0), so the largest part
        // averages 1.5.
        double logShare = logFactorials.back() - logAll;
        for (int part : parts) logShare -= logFactorials[static_cast<size_t>(part)];
        const double share = std::exp(logShare);
        const auto [min, max] = std::ranges::minmax(parts);
        spread.maxs[static_cast<size_t>(max)] += share;
        spread.mins[static_cast<size_t>(min)] += share;
        spread.maxAverage += share * max;
        spread.minAverage += share * min;
    } while (NextSumVariant(parts));
    return spread;
}
