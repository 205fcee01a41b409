/*
 * Answers from where a cell gets its pieces and lists the cells of the fall paths. The
 * GridNavigation constructor indexes each resting cell by path and place, so look-ups needn't
 * search the paths. GridEnumerator steps through the same paths with a path number and a position
 * inside it.
 */
#include "board/grid/GridNavigation.h"

#include <fmt/format.h>
#include <fmt/ranges.h>

#include "board/grid/LocationGrid.h"
#include "board/pieces/Element.h"
#include "board/pieces/Graviton.h"
#include "board/turn/LocContext.h"
#include "rules/level/Location.h"

// Both lists must grow together, because the other methods use one index for the two.
void GridNavigationComponent::Add(Point point, std::vector<Point> passable) {
    points.push_back(point);
    passablePoints.push_back(std::move(passable));
}

std::vector<Point> GridNavigationComponent::GetPointsFromSpawnTo(int index) const {
    if (!spawnPoint) return {};
    std::vector<Point> way{*spawnPoint};
    // Runs from the top down to points[index]: of four points, index 1 gives the spawn point, then
    // 3, 2 and 1. The index must not exceed the number of points.
    way.insert(way.end(), points.rbegin(), points.rend() - index);
    return way;
}

std::vector<Point> GridNavigationComponent::GetAllPoints() const {
    std::vector<Point> all;
    for (size_t i = 0; i < points.size(); ++i) {
        all.push_back(points[i]);
        // Reversed because the crossed cells are kept in falling order, while this list goes
        // upward.
        all.insert(all.end(), passablePoints[i].rbegin(), passablePoints[i].rend());
    }
    return all;
}

std::string GridNavigationComponent::ToString() const {
    std::vector<std::string> cells;
    for (size_t i = 0; i < points.size(); ++i) {
        std::vector<std::string> passable;
        for (Point point : passablePoints[i]) passable.push_back(point.ToString());
        cells.push_back(points[i].ToString() +
                        (passable.empty() ? "" : fmt::format("  p:{}", fmt::join(passable, ","))));
    }
    return fmt::format("[GridNaviComponent: Points={}, SpawnPoint={}]", fmt::join(cells, " ||| "),
                       spawnPoint ? spawnPoint->ToString() : "");
}

GridNavigation::GridNavigation(std::vector<GridNavigationComponent> components) : components_(std::move(components)) {
    // A point that is listed twice keeps its later place, which overwrites the first.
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

bool GridNavigation::IsTopPointInComponent(Point p) const {
    auto position = GetNaviPosition(p);
    return position && components_[static_cast<size_t>(position->component)].points.back() == p;
}

bool GridNavigation::IsTopOrBlockedInComponent(Point p, bool includingEmpty) const {
    // The top cell is settled first, since FindPreviousPoint has no further cell of the path to
    // give for it.
    if (IsTopPointInComponent(p)) return true;
    const Ref<Element>& above = (*LocContext::Loc().grid)[FindPreviousPoint(p).ToLayer(Layer::Match)];
    // A piece without a graviton can't fall, so it blocks. For a cell on no path,
    // FindPreviousPoint returns the cell itself, and its own piece is tested.
    return above ? !above->graviton : !includingEmpty;
}

// Must not be called at the end, where path_ is no longer a valid index.
GridEnumerable::GridEnumerator& GridEnumerable::GridEnumerator::operator++() {
    if (++position_ == Paths()[path_].points.size()) {
        position_ = 0;
        ++path_;
        SkipEmptyPaths();
    }
    return *this;
}

// Keeps operator* from reading position 0 of a path without cells. The constructor calls it too,
// so begin() already equals end() when no path has any.
void GridEnumerable::GridEnumerator::SkipEmptyPaths() {
    while (path_ < Paths().size() && Paths()[path_].points.empty()) ++path_;
}
