#pragma once

#include <iterator>
#include <memory>
#include <optional>
#include <string>
#include <unordered_map>
#include <vector>

#include "foundation/types/Point.h"

// One fall path: the cells that drain into its first one, each behind the cell that it falls into. Where several fall
// into one, the branches follow one another.
struct GridNavigationComponent {
    std::vector<Point> points;                       // where pieces rest
    std::vector<std::vector<Point>> passablePoints;  // crossed on the way into each of them
    std::optional<Point> spawnPoint;                 // where new pieces enter, above the last one

    void Add(Point point, std::vector<Point> passable = {});

    bool CanSpawn() const { return spawnPoint.has_value(); }
    std::vector<Point> GetPointsFromSpawnTo(int index) const;  // the way of a new piece; empty when none can come
    std::vector<Point> GetAllPoints() const;                   // from the bottom, those that are crossed among them
    std::string ToString() const;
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
    bool IsTopPointInComponent(Point p) const;
    // Whether nothing can fall into the cell from its path now. `includingEmpty`: an empty cell above it may still
    // bring something; otherwise it counts as a block.
    bool IsTopOrBlockedInComponent(Point p, bool includingEmpty) const;

private:
    std::vector<GridNavigationComponent> components_;
    std::unordered_map<Point, GridNavigationPosition> navigationPositions_;
};

// Walks the cells of all fall paths, path by path, each from its bottom upward.
class GridEnumerable {
public:
    class GridEnumerator {
    public:
        using value_type = Point;
        using difference_type = std::ptrdiff_t;

        explicit GridEnumerator(const GridEnumerable& cells) : cells_(&cells) { SkipEmptyPaths(); }
        Point operator*() const { return Paths()[path_].points[position_].ToLayer(cells_->layer_); }
        GridEnumerator& operator++();
        void operator++(int) { ++*this; }
        bool operator==(std::default_sentinel_t) const { return path_ == Paths().size(); }

    private:
        const std::vector<GridNavigationComponent>& Paths() const { return cells_->navigation_->Components(); }
        void SkipEmptyPaths();

        const GridEnumerable* cells_;
        size_t path_ = 0;
        size_t position_ = 0;
    };

    GridEnumerable(Layer layer, std::shared_ptr<const GridNavigation> navigation)
        : layer_(layer), navigation_(std::move(navigation)) {}

    GridEnumerator begin() const { return GridEnumerator(*this); }
    std::default_sentinel_t end() const { return {}; }

private:
    Layer layer_;
    std::shared_ptr<const GridNavigation> navigation_;
};
