/*
 * Keeps the cells that lie beside the sock and answers from them whether a point or a match is
 * where it collects. The list grows as the sock gets its cells and is emptied on take, so a reused
 * sock starts anew.
 */
#include "board/armour/CollectorSockCoordinator.h"

#include <algorithm>

#include "board/armour/BaseArmor.h"
#include "board/grid/DirectionsConfig.h"
#include "board/grid/LocationGrid.h"
#include "board/pieces/Element.h"
#include "rules/level/Location.h"
#include "rules/match/MatchResult.h"

void CollectorSockCoordinator::OnTake() {
    Coordinator::OnTake();
    influencePoints_.clear();
}

void CollectorSockCoordinator::OnAdd() {
    PointAdded(element->point);
    Coordinator::OnAdd();
}

// The cells of the sock come one after another; those beside it are known when all are there.
void CollectorSockCoordinator::PointAdded(Point point) {
    // A cell that joins the sock is no longer beside it. If the first cell listed its neighbour
    // and that neighbour is added next, it is dropped here, with every copy that other cells have
    // listed.
    std::erase(influencePoints_, point);
    for (Point direction : DirectionsConfig::kDirections) {
        Point beside = point + direction;
        if (beside != element->point && !ContainPoint(beside) && Loc().grid->IsOnField(beside))
            influencePoints_.push_back(beside);
    }
}

bool CollectorSockCoordinator::HasInfluenceOnPoint(Point point) const {
    if (point.layer != Layer::Match || std::ranges::find(influencePoints_, point) == influencePoints_.end())
        return false;
    // An empty cell, a piece without armour and a locked piece are left alone.
    const Ref<Element>& piece = (*Loc().grid)[point];
    return piece && piece->armor && !piece->armor->isLocked;
}

bool CollectorSockCoordinator::HasInfluenceOnMatch(const MatchResult& match) const {
    return std::ranges::any_of(match.points, [this](Point point) { return HasInfluenceOnPoint(point); });
}
