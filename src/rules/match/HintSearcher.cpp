/*
 * Works out what match a swap would make, without touching the grid. The constructor notes the
 * colour of each cell, SearchComponent gathers the connected cells of one colour, and
 * CalculateHintData looks for lines, crosses and squares among them. The colours are a snapshot,
 * so a changed board needs a new searcher, and each search overwrites the buffers of the last.
 */
#include "rules/match/HintSearcher.h"

#include <algorithm>
#include <array>
#include <ranges>

#include "board/grid/DirectionsConfig.h"
#include "board/grid/LocationGrid.h"
#include "rules/match/MatchExtentions.h"

HintSearcher::HintSearcher(const LocationGrid& grid)
    : grid_(grid), found_(grid.SizeX(), grid.SizeY()), used_(grid.SizeX(), grid.SizeY()) {
    // Column by column, which is the order that the index in ColorAt expects.
    for (int x = 0; x < grid.SizeX(); ++x)
        for (int y = 0; y < grid.SizeY(); ++y) colors_.push_back(MatchExtentions::GetMatchableColor(grid, {x, y}));
}

int HintSearcher::ColorAt(Point p) const {
    if (!grid_.Exist(p)) return -1;
    return colors_[static_cast<size_t>(p.x) * static_cast<size_t>(grid_.SizeY()) + static_cast<size_t>(p.y)];
}

std::optional<SwipeHintData> HintSearcher::SimpleHintData(Point from, Point to) {
    SearchComponent(to, from);
    if (found_.Points().size() < 3) return {};
    auto hint = CalculateHintData();
    if (!hint) return {};
    hint->wrongElement = grid_[to];
    hint->correctElement = grid_[from];
    return hint;
}

// The cells that hang together with `start` and have the colour of the piece that comes there from `banned`. Depth
// first, the upper neighbour before the right, lower and left one.
void HintSearcher::SearchComponent(Point start, Point banned) {
    // Cleared before the colour check, so a piece without a colour leaves no cells and
    // SimpleHintData gives up.
    found_.Clear();
    int color = ColorAt(banned);
    if (color < 0) return;
    open_ = {start};
    while (!open_.empty()) {
        Point p = open_.back();
        open_.pop_back();
        // Several neighbours may have pushed the same cell before it was taken.
        if (found_.Contains(p)) continue;
        found_.Add(p);
        // The stack hands back the last push first, so pushing in reverse visits the directions in
        // their listed order.
        for (Point direction : DirectionsConfig::kDirections | std::views::reverse) {
            Point next = p + direction;
            // The banned cell is left out because its piece is the one that moves to the start.
            if (next != banned && ColorAt(next) == color) open_.push_back(next);
        }
    }
}

std::optional<SwipeHintData> HintSearcher::CalculateHintData() {
    used_.Clear();
    SwipeHintData hint;
    for (Point p : found_.Points()) {
        int width = found_.Run(p, {1, 0}) + found_.Run(p, {-1, 0}) + 1;
        int height = found_.Run(p, {0, 1}) + found_.Run(p, {0, -1}) + 1;
        int longest = std::max(width, height);
        // Stops at the first square, so the cells of further ones aren't marked by this.
        hint.hasSquare = hint.hasSquare || UseSquare(p);
        hint.hasLine4 |= longest >= 4;
        hint.hasLine5 |= longest >= 5;
        if (longest < 3) continue;
        hint.hasLine3 = true;
        used_.Add(p);
        if (std::min(width, height) < 3) continue;
        hint.hasCross = true;
        // The crossing cell lies in both lines: 3 wide and 4 high gives 6.
        hint.maxCross = std::max(hint.maxCross, width + height - 1);
    }
    if (!hint.hasSquare && !hint.hasLine3) return {};
    // Copied from found_ to keep the order of the search.
    std::ranges::copy_if(found_.Points(), std::back_inserter(hint.highlightPoints),
                         [this](Point p) { return used_.Contains(p); });
    return hint;
}

bool HintSearcher::UseSquare(Point lowerLeft) {
    std::array square{lowerLeft, lowerLeft + Point{0, 1}, lowerLeft + Point{1, 0}, lowerLeft + Point{1, 1}};
    if (!std::ranges::all_of(square, [this](Point p) { return found_.Contains(p); })) return false;
    for (Point p : square) used_.Add(p);
    return true;
}
