#include "board/grid/GridNavigation.h"

GridNavigation::GridNavigation(std::vector<GridNavigationComponent> components) : components_(std::move(components)) {
    for (size_t i = 0; i < components_.size(); ++i)
        for (size_t j = 0; j < components_[i].points.size(); ++j)
            navigationPositions_[components_[i].points[j]] = {static_cast<int>(i), static_cast<int>(j)};
}

std::optional<GridNavigationPosition> GridNavigation::GetNaviPosition(Point p) const {
    auto found = navigationPositions_.find(p);
    if (found == navigationPositions_.end()) return {};
    return found->second;
}

Point GridNavigation::FindPreviousPoint(Point p) const {
    auto position = GetNaviPosition(p);
    if (!position) return p;
    const GridNavigationComponent& path = components_[static_cast<size_t>(position->component)];
    size_t next = static_cast<size_t>(position->index) + 1;
    return next < path.points.size() ? path.points[next] : path.spawnPoint.value_or(p);
}
