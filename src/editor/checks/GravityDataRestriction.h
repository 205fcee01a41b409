#pragma once

#include <map>

#include "editor/checks/BaseRestriction.h"

// Pieces must fall out of each cell along one way, and arrive somewhere.
class GravityDataRestriction : public BaseRestriction {
public:
    std::vector<std::string> GetRestrictions(const LevelConfigData& level) override;
    std::vector<Point> GetFaultyCells(const LevelConfigData& level) override;

private:
    Point Next(Point cell) const { return cell + level_->GetGravity(cell); }
    CellType TypeOf(Point cell) const { return level_->grid.Cell(cell)->type; }
    std::vector<Point> FindBranches() const;
    std::vector<Point> FindCycles();
    std::optional<Point> FindCycleFrom(Point start, int walk);

    const LevelConfigData* level_ = nullptr;
    std::map<std::pair<int, int>, int> visited_;  // by the number of the last walk that came through
};
