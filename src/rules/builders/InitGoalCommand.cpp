/*
 * Turns the level's tasks into goals and its limit into a counter. Each goal is made as a handler
 * on the event bus, given its target and put in the model's list: first the configured tasks, then
 * the goals that follow from pieces found on the board. Targets are counted on the grid, so it
 * must be filled by then. The limit comes last and is tied to either time or turns.
 */
#include "rules/builders/InitGoalCommand.h"

#include <algorithm>
#include <iterator>

#include "board/config/LevelConfigData.h"
#include "board/grid/LocationGrid.h"
#include "board/grid/SearchExtentions.h"
#include "board/model/Completion.h"
#include "board/model/Donuts.h"
#include "board/model/Goals.h"
#include "board/model/LocGoalsList.h"
#include "board/model/LocModel.h"
#include "board/model/LocProgress.h"
#include "foundation/utils/MathHelper.h"
#include "rules/level/Location.h"
#include "rules/turn/EventBus.h"

Routine InitGoalCommand::Execute() {
    SetGoal();
    SetRestriction();
    co_return;
}

void InitGoalCommand::SetGoal() {
    Loc().model->goals = std::make_shared<LocGoalsList>();
    for (const auto& task : config_->goals.tasks) Loc().model->goals->Add(CombinationsGoal(*task));
    AddTriggersGoal();
    AddBackgroundInfectionGoal();
    AddBackCollectableGoal();
}

// The order of the tests decides: a Simple task goes by colour even if it has an additional
// element, a pair comes next, and the rest are counted by type. The first two use the configured
// count, with 0 for a negative one; the last asks Total.
IGoal& InitGoalCommand::CombinationsGoal(const RemoveTaskConfigData& task) {
    EventBus& bus = *Loc().eventBus;
    int count = std::max(task.count, 0);
    if (task.element == ElementType::Simple) {
        auto& goal = bus.AddHandler<RemoveSimpleGoal>();
        goal.Initialize(task.color, count);
        return goal;
    }
    if (task.HasAdditional()) {
        auto& goal = bus.AddHandler<SwipeBombsGoal>();
        goal.Initialize(task.element, task.additionalElement, count);
        return goal;
    }
    auto& goal = bus.AddHandler<RemoveByTypeGoal>();
    goal.Initialize(task.element, Total(task));
    return goal;
}

int InitGoalCommand::Total(const RemoveTaskConfigData& task) const {
    const LocationGrid& grid = *Loc().grid;
    int64_t total = task.count;
    // What lies on the board replaces the configured count here. With 3 on the board and an active
    // spawn of 10, a spawnable element gives 13, while one that is just static gives 3.
    if (task.isSpawnable || task.isStatic)
        total = std::ssize(SearchExtentions::FindElements(grid, std::vector{task.element}));
    if (task.isSpawnable)
        if (auto spawn = config_->spawnTypes.GetConfigData(task.element); spawn && spawn->isActive)
            total += spawn->total;
    // For bubbles the decorations are added to whichever total was chosen above.
    if (task.element == ElementType::Bubble) total += std::ssize(SearchExtentions::FindDecorations(grid));
    // The sum stays in 64 bits up to here, and a negative one becomes 0.
    int count = std::max(MathHelper::ToInt(total), 0);
    return task.element == ElementType::BoxWithDonutsBlocker ? CountDonuts(*config_, count) : count;
}

void InitGoalCommand::AddTriggersGoal() {
    int count = static_cast<int>(SearchExtentions::FindElements(*Loc().grid, std::vector{ElementType::Lighter}).size());
    if (count == 0) return;
    auto& goal = Loc().eventBus->AddHandler<TriggersGoal>();
    goal.Initialize(ElementType::Lighter, count);
    Loc().model->goals->Add(goal);
}

// The infection is to reach every cell that can take it.
void InitGoalCommand::AddBackgroundInfectionGoal() {
    const LocationGrid& grid = *Loc().grid;
    // A level that starts without infection gets no such goal.
    if (SearchExtentions::FindElements(grid, ElementType::BackgroundInfection, Layer::Back).empty()) return;
    int clean = 0;
    for (Point cell : grid.GetEnumerable(Layer::Back)) {
        bool infected = grid[cell] && grid[cell]->type == ElementType::BackgroundInfection;
        const Ref<Element>& piece = grid[cell.ToLayer(Layer::Match)];
        // Of 10 cells, with 2 infected and 1 other under a Lighter, 7 are left to reach.
        if (!infected && (!piece || piece->type != ElementType::Lighter)) ++clean;
    }
    AddRemoveGoal(ElementType::BackgroundInfection, clean);
}

void InitGoalCommand::AddBackCollectableGoal() {
    size_t count = SearchExtentions::FindElements(*Loc().grid, ElementType::BackCollectable, Layer::SecondBack).size();
    if (count > 0) AddRemoveGoal(ElementType::BackCollectable, static_cast<int>(count));
}

void InitGoalCommand::AddRemoveGoal(ElementType type, int total) {
    auto& goal = Loc().eventBus->AddHandler<RemoveByTypeGoal>();
    goal.Initialize(type, total);
    Loc().model->goals->Add(goal);
}

void InitGoalCommand::SetRestriction() {
    const GoalsConfigData& goals = config_->goals;
    LocModel& model = *Loc().model;
    // It must be a reference: Completion is given the very counter that is set here. In a timed
    // level, `moves` fills the time counter.
    ActiveData<int>& counter = goals.completion == CompletionType::Timed ? model.progress->time : model.progress->turns;
    counter.SetValue(goals.moves);
    model.progress->turnsSpent.SetValue(0);
    model.completion = Loc().eventBus->AddHandler<Completion>();
    model.completion->Initialize(counter, goals.moves, goals.completion);
}
