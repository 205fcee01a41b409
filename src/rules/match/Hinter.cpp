/*
 * Looks over the match layer for a move to suggest. The swipe search goes through pairs of pieces
 * that can be swapped, gathers up to three candidate hints for a pair and keeps the best of the
 * whole board, while the tap search stops at the first suitable bomb. Both only read the running
 * level's grid, and both return an empty optional when they find no move.
 */
#include "rules/match/Hinter.h"

#include <utility>

#include "board/armour/BaseArmor.h"
#include "board/config/ElementTypeMap.h"
#include "board/grid/DirectionsConfig.h"
#include "board/grid/LocationGrid.h"
#include "board/grid/TestExtentions.h"
#include "board/pieces/Element.h"
#include "rules/level/Location.h"
#include "rules/match/HintSearcher.h"
#include "rules/match/ReactionsConfig.h"

namespace {

// Of two equal hints the later one.
void KeepBestHint(std::optional<SwipeHintData>& best, std::optional<SwipeHintData> hint) {
    // An empty hint leaves the best one as it was, so results of a search can be passed in
    // unchecked.
    if (hint && (!best || !best->IsBetterThan(*hint))) best = std::move(hint);
}

SwipeHintData BombReactionHintData(HintType type, const LocationGrid& grid, Point p1, Point p2) {
    return {{type, grid[p1], grid[p2], {p1, p2}}};
}

}  // namespace

std::optional<SwipeHintData> Hinter::FindSwipeHint() const {
    const LocationGrid& grid = *Loc().grid;
    HintSearcher searcher(grid);
    std::optional<SwipeHintData> best;
    for (Point p : grid.GetEnumerable(Layer::Match)) {
        if (!grid.TakePartInMatch(p)) continue;
        for (Point direction : DirectionsConfig::kDirections) {
            Point other = p + direction;
            if (!TestExtentions::CanSwipe(grid, p, other) || !grid.TakePartInMatch(other)) continue;
            const Element& element1 = *grid[p];
            const Element& element2 = *grid[other];
            bool colored = element1.colorizer || element2.colorizer;
            // A ColorBomb gives this hint only when one of the two pieces has a colorizer. The
            // same pair can still earn the hints below; KeepBestHint settles which one stays.
            if (colored && (element1.type == ElementType::ColorBomb || element2.type == ElementType::ColorBomb))
                KeepBestHint(best, BombReactionHintData(HintType::ColorSimple, grid, p, other));
            if (ReactionsConfig::HasGyperReartion(element1, element2))
                KeepBestHint(best, BombReactionHintData(HintType::BombBomb, grid, p, other));
            KeepBestHint(best, searcher.SimpleHintData(p, other));
        }
    }
    return best;
}

std::optional<TapHintData> Hinter::FindTapHint() const {
    const LocationGrid& grid = *Loc().grid;
    for (Point p : grid.GetEnumerable(Layer::Match)) {
        const Ref<Element>& element = grid[p];
        // A ColorBomb is passed over, as only the swipe search suggests it.
        if (element && ElementTypeMap::IsBomb(element->type) && element->type != ElementType::ColorBomb &&
            !element->armor->isLocked)
            return TapHintData(p);
    }
    return {};
}
