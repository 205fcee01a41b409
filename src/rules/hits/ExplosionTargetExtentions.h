#pragma once

#include <functional>
#include <optional>
#include <span>
#include <vector>

#include "engine/scene/Ref.h"
#include "foundation/types/ElementType.h"
#include "foundation/types/Point.h"

class Element;
class IGoal;
class LocGoalsList;
class LocationGrid;

// Where flying bombs go: to what the unfinished goals of the level need most. A cell that one has chosen is forbidden
// to others until it is released, at most until the end of the level.
class ExplosionTargetExtentions {
public:
    using Target = std::optional<Point>;

    static Target FindBestTarget(const LocationGrid& grid, const LocGoalsList& goals);
    static Target GetRandomCellTarget(const LocationGrid& grid, Point startPoint);  // any cell

    static void ForbidPoint(Target point);
    static void UnforbidPoint(Point point);

private:
    using Condition = std::function<bool(const Element&)>;
    using Pieces = std::vector<Ref<Element>>;

    static Target GetTargetOf(const LocationGrid& grid, const IGoal& goal);
    static Target GetDefaultTarget(const LocationGrid& grid);
    static Target GetGoalTarget(const LocationGrid& grid, std::span<const ElementType> types,
                                std::span<const Layer> layers, const Condition& additionalCondition = {});
    static Target GetBackgroundInfectionGoalTarget(const LocationGrid& grid);
    static Target GetBackCollectableGoalTarget(const LocationGrid& grid);
    static Target GetRandomPoint(const Pieces& elements);
};
