/*
 * Checks the goals of a level and reports what it finds as messages; an empty list means that
 * nothing was found. One check looks at the move count and at the goal list as a whole, the other
 * at single goals that name two bombs to combine. Both only read the level and keep nothing
 * between calls.
 */
#include "editor/checks/GoalRestrictions.h"

#include <fmt/format.h>

#include <algorithm>

#include "editor/root/GlobalData.h"
#include "engine/base/EnumNames.h"
#include "rules/match/ReactionsConfig.h"

namespace {

// What the board itself makes a goal of.
bool IsGoalByItself(const LayerConfigData& piece) {
    using enum ElementType;
    return piece.element == DropDownAlternative || piece.element == DropDown || piece.element == Lighter ||
           piece.element == BackgroundInfection || piece.element == BackCollectable;
}

// For other types of goals, neither an empty list nor a doubled entry raises a message.
bool HasListedGoals(GoalsType type) {
    return type == GoalsType::Combinations || type == GoalsType::RemoveBlockers ||
           type == GoalsType::CatchDropdownElements;
}

bool HasDuplicates(const std::vector<std::shared_ptr<RemoveTaskConfigData>>& tasks) {
    // Tasks are compared by value with those before them, so the first meets nothing and a pair is
    // compared once.
    for (auto task = tasks.begin(); task != tasks.end(); ++task)
        if (std::any_of(tasks.begin(), task, [&](const auto& earlier) { return *earlier == **task; })) return true;
    return false;
}

}  // namespace

std::vector<std::string> TaskGoalRestriction::GetRestrictions(const LevelConfigData& level) {
    const GoalsConfigData& goals = level.goals;
    std::vector<std::string> messages;
    if (goals.moves <= 0) messages.push_back("Move count can't be 0");
    auto boardHasGoals = [&](Layer layer) { return HasElement(level, layer, IsGoalByItself); };
    // An empty list is accepted as soon as one of the three layers holds a piece that is a goal by
    // itself.
    if (goals.tasks.empty() && HasListedGoals(goals.type) && !boardHasGoals(Layer::SecondBack) &&
        !boardHasGoals(Layer::Back) && !boardHasGoals(Layer::Match))
        messages.push_back("Goals list is empty");
    if (HasListedGoals(goals.type) && HasDuplicates(goals.tasks))
        messages.push_back("Goals list has duplicate elements");
    // A colour that HasColor denies is still fine if enough pieces of it stand on the board: a
    // goal of 8 passes with 8 there, a goal of 10 doesn't. However many tasks fail, one message is
    // added.
    if (std::ranges::any_of(goals.tasks, [&](const auto& task) {
            return task->element == ElementType::Simple && !HasColor(level, task->color) &&
                   task->count > level.GetElementsCount(ElementType::Simple, task->color);
        }))
        messages.push_back("Goals list has element with no presented color");
    return messages;
}

std::vector<std::string> CombinationRestriction::GetRestrictions(const LevelConfigData& level) {
    std::vector<std::string> messages;
    const ReactionsConfig reactions;
    for (const auto& task : level.goals.tasks) {
        // A goal with even one element that isn't advanced asks for no combination here.
        if (!GlobalData::IsAdvanced(task->element) || !GlobalData::IsAdvanced(task->additionalElement)) continue;
        if (reactions.FindGyperCommand({task->element, task->additionalElement})) continue;
        messages.push_back(fmt::format("Goals list has not supporting combination: \"{}\" & \"{}\" ",
                                       EnumName(task->element), EnumName(task->additionalElement)));
    }
    return messages;
}
