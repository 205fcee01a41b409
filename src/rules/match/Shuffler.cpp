/*
 * Deals the shufflable pieces out again over the cells they came from. Shuffle first tries to
 * plant a move for one colour, then falls back on pure chance; both ways go through
 * TryArrangement, which writes to the real grid and asks the match core about the result. A failed
 * try stays on the board until the next one overwrites it, and only the end of MakeBadShuffle
 * brings the old order back.
 */
#include "rules/match/Shuffler.h"

#include <algorithm>

#include "board/grid/DirectionsConfig.h"
#include "board/grid/LocationGrid.h"
#include "board/pieces/Colorizer.h"
#include "board/pieces/Element.h"
#include "engine/base/OrderedMap.h"
#include "foundation/utils/ArrayUtil.h"
#include "rules/level/Location.h"
#include "rules/match/GridMatchAnalizer.h"
#include "rules/match/MatchCore.h"
#include "rules/match/PlacesForMatchFinder.h"

namespace {

constexpr int kShuffleTimes = 10;

}  // namespace

Shuffler::Shuffler() {
    const LocationGrid& grid = *Loc().grid;
    for (Point p : grid.GetEnumerable(Layer::Match)) {
        if (!GridMatchAnalizer::IsValidForShuffle(grid, p)) continue;
        // The same index in both lists means one piece and its own cell; MakeBadShuffle relies on
        // this to restore the board.
        pieces_.push_back(grid[p]);
        points_.push_back(p);
    }
}

bool Shuffler::Shuffle() { return TryPrepareMove() || MakeBadShuffle(); }

bool Shuffler::TryPrepareMove() {
    std::vector<Pieces> colors = FillSameColorsList();
    std::vector<PalaceForMatch> places = PlacesForMatchFinder(*Loc().grid, points_).GetPlacesForBuildMatch();
    ArrayUtil::Shuffle(places);
    for (const PalaceForMatch& place : places) {
        for (const Pieces& sameColor : colors) {
            // A negative place colour takes any colour. A place of three cells needs three pieces:
            // two for the line and one for the side.
            bool fits = place.color < 0 || place.color == sameColor.front()->colorizer->Color();
            if (fits && sameColor.size() >= place.pointsForElements.size() && TryApplyPattern(place, sameColor))
                return true;
        }
    }
    return false;
}

std::vector<Shuffler::Pieces> Shuffler::FillSameColorsList() const {
    OrderedMap<int, Pieces> colors;
    for (const Ref<Element>& piece : pieces_)
        if (piece->colorizer) colors[piece->colorizer->Color()].push_back(piece);
    std::vector<Pieces> lists;
    for (auto& [color, pieces] : colors) lists.push_back(std::move(pieces));
    return lists;
}

// Fills the line except for one cell, and puts another piece of the colour beside that one.
bool Shuffler::TryApplyPattern(const PalaceForMatch& place, const Pieces& sameColor) {
    std::vector<Point> gaps = place.pointsForElements;
    ArrayUtil::Shuffle(gaps);
    // Only the first gap that has a side cell right next to it is tried; when that fails, the
    // whole pattern is given up.
    for (Point gap : gaps) {
        std::vector<Point> planned = gaps;
        std::erase(planned, gap);
        std::vector<Point> sides = place.sidePoints;
        std::erase_if(sides, [gap](Point side) { return (side - gap).Manhattan() != 1; });
        if (planned.empty() || sides.empty()) continue;

        // For a line of three, planned holds two cells here and three pieces are taken; the third
        // goes to the side cell pushed below.
        Pieces pieces(sameColor.begin(), sameColor.begin() + static_cast<std::ptrdiff_t>(planned.size()) + 1);
        ArrayUtil::Shuffle(sides);
        for (Point side : sides) {
            planned.push_back(side);
            for (int i = 0; i < kShuffleTimes; ++i)
                if (TryArrangement(pieces, planned)) return true;
            planned.pop_back();
        }
        return false;
    }
    return false;
}

bool Shuffler::MakeBadShuffle() {
    for (int i = 0; i < kShuffleTimes; ++i)
        if (TryArrangement({}, {})) return true;
    Arrange(pieces_, points_);
    return false;
}

bool Shuffler::TryArrangement(const Pieces& planned, const std::vector<Point>& plannedPoints) {
    Pieces pieces = planned;
    std::vector<Point> points = plannedPoints;
    // Planned pieces and planned cells lead their lists, so equal indexes pair them, and the
    // shuffled rest fills the other cells.
    Pieces others = pieces_;
    ArrayUtil::Shuffle(others);
    for (const Ref<Element>& piece : others)
        if (!ArrayUtil::Contains(planned, piece)) pieces.push_back(piece);
    for (Point point : points_)
        if (!ArrayUtil::Contains(plannedPoints, point)) points.push_back(point);
    Arrange(pieces, points);
    return Loc().core->IsGridCorrectToStart();
}

void Shuffler::Arrange(const Pieces& pieces, const std::vector<Point>& points) {
    LocationGrid& grid = *Loc().grid;
    // Empties all the cells before filling the first, because the new cell of one piece may be the
    // old cell of another.
    for (Point point : points) grid.Set(point, nullptr);
    for (size_t i = 0; i < pieces.size(); ++i) grid.Set(points[i], pieces[i]);
}
