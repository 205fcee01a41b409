#pragma once

#include "editor/checks/BaseRestriction.h"

// There are moves, and goals that differ and can be reached.
class TaskGoalRestriction : public BaseRestriction {
public:
    std::vector<std::string> GetRestrictions(const LevelConfigData& level) override;
};

// Two bombs that are to be combined have a combination.
class CombinationRestriction : public BaseRestriction {
public:
    std::vector<std::string> GetRestrictions(const LevelConfigData& level) override;
};
