#pragma once

#include <optional>
#include <unordered_map>
#include <vector>

#include "foundation/types/Point.h"

// One fall path: the cells that drain into its first one.
struct GridNavigationComponent {
    std::vector<Point> points;
    std::vector<std::vector<Point>> passablePoints;  // crossed on the way into each of them
    std::optional<Point> spawnPoint;                 // where new pieces enter
};

struct GridNavigationPosition {
    int component = 0;
    int index = 0;
};

// All fall paths of the running level.
class GridNavigation {
public:
    explicit GridNavigation(std::vector<GridNavigationComponent> components);

    const std::vector<GridNavigationComponent>& Components() const { return components_; }
    std::optional<GridNavigationPosition> GetNaviPosition(Point p) const;
    // From where pieces come into the cell: the next one up its path, the spawn point, or the cell itself.
    Point FindPreviousPoint(Point p) const;

private:
    std::vector<GridNavigationComponent> components_;
    std::unordered_map<Point, GridNavigationPosition> navigationPositions_;
};
