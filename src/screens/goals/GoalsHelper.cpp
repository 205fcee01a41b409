/*
 * Works out the goals of a level from its configuration. The pieces on the grid are counted once,
 * and the steps of GetGoals share these counts while they append to one list: first the configured
 * tasks, then goals that follow from the pieces alone. What will be spawned or sits as decor on
 * other pieces isn't in the counts and is added per task.
 */
#include "screens/goals/GoalsHelper.h"

#include <algorithm>

#include "board/config/ElementTypeMap.h"
#include "board/config/LevelConfigData.h"
#include "board/model/Donuts.h"

namespace {

// Pieces on other layers don't count; a goal whose element lies elsewhere would find 0.
constexpr Layer kCountedLayers[] = {Layer::SecondBack, Layer::Back, Layer::Match, Layer::Blocker};

int GetInDictionary(const GoalsHelper::Counts& elements, ElementType type) {
    const int* count = elements.Find(type);
    return count ? *count : 0;
}

int BubblesAtStart(const LevelConfigData& config) {
    return static_cast<int>(std::ranges::count_if(config.grid.cells, [](const auto& cell) {
        auto piece = cell->GetLayerData(Layer::Match);
        // A bubble is the front decor of a piece, not an element of its own, so ElementsCount
        // doesn't see it.
        return piece && piece->frontDecor == ElementType::Bubble;
    }));
}

int CountOfTask(const RemoveTaskConfigData& task, LevelConfigData& config, const GoalsHelper::Counts& elements) {
    // Static and spawnable elements are counted on the grid, and the number in the task is
    // ignored; for others that number is the goal.
    int count = task.isStatic || task.isSpawnable ? GetInDictionary(elements, task.element) : task.count;
    // Here the goal is the donuts, so the count is passed through CountDonuts, and neither bubbles
    // nor spawns are added.
    if (task.element == ElementType::BoxWithDonutsBlocker) return CountDonuts(config, count);
    if (task.element == ElementType::Bubble) count += BubblesAtStart(config);
    if (!task.isSpawnable) return count;
    auto spawn = config.spawnTypes.GetConfigData(task.element);
    // With 3 on the grid and a total of 10 to spawn, the goal is 13; if the spawn is inactive or
    // absent, it stays 3.
    return spawn && spawn->isActive ? count + spawn->total : count;
}

}  // namespace

GoalsHelper::Goals GoalsHelper::GetGoals(LevelConfigData& config) {
    Goals goals;
    Counts elements = ElementsCount(config);
    // The order of these calls is the order of the goals in the list.
    AddCombinationsGoals(goals, config, elements);
    AddTypeGoal(goals, ElementType::Lighter, elements);
    AddTypeGoal(goals, ElementType::BackCollectable, elements);
    AddBackgroundInfectionGoal(goals, config, elements);
    return goals;
}

GoalsHelper::Counts GoalsHelper::ElementsCount(const LevelConfigData& config) {
    Counts elements;
    for (const auto& cell : config.grid.cells)
        for (Layer layer : kCountedLayers)
            if (auto piece = cell->GetLayerData(layer)) ++elements[piece->element];
    return elements;
}

void GoalsHelper::AddCombinationsGoals(Goals& goals, LevelConfigData& config, const Counts& elements) {
    for (const auto& task : config.goals.tasks) {
        // Simple pieces are the ones that need a colour, and their count comes straight from the
        // task. Other tasks with something additional are left out.
        if (task->element == ElementType::Simple)
            goals.push_back({task->element, task->count, task->color});
        else if (!task->HasAdditional())
            goals.push_back({task->element, CountOfTask(*task, config, elements)});
    }
}

void GoalsHelper::AddTypeGoal(Goals& goals, ElementType type, const Counts& elements) {
    // No goal when the level has none of them.
    if (int count = GetInDictionary(elements, type)) goals.push_back({type, count});
}

void GoalsHelper::AddBackgroundInfectionGoal(Goals& goals, const LevelConfigData& config, const Counts& elements) {
    int infected = GetInDictionary(elements, ElementType::BackgroundInfection);
    // What is still to be infected: 40 free cells with 6 infected give a goal of 34. Without any
    // infection to spread from, or with no cell left for it, there is no goal.
    int clean = TotalFreeCells(config) - infected;
    if (infected > 0 && clean > 0) goals.push_back({ElementType::BackgroundInfection, clean});
}

int GoalsHelper::TotalFreeCells(const LevelConfigData& config) {
    return static_cast<int>(std::ranges::count_if(config.grid.cells, [](const auto& cell) {
        auto piece = cell->GetLayerData(Layer::Match);
        // An empty cell counts as free, and so does one with a piece that isn't static; cells of
        // other types don't.
        return cell->type == CellType::Normal && (!piece || !ElementTypeMap::IsStaticElement(piece->element));
    }));
}
