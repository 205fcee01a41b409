// Every cell joins the path of the cell that it falls into; one that falls nowhere begins a path. All of this happens
// in the rows of the configuration, which count from the top. Only the finished paths are turned over.

#include "board/grid/NavigationExtensions.h"

#include <algorithm>
#include <ranges>

#include "board/config/LevelConfigData.h"
#include "board/grid/Base2DGrid.h"

namespace {

class FallPathBuilder {
public:
    explicit FallPathBuilder(const LevelConfigData& level)
        : level_(level), grid_(level.grid), componentsMap_(level.GetSize()) {}

    std::vector<GridNavigationComponent> Build() {
        for (int x = 0; x < grid_.sizeX; ++x)
            for (int row = 0; row < grid_.sizeY; ++row) AddCellToComponents({x, row});
        OpenAtTheEdges();
        OpenAtFaucets();
        std::vector<GridNavigationComponent> finished;
        for (const GridNavigationComponent& path : components_) finished.push_back(Finish(path));
        return finished;
    }

private:
    static constexpr int kOnTheWay = -1;

    // Where no piece comes through.
    bool Blocked(Point cell) const {
        if (!grid_.Exist(cell)) return true;
        CellType type = grid_.Cell(cell)->type;
        return type == CellType::Impassable || type == CellType::Faucet;
    }

    // Goes down to a cell that has its path already. Where the fall runs in a circle, a new path ends there.
    void AddCellToComponents(Point cell) {
        std::vector<Point> way;
        while (!Blocked(cell) && componentsMap_[cell] == 0) {
            componentsMap_[cell] = kOnTheWay;
            way.push_back(cell);
            cell = cell + level_.GetGravity(cell);
        }
        if (way.empty()) return;
        int number = Blocked(cell) ? kOnTheWay : componentsMap_[cell];
        if (number == kOnTheWay) {
            components_.emplace_back();
            number = static_cast<int>(components_.size());
        }
        for (Point next : way | std::views::reverse) {
            componentsMap_[next] = number;
            components_[static_cast<size_t>(number) - 1].Add(next);
        }
    }

    void OpenAtTheEdges() {
        for (GridNavigationComponent& path : components_) {
            Point above = path.points.back() - level_.GetGravity(path.points.back());
            if (!grid_.Exist(above)) path.spawnPoint = above;
        }
    }

    void OpenAtFaucets() {
        for (int x = 0; x < grid_.sizeX; ++x)
            for (int row = 0; row < grid_.sizeY; ++row) {
                Point faucet{x, row};
                if (grid_.Cell(faucet)->type != CellType::Faucet) continue;
                Point target = faucet + level_.GetGravity(faucet);
                auto fed = std::ranges::find_if(components_, [&](const GridNavigationComponent& path) {
                    return !path.CanSpawn() && path.points.back() == target;
                });
                if (fed != components_.end()) fed->spawnPoint = faucet;
            }
    }

    // With the passable cells behind the cells that pieces reach through them, and as places of the running board.
    GridNavigationComponent Finish(const GridNavigationComponent& path) const {
        GridNavigationComponent finished;
        for (size_t i = 0; i < path.points.size();) {
            Point resting = path.points[i++];
            std::vector<Point> passable;
            for (; i < path.points.size() && grid_.Cell(path.points[i])->type == CellType::Passable; ++i)
                passable.push_back(grid_.ConvertToGamePos(path.points[i]));
            std::ranges::reverse(passable);
            finished.Add(grid_.ConvertToGamePos(resting), std::move(passable));
        }
        if (path.spawnPoint) finished.spawnPoint = grid_.ConvertToGamePos(*path.spawnPoint);
        return finished;
    }

    const LevelConfigData& level_;
    const GridConfigData& grid_;
    Base2DGrid<int> componentsMap_;  // the number of each cell's path, from 1
    std::vector<GridNavigationComponent> components_;
};

}  // namespace

GridNavigation NavigationExtensions::GetGridNavigation(const LevelConfigData& levelConfig) {
    return GridNavigation(FallPathBuilder(levelConfig).Build());
}
