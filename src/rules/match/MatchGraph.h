#pragma once

#include <array>
#include <vector>

#include "foundation/types/Point.h"
#include "rules/match/MatchComponent.h"

class LocationGrid;

// The order in which matches are walked: it decides which of two equal ones is found.
enum class MatchDirections { Right = 0, Left = 1, Up = 2, Down = 3 };

inline constexpr std::array<Point, 4> kMatchDirections{{{1, 0}, {-1, 0}, {0, 1}, {0, -1}}};

// Which cells of the board belong together: neighbours of one colour in a line of three or more or in a square.
class MatchGraph {
public:
    explicit MatchGraph(const LocationGrid& grid);

    // Groups of three or more connected cells, each in the order in which a walk along the connections meets them.
    std::vector<MatchComponent> GetComponents() const;

private:
    using enum MatchDirections;

    struct Cell {
        int color = -1;               // -1: matches nothing
        bool faucet = false;          // no line goes on into it
        std::array<int, 4> rows{};    // how far a line goes on from here
        std::array<bool, 4> edges{};  // the neighbour is in the same match
    };
    bool Exist(Point p) const { return p.x >= 0 && p.x < size_.x && p.y >= 0 && p.y < size_.y; }
    size_t Index(Point p) const {
        return static_cast<size_t>(p.x) * static_cast<size_t>(size_.y) + static_cast<size_t>(p.y);
    }
    Cell& At(Point p) { return cells_[Index(p)]; }
    const Cell& At(Point p) const { return cells_[Index(p)]; }
    int& Row(Point p, MatchDirections direction) { return At(p).rows[static_cast<size_t>(direction)]; }
    bool SameColor(Point p, Point other) const;

    static Point Step(MatchDirections direction);
    static MatchDirections Opposite(MatchDirections direction);

    void CountRowLengths();
    void CountRow(Point p, MatchDirections direction);
    void ConnectLine(Point p, MatchDirections direction);  // both ways
    void ConnectSquare(Point p);                           // to the right and up
    void AddConnection(Point from, MatchDirections direction);
    void Collect(Point start, CellSet& visited) const;

    Point size_;
    std::vector<Cell> cells_;
};
