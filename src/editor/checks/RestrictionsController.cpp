/*
 * Keeps one fixed set of checks and runs all of them over a level, gathering their answers into a
 * list of messages, a single text or a list of cells. The checks are made once and used again for
 * each call, and their order here is the order of the messages.
 */
#include "editor/checks/RestrictionsController.h"

#include <fmt/ranges.h>

#include <algorithm>
#include <iterator>

#include "editor/checks/ElementRestrictions.h"
#include "editor/checks/GoalRestrictions.h"
#include "editor/checks/GravityDataRestriction.h"

namespace editor {

RestrictionsController::RestrictionsController() {
    // The types can't be deduced from arguments, hence the explicit operator() below; the fold
    // makes one object for each, from left to right.
    auto add = [this]<class... Checks>() { (restrictions_.push_back(std::make_unique<Checks>()), ...); };
    add.operator()<GravityDataRestriction, FormElementRestriction, RandomElementRestriction, TaskGoalRestriction,
                   JellyGoalRestriction, CombinationRestriction, StaticSpinShooterRestriction,
                   DropDownElementRestriction, EndlessFallRestriction>();
}

// Stands here because unique_ptr needs the complete BaseRestriction to delete it, and the header
// only declares that class.
RestrictionsController::~RestrictionsController() = default;

std::vector<std::string> RestrictionsController::GetMessages(const LevelConfigData& level) const {
    std::vector<std::string> messages;
    for (const auto& restriction : restrictions_)
        for (std::string& message : restriction->GetRestrictions(level)) messages.push_back(std::move(message));
    return messages;
}

std::string RestrictionsController::GetRestrictionMessage(const LevelConfigData& level) const {
    std::vector<std::string> messages = GetMessages(level);
    // Messages a and b become "- a", a line break and "- b".
    return messages.empty() ? "" : fmt::format("- {}", fmt::join(messages, "\n- "));
}

std::vector<Point> RestrictionsController::GetFaultyCells(const LevelConfigData& level) const {
    std::vector<Point> cells;
    // A cell that is found twice is listed twice.
    for (const auto& restriction : restrictions_)
        std::ranges::copy(restriction->GetFaultyCells(level), std::back_inserter(cells));
    return cells;
}

}  // namespace editor
