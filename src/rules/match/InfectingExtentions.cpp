/*
 * Answers what stands in the way of infection at a cell and spreads it over a group of cells. The
 * questions only read the grid; the spreading itself goes through commands put into the running
 * level's step queue, so it needs a current location context.
 */
#include "rules/match/InfectingExtentions.h"

#include <algorithm>

#include "board/armour/BaseArmor.h"
#include "board/config/ElementTypeMap.h"
#include "board/grid/LocationGrid.h"
#include "board/pieces/Element.h"
#include "board/turn/LocContext.h"
#include "rules/commands/BackgroundInfectCommand.h"
#include "rules/level/Location.h"
#include "rules/turn/StepQueue.h"

bool InfectingExtentions::HasStaticElement(const LocationGrid& grid, Point point) {
    return std::ranges::any_of(grid.GetAllElementsAtXY(point),
                               [](const Ref<Element>& piece) { return ElementTypeMap::IsStaticElement(piece->type); });
}

bool InfectingExtentions::HasInfector(const LocationGrid& grid, Point point) {
    Point back = point.ToLayer(Layer::Back);
    return grid.Contains(back) && grid[back]->infector;
}

bool InfectingExtentions::HasBlocker(const LocationGrid& grid, Point point) {
    return std::ranges::any_of(grid.GetAllElementsAtXY(point), [](const Ref<Element>& piece) {
        // Only armour from the match layer upwards counts: a piece on the back layer can't shield
        // its cell, whatever armour it has.
        return piece->point.layer >= Layer::Match && piece->armor && piece->armor->blockHit;
    });
}

void InfectingExtentions::ApplyInfection(Point point) {
    LocContext::Loc().queue->ExecuteSimultaniously(std::make_shared<BackgroundInfectCommand>(point),
                                                   StepQueuePriority::Automatch);
}

bool InfectingExtentions::SpreadInfection(const LocationGrid& grid, const std::vector<Point>& points) {
    auto open = [&](Point p) { return !HasBlocker(grid, p); };
    // An infector under a blocker doesn't count as a source. If it is the only one among three
    // cells, the result is false and no command is queued.
    if (std::ranges::none_of(points, [&](Point p) { return HasInfector(grid, p) && open(p); })) return false;
    for (Point p : points)
        if (open(p)) ApplyInfection(p.ToLayer(Layer::Back));
    return true;
}
