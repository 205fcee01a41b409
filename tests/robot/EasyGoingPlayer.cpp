/*
 * Picks a move as a player would who overlooks some. Choice does the whole search in its
 * constructor: it goes over the cells of the board, rates swaps that match and bombs that can go
 * off with MoveWorth, and lets chance decide which of them are noticed. The best noticed one is
 * the answer. There may be none even though moves exist, and another call can choose differently
 * on the same board.
 */
#include "robot/EasyGoingPlayer.h"

#include <algorithm>
#include <utility>

#include "board/armour/BaseArmor.h"
#include "board/config/ElementTypeMap.h"
#include "board/grid/DirectionsConfig.h"
#include "board/grid/LocationGrid.h"
#include "board/grid/TestExtentions.h"
#include "board/pieces/Colorizer.h"
#include "board/pieces/Element.h"
#include "engine/base/Random.h"
#include "robot/MoveWorth.h"
#include "rules/level/Location.h"
#include "rules/match/HintSearcher.h"
#include "rules/match/ReactionsConfig.h"

namespace {

// A move is noticed when Random::Value() is below its limit, so a higher limit means that fewer
// are missed.
constexpr float kSeenMatches = 0.3f;
constexpr float kSeenBombs = 0.6f;
// A fixed worth for swapping two bombs that react with each other, in place of counting the cells
// they hit.
constexpr float kTwoBombs = 13;

// Distances are in steps along rows and columns, so away from the edges an AreaBomb reaches 13
// cells and a FlyBomb 5, its own included. Other types reach none here.
std::vector<Point> ReachOfBomb(const LocationGrid& grid, ElementType type, Point centre) {
    std::vector<Point> cells;
    for (int x = 0; x < grid.SizeX(); ++x) {
        for (int y = 0; y < grid.SizeY(); ++y) {
            Point cell{x, y};
            int distance = (cell - centre).Manhattan();
            bool reached =
                (type == ElementType::RowBomb && y == centre.y) || (type == ElementType::ColumnBomb && x == centre.x) ||
                (type == ElementType::AreaBomb && distance <= 2) || (type == ElementType::FlyBomb && distance <= 1);
            if (reached) cells.push_back(cell);
        }
    }
    return cells;
}

std::vector<Point> CellsOfColour(const LocationGrid& grid, int colour) {
    std::vector<Point> cells;
    for (Point cell : grid.GetEnumerable(Layer::Match))
        if (grid.Contains(cell) && grid[cell]->colorizer && grid[cell]->colorizer->Color() == colour)
            cells.push_back(cell);
    return cells;
}

// Only the first shape that applies counts, from the most valuable down: a match with both a cross
// and a line of four adds 6, not 10.
void AddNewBomb(MoveWorth& worth, const SwipeHintData& match) {
    if (match.hasLine5)
        worth.AddNewBomb(ElementType::ColorBomb, 9);
    else if (match.hasCross)
        worth.AddNewBomb(ElementType::AreaBomb, 6);
    else if (match.hasLine4)
        worth.AddNewBomb(ElementType::RowBomb, 4);
    else if (match.hasSquare)
        worth.AddNewBomb(ElementType::FlyBomb, 3);
}

// Goes through all moves, and keeps the best of those that are noticed.
class Choice {
public:
    explicit Choice(const LocationGrid& grid) : grid_(grid), searcher_(grid) {
        for (Point cell : grid.GetEnumerable(Layer::Match)) {
            if (!grid.TakePartInMatch(cell) || !grid[cell]) continue;
            if (ElementTypeMap::IsBomb(grid[cell]->type)) LookAtBomb(cell);
            // Looking in two directions is enough to meet each pair of neighbours once, as
            // LookAtMatch tries both pieces of a swap.
            for (Point way : {Point{1, 0}, Point{0, 1}})
                if (CanSwap(cell, cell + way)) LookAtMatch(cell, cell + way);
        }
    }

    std::optional<PlayerMove> best;

private:
    bool CanSwap(Point cell, Point other) const {
        return TestExtentions::CanSwipe(grid_, cell, other) && grid_.TakePartInMatch(other);
    }

    // Both pieces may match after the swap, and then their worths add up. Chance is asked once for
    // the swap, not for each match.
    void LookAtMatch(Point cell, Point other) {
        MoveWorth worth;
        bool matches = false;
        for (auto [from, to] : {std::pair(cell, other), std::pair(other, cell)}) {
            auto match = searcher_.SimpleHintData(from, to);
            if (!match) continue;
            matches = true;
            worth.AddMatch(match->highlightPoints);
            AddNewBomb(worth, *match);
        }
        if (matches && Random::Value() < kSeenMatches) Keep({cell, other}, worth.Total());
    }

    void LookAtBomb(Point cell) {
        const Element& bomb = *grid_[cell];
        // Asked once for the bomb, so either all its moves are considered or none.
        if (bomb.armor->isLocked || Random::Value() >= kSeenBombs) return;
        // The second cell stays empty, as the bomb goes off where it is. A ColorBomb is left out,
        // since its cells depend on the colour it is swapped with.
        if (bomb.type != ElementType::ColorBomb) LookAtExplosion({cell, {}}, ReachOfBomb(grid_, bomb.type, cell));
        for (Point way : DirectionsConfig::kDirections) {
            Point other = cell + way;
            if (!CanSwap(cell, other) || !grid_[other]) continue;
            if (ReactionsConfig::HasGyperReartion(bomb, *grid_[other]))
                Keep({cell, other}, kTwoBombs);
            else if (bomb.type == ElementType::ColorBomb && grid_[other]->colorizer)
                LookAtExplosion({cell, other}, CellsOfColour(grid_, grid_[other]->colorizer->Color()));
        }
    }

    void LookAtExplosion(PlayerMove move, const std::vector<Point>& cells) {
        MoveWorth worth;
        worth.AddExplosion(cells);
        Keep(move, worth.Total());
    }

    // The first move is kept whatever its worth. After that only a higher worth replaces it, so of
    // equal moves the one found first stays.
    void Keep(PlayerMove move, float worth) {
        if (best && worth <= worth_) return;
        best = move;
        worth_ = worth;
    }

    const LocationGrid& grid_;
    HintSearcher searcher_;
    float worth_ = 0;
};

}  // namespace

std::optional<PlayerMove> EasyGoingPlayer::NextMove() { return Choice(*Loc().grid).best; }
