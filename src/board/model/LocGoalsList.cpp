/*
 * Answers questions about all goals of a level together: sums, the mean progress, and which goal a
 * piece or a type belongs to. The lookups share Find and hand out positions in the goals vector,
 * so the order of adding decides which of two fitting goals is meant. The weighted draw uses the
 * rates below to put the unfinished goals in a random order.
 */
#include "board/model/LocGoalsList.h"

#include <algorithm>
#include <cstdint>
#include <numeric>
#include <utility>

#include "board/model/Goals.h"
#include "engine/base/Random.h"

namespace {

// Scanned from the top by GetPriorityRate. A type that isn't listed gets rate 0, which
// WeightOfGoal turns into 1, so its goal can still be drawn.
constexpr std::pair<ElementType, int> kGoalPriorityRate[] = {
    {ElementType::Simple, 1},
    {ElementType::Lighter, 5},
    {ElementType::MovableBlocker, 2},
    {ElementType::HoneyBlocker, 2},
    {ElementType::SimpleBlocker, 5},
    {ElementType::WakeUpBlocker, 5},
    {ElementType::SurpriseBox, 1},
    {ElementType::BoxWithDonutsBlocker, 6},
    {ElementType::CollectorSock, 6},
    {ElementType::SideVulnerable, 10},
    {ElementType::BackgroundInfection, 2},
    {ElementType::IceWallBlocker, 6},
    {ElementType::FlyBomb, 3},
    {ElementType::RowBomb, 5},
    {ElementType::ColumnBomb, 5},
    {ElementType::LinearBombs, 5},
    {ElementType::AreaBomb, 7},
    {ElementType::ColorBomb, 10},
    {ElementType::DropDown, 15},
    {ElementType::DropDownAlternative, 15},
    {ElementType::BackCollectable, 10},
    {ElementType::Bubble, 1},
};

// Left to do, times how much flying bombs like it.
int WeightOfGoal(const IGoal& goal) {
    constexpr int64_t kHeaviest = 1'000'000;  // whatever a level file asks for
    int rate = LocGoalsList::GetPriorityRate(LocGoalsList::GetGoalType(goal));
    // Subtracted and multiplied in 64 bits, then clamped, so large totals can't overflow. A goal
    // done beyond its total gets 0 rather than a negative weight. With 20 left at a rate of 5 the
    // weight is 100.
    int64_t left = int64_t{goal.total} - goal.Current();
    return static_cast<int>(std::clamp<int64_t>(left * (rate == 0 ? 1 : rate), 0, kHeaviest));
}

}  // namespace

int LocGoalsList::Total() const {
    int sum = 0;
    for (const auto& goal : goals) sum += goal->total;
    return sum;
}

int LocGoalsList::Current() const {
    int sum = 0;
    for (const auto& goal : goals) sum += goal->Current();
    return sum;
}

float LocGoalsList::Progress() const {
    float sum = 0;
    for (const auto& goal : goals) sum += goal->Progress();
    return sum / static_cast<float>(goals.size());
}

int LocGoalsList::GetGoalsTypeRequired(GoalsType goalsType) const {
    int sum = 0;
    for (const auto& goal : goals)
        if (goal->goalType == goalsType) sum += goal->total - goal->Current();
    return sum;
}

int LocGoalsList::GoalNumber(const Element& element) const {
    return Find([&](const IGoal& goal) { return goal.CountsPiece(element); });
}

int LocGoalsList::GetSimpleGoal(int color) const {
    return Find([color](const IGoal& goal) {
        auto* simple = dynamic_cast<const RemoveSimpleGoal*>(&goal);
        return simple && simple->color == color;
    });
}

std::optional<int> LocGoalsList::TotalToRemove(ElementType type) const {
    int number = Find([type](const IGoal& goal) {
        auto* byType = dynamic_cast<const RemoveByTypeGoal*>(&goal);
        return byType && byType->type == type;
    });
    // Must come before the cast: -1 as a size_t would be a huge index.
    if (number < 0) return {};
    return goals[static_cast<size_t>(number)]->total;
}

int LocGoalsList::Find(const std::function<bool(const IGoal&)>& condition) const {
    auto found = std::ranges::find_if(goals, [&](const Ref<IGoal>& goal) { return condition(*goal); });
    return found == goals.end() ? -1 : static_cast<int>(found - goals.begin());
}

std::vector<Ref<IGoal>> LocGoalsList::GetRandomShuffledUnfinishedGoal() const {
    std::vector<int> weights;
    for (const auto& goal : goals) weights.push_back(WeightOfGoal(*goal));
    std::vector<Ref<IGoal>> shuffled;
    // Finished goals weigh 0 from the start, so the loop ends once every unfinished one has been
    // drawn, and the result is empty when all are done.
    while (int sum = std::accumulate(weights.begin(), weights.end(), 0)) {
        // The number has to stay below the sum, or the walk would run past the last weight. With
        // weights 5, 0, 3 and 6 drawn, 5 is taken off, then 0, and the remaining 1 falls under 3:
        // the third goal.
        int drawn = Random::Range(0, sum);
        size_t i = 0;
        while (drawn >= weights[i]) drawn -= weights[i++];
        shuffled.push_back(goals[i]);
        // Set to 0 instead of erased, so that weights and goals keep the same positions.
        weights[i] = 0;
    }
    return shuffled;
}

ElementType LocGoalsList::GetGoalType(const IGoal& goal) { return goal.Target(); }

int LocGoalsList::GetPriorityRate(ElementType type) {
    for (auto [rated, rate] : kGoalPriorityRate)
        if (rated == type) return rate;
    return 0;
}
