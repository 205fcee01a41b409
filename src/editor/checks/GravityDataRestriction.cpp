/*
 * Follows the gravity of a level's grid from cell to cell and finds cells that several others
 * feed, and loops that pieces would never leave. Both public methods run the same two searches,
 * one to word the results and one to hand out the cells. They store the level in level_ first,
 * because the searches and their helpers read it from there.
 */
#include "editor/checks/GravityDataRestriction.h"

#include <fmt/format.h>
#include <fmt/ranges.h>

#include <algorithm>

namespace {

bool LetsThrough(CellType type) { return type == CellType::Normal || type == CellType::Passable; }

// Column after column, as the messages list them.
template <class Function>
void ForEachCell(const GridConfigData& grid, Function visit) {
    for (int x = 0; x < grid.sizeX; ++x)
        for (int y = 0; y < grid.sizeY; ++y) visit(Point{x, y});
}

}  // namespace

std::vector<std::string> GravityDataRestriction::GetRestrictions(const LevelConfigData& level) {
    level_ = &level;
    std::vector<std::string> messages;
    std::vector<std::string> branches;
    for (Point cell : FindBranches()) branches.push_back(cell.ToString());
    if (!branches.empty())
        messages.push_back(fmt::format("More then one cells pointing gravity to: {}", fmt::join(branches, ", ")));
    for (Point cell : FindCycles()) messages.push_back("There is a cycle in gravity directions in: " + cell.ToString());
    return messages;
}

std::vector<Point> GravityDataRestriction::GetFaultyCells(const LevelConfigData& level) {
    level_ = &level;
    std::vector<Point> cells = FindBranches();
    std::ranges::copy(FindCycles(), std::back_inserter(cells));
    return cells;
}

// Counts how many open cells point at each cell. If (0,0) and (2,0) both lead to (1,1), its count
// is 2 and it is reported, provided that it is open itself.
std::vector<Point> GravityDataRestriction::FindBranches() const {
    OrderedMap<Point, int> pointingTo;
    ForEachCell(level_->grid, [&](Point cell) {
        if (Point next = Next(cell); LetsThrough(TypeOf(cell)) && level_->grid.Exist(next)) ++pointingTo[next];
    });
    std::vector<Point> branches;
    for (const auto& [cell, count] : pointingTo)
        if (count > 1 && LetsThrough(TypeOf(cell))) branches.push_back(cell);
    return branches;
}

std::vector<Point> GravityDataRestriction::FindCycles() {
    // Walk numbers start at 1 again in each search, so marks of an earlier one would hide cells or
    // pass for the current walk.
    visited_.clear();
    std::vector<Point> cycles;
    int walk = 0;
    ForEachCell(level_->grid, [&](Point start) {
        if (visited_.contains({start.x, start.y}) || TypeOf(start) == CellType::Impassable) return;
        auto end = FindCycleFrom(start, ++walk);
        // Walks pass through cells of earlier walks, so they can end at a cell that is already
        // listed.
        if (end && std::ranges::find(cycles, *end) == cycles.end()) cycles.push_back(*end);
    });
    return cycles;
}

// Returns the cell whose gravity closes the loop: A to B to C to B gives C. Leaving the grid or
// meeting an impassable cell gives nothing.
std::optional<Point> GravityDataRestriction::FindCycleFrom(Point start, int walk) {
    for (Point cell = start;;) {
        visited_[{cell.x, cell.y}] = walk;
        Point next = Next(cell);
        if (!level_->grid.Exist(next) || TypeOf(next) == CellType::Impassable) return {};
        // The lookup enters 0 for a new cell, which equals no walk, as they count from 1.
        if (visited_[{next.x, next.y}] == walk) return cell;
        cell = next;
    }
}
