/*
 * Turns the board into a graph whose edges join cells of one match, and cuts it into connected
 * groups. The constructor works in a fixed order: colours and faucets of all cells, then the
 * lengths of equal runs in four directions, then edges from lines and squares. Collecting groups
 * afterwards only follows the edges, so overlapping lines and squares come out as one component.
 */
#include "rules/match/MatchGraph.h"

#include <ranges>

#include "board/grid/LocationGrid.h"
#include "board/pieces/Element.h"
#include "rules/match/MatchExtentions.h"

Point MatchGraph::Step(MatchDirections direction) { return kMatchDirections[static_cast<size_t>(direction)]; }

MatchDirections MatchGraph::Opposite(MatchDirections direction) {
    // Relies on opposite directions being numbered as pairs that differ in the lowest bit: Right 0
    // and Left 1, Up 2 and Down 3. Reordering the enum would break this.
    return static_cast<MatchDirections>(static_cast<int>(direction) ^ 1);
}

MatchGraph::MatchGraph(const LocationGrid& grid)
    : size_{grid.SizeX(), grid.SizeY()}, cells_(static_cast<size_t>(grid.SizeX()) * static_cast<size_t>(grid.SizeY())) {
    for (int x = 0; x < size_.x; ++x) {
        for (int y = 0; y < size_.y; ++y) {
            Point p{x, y};
            const Ref<Element>& back = grid[p.ToLayer(Layer::Back)];
            At(p).color = MatchExtentions::GetMatchableColor(grid, p);
            At(p).faucet = back && back->type == ElementType::Faucet;
        }
    }
    CountRowLengths();
    for (int x = 0; x < size_.x; ++x) {
        for (int y = 0; y < size_.y; ++y) {
            ConnectLine({x, y}, Right);
            ConnectLine({x, y}, Up);
            ConnectSquare({x, y});
        }
    }
}

// Each way against its own direction, so that the neighbour has been counted before.
void MatchGraph::CountRowLengths() {
    for (int x = 0; x < size_.x; ++x) {
        for (int y = 0; y < size_.y; ++y) {
            CountRow({x, y}, Left);
            CountRow({x, y}, Down);
        }
    }
    for (int x = size_.x - 1; x >= 0; --x) {
        for (int y = size_.y - 1; y >= 0; --y) {
            CountRow({x, y}, Right);
            CountRow({x, y}, Up);
        }
    }
}

void MatchGraph::CountRow(Point p, MatchDirections direction) {
    Point next = p + Step(direction);
    // In a row of three equal cells the lengths to the left become 0, 1 and 2. If the next cell is
    // a faucet the length stays 0, so cells further along don't count through it either.
    if (SameColor(p, next) && !At(next).faucet) Row(p, direction) = Row(next, direction) + 1;
}

bool MatchGraph::SameColor(Point p, Point other) const {
    return Exist(other) && At(p).color >= 0 && At(p).color == At(other).color;
}

void MatchGraph::ConnectLine(Point p, MatchDirections direction) {
    MatchDirections back = Opposite(direction);
    // The cell itself is the 1. The middle of three has 1 + 1 + 1 and connects both ways; either
    // of a lone pair has 1 + 0 + 1 = 2 and connects nothing.
    if (Row(p, direction) + Row(p, back) + 1 < 3) return;
    if (Row(p, direction) > 0) AddConnection(p, direction);
    if (Row(p, back) > 0) AddConnection(p, back);
}

void MatchGraph::ConnectSquare(Point p) {
    Point right = p + Step(Right);
    Point up = p + Step(Up);
    Point across = right + Step(Up);
    // All three are compared with the lower left cell, which also keeps the square on the board.
    // Faucets aren't asked about here, so they stop lines but not squares.
    if (!SameColor(p, right) || !SameColor(p, up) || !SameColor(p, across)) return;
    AddConnection(p, Right);
    AddConnection(right, Up);
    AddConnection(across, Left);
    AddConnection(up, Down);
}

void MatchGraph::AddConnection(Point from, MatchDirections direction) {
    At(from).edges[static_cast<size_t>(direction)] = true;
    // The edge is set at both ends, so that a walk can start from any cell of the group.
    At(from + Step(direction)).edges[static_cast<size_t>(Opposite(direction))] = true;
}

std::vector<MatchComponent> MatchGraph::GetComponents() const {
    std::vector<MatchComponent> components;
    CellSet visited(size_.x, size_.y);
    for (int x = 0; x < size_.x; ++x) {
        for (int y = 0; y < size_.y; ++y) {
            size_t before = visited.Points().size();
            Collect({x, y}, visited);
            // The cells that this walk has added lie at the end of the list. With 7 before and 8
            // after, the start was alone and is skipped; a start visited earlier adds none.
            if (visited.Points().size() < before + 3) continue;
            CellSet cells(size_.x, size_.y);
            for (Point p : visited.Points() | std::views::drop(before)) cells.Add(p);
            components.emplace_back(std::move(cells));
        }
    }
    return components;
}

// Depth first, the right neighbour before the left, upper and lower one.
void MatchGraph::Collect(Point start, CellSet& visited) const {
    std::vector<Point> open{start};
    while (!open.empty()) {
        Point p = open.back();
        open.pop_back();
        if (visited.Contains(p)) continue;
        visited.Add(p);
        // The last one pushed is popped first, so the directions go in backwards to have Right
        // walked before the others. A cell can be pushed more than once before its turn; the check
        // above drops the repeats.
        for (size_t direction = kMatchDirections.size(); direction-- > 0;)
            if (At(p).edges[direction]) open.push_back(p + kMatchDirections[direction]);
    }
}
