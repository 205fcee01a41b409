/*
 * Remembers the other cells of a large piece and, when that piece is removed, force-kills the
 * armour of whatever stands in them.
 */
#include "board/pieces/Coordinator.h"

#include <algorithm>

#include "board/armour/BaseArmor.h"
#include "board/grid/LocationGrid.h"
#include "board/pieces/Element.h"
#include "rules/level/Location.h"

void Coordinator::AddPoint(Point point) {
    subordinatePoints_.push_back(point);
    PointAdded(point);
}

bool Coordinator::ContainPoint(Point point) const {
    return std::ranges::find(subordinatePoints_, point) != subordinatePoints_.end();
}

void Coordinator::OnRemove() {
    ElementContextBehaviour::OnRemove();
    for (Point point : subordinatePoints_) {
        // Looked up only now, so the cell may be empty or hold another element than when the point
        // was added.
        const Ref<Element>& subordinate = (*Loc().grid)[point];
        if (subordinate && subordinate->armor) subordinate->armor->Hit(element->type, HitType::ForceKill);
    }
    subordinatePoints_.clear();
}
