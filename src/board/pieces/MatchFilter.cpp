#include "board/pieces/MatchFilter.h"

#include <algorithm>
#include <tuple>

#include "board/armour/BaseArmor.h"
#include "board/grid/LocationGrid.h"
#include "board/pieces/Element.h"
#include "rules/level/Location.h"
#include "rules/match/MatchResult.h"

namespace {

std::vector<Ref<MatchFilter>> filtersOnBoard;

}  // namespace

std::vector<Ref<MatchFilter>> MatchFilter::AllOnBoard() {
    std::erase(filtersOnBoard, nullptr);  // those of an earlier level
    std::ranges::sort(filtersOnBoard, {}, [](const Ref<MatchFilter>& filter) {
        Point point = filter->element->point;
        return std::tuple(point.x, point.y, point.layer);
    });
    return filtersOnBoard;
}

void MatchFilter::OnAdd() {
    if (!Added()) filtersOnBoard.emplace_back(this);
    ElementContextBehaviour::OnAdd();
}

void MatchFilter::OnRemove() {
    ElementContextBehaviour::OnRemove();
    std::erase(filtersOnBoard, this);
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
    return piece && piece->armor && !piece->armor->isLocked;
}
