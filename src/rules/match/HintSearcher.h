#pragma once

#include <optional>
#include <vector>

#include "rules/match/CellSet.h"
#include "rules/match/HintData.h"

class LocationGrid;

// Rates the matches that swaps would make, on the board as it is when this is made.
class HintSearcher {
public:
    explicit HintSearcher(const LocationGrid& grid);

    // For the piece at `from` moved onto `to`; none when that makes no match.
    std::optional<SwipeHintData> SimpleHintData(Point from, Point to);

private:
    int ColorAt(Point p) const;
    void SearchComponent(Point start, Point banned);
    std::optional<SwipeHintData> CalculateHintData();
    bool UseSquare(Point lowerLeft);

    const LocationGrid& grid_;
    std::vector<int> colors_;
    std::vector<Point> open_;
    CellSet found_;  // joined with the piece in its new cell
    CellSet used_;   // those that a figure takes
};
