#pragma once

#include <functional>
#include <optional>
#include <vector>

#include "board/config/GoalsConfigData.h"
#include "engine/scene/Ref.h"
#include "foundation/types/ElementType.h"

class Element;
class IGoal;

// What the level asks for, in the order in which the level's screen shows it.
class LocGoalsList {
public:
    std::vector<Ref<IGoal>> goals;

    void Add(Ref<IGoal> goal) { goals.push_back(std::move(goal)); }

    int Total() const;
    int Current() const;
    float Progress() const;                               // the mean of all goals; not a number when there are none
    int GetGoalsTypeRequired(GoalsType goalsType) const;  // still to do in goals of the type

    int GoalNumber(const Element& element) const;  // the first goal that the piece counts for; -1 for none
    int GetSimpleGoal(int color) const;            // the goal for simple pieces of the colour; -1 for none
    // How many pieces of the type a goal wants removed; none without such a goal.
    std::optional<int> TotalToRemove(ElementType type) const;

    // What is left to do, in an order drawn by how much that is and by how much flying bombs like the pieces.
    std::vector<Ref<IGoal>> GetRandomShuffledUnfinishedGoal() const;
    static ElementType GetGoalType(const IGoal& goal);
    static int GetPriorityRate(ElementType type);  // 0 for what flying bombs don't look for by type

private:
    int Find(const std::function<bool(const IGoal&)>& condition) const;
};
