/*
 * Keeps a list of the filters on the running level's board and lets them claim points. Filters
 * enter and leave the list as they are added and removed, and the list goes with the level's
 * memory. Honey claims a match as soon as one of its points is honey's own.
 */
#include "board/pieces/MatchFilter.h"

#include <algorithm>
#include <tuple>

#include "board/armour/BaseArmor.h"
#include "board/grid/LocationGrid.h"
#include "board/pieces/Element.h"
#include "board/turn/LevelMemory.h"
#include "rules/level/Location.h"
#include "rules/match/MatchResult.h"

namespace {

struct Filters {
    std::vector<Ref<MatchFilter>> onBoard;
};

}  // namespace

std::vector<Ref<MatchFilter>> MatchFilter::AllOnBoard() {
    auto& filters = LevelMemory::Of<Filters>().onBoard;
    // Sorted by x, then y, then layer: (1, 5) comes before (2, 0). The caller gets a copy, so
    // filters may leave the board while it is being walked.
    std::ranges::sort(filters, {}, [](const Ref<MatchFilter>& filter) {
        Point point = filter->element->point;
        return std::tuple(point.x, point.y, point.layer);
    });
    return filters;
}

void MatchFilter::OnAdd() {
    // Asked before the base class handles the adding, so that a filter already added isn't listed
    // twice.
    if (!Added()) LevelMemory::Of<Filters>().onBoard.emplace_back(this);
    ElementContextBehaviour::OnAdd();
}

void MatchFilter::OnRemove() {
    ElementContextBehaviour::OnRemove();
    std::erase(LevelMemory::Of<Filters>().onBoard, this);
}

void MatchFilter::ConsumeMatch(const MatchResult& match) {
    for (Point point : match.points)
        if (Ref<Element> piece = (*Loc().grid)[point]) ConsumePoint(*piece);
}

bool HoneyMatchFilter::HasInfluenceOnMatch(const MatchResult& match) const {
    return std::ranges::any_of(match.points, [this](Point point) { return HasInfluenceOnPoint(point); });
}

bool HoneyMatchFilter::HasInfluenceOnPoint(Point point) const {
    if (point.layer != Layer::Match || point != element->point) return false;
    const Ref<Element>& piece = (*Loc().grid)[point];
    // An empty cell or a locked piece isn't claimed.
    return piece && piece->armor && !piece->armor->isLocked;
}
