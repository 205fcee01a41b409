#pragma once

#include <optional>
#include <vector>

#include "board/turn/LocContext.h"
#include "foundation/types/Point.h"

// Parasites that are joined through their edges. One that has lost a cell doesn't grow at the next end of a cycle.
class ParasiteArea : public LocContext {
public:
    static constexpr int TRY_COUNT = 100;

    explicit ParasiteArea(std::vector<Point> points) : nodes_(std::move(points)) {}
    // All parasites joined with the cell, which counts whatever stands on it.
    static ParasiteArea Joined(Point startPoint);

    bool damaged = true;

    const std::vector<Point>& Nodes() const { return nodes_; }
    bool ContainNode(Point point) const;
    void AddNewNode(Point point) { nodes_.push_back(point); }
    void RemoveNode(Point point);

    // The cell that the area eats next; none when it can't grow.
    std::optional<Point> GetRandomOutElement() const;

    bool operator==(const ParasiteArea& other) const;  // the same cells, in any order

    static std::vector<Point> ParasitesBeside(Point point);

private:
    std::vector<Point> FoodBeside(Point node) const;

    std::vector<Point> nodes_;
};
