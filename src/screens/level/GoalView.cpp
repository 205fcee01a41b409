/*
 * Makes a line for each goal of the running level on waking, and passes Refresh on to them.
 * Without a level or goals it stays empty. The lines keep the order of the goals, so a goal's
 * index also finds its line.
 */
#include "screens/level/GoalView.h"

#include "app/App.h"
#include "board/model/Goals.h"
#include "board/model/LocGoalsList.h"
#include "board/model/LocModel.h"
#include "engine/scene/ComponentType.h"
#include "engine/scene/Template.h"
#include "rules/level/Location.h"
#include "screens/level/GoalItemView.h"

COMPONENT(GoalView, Component).Needs("goalItemTemplate", &GoalView::goalItemTemplate);

void GoalView::OnWake() {
    const Location* level = App::Location();
    if (level && level->model->goals) InitGoals(level->model->goals->goals);
}

void GoalView::InitGoals(const std::vector<Ref<IGoal>>& goals) {
    for (const Ref<IGoal>& goal : goals) {
        auto& view = *goalItemTemplate->Copy(&Object()).Get<GoalItemView>();
        InitGoal(goal, view);
        goalViews_.emplace_back(view);
    }
}

void GoalView::InitGoal(const Ref<IGoal>& goal, GoalItemView& view) { view.Initialize(goal); }

GoalItemView* GoalView::GetGoalView(int num) const {
    // An index out of range, also a negative one, gives null, so the caller has to test the
    // answer.
    if (num < 0 || num >= static_cast<int>(goalViews_.size())) return nullptr;
    return goalViews_[static_cast<size_t>(num)].Get();
}

void GoalView::Refresh(bool anim) {
    for (const Ref<GoalItemView>& view : goalViews_)
        if (view) view->Refresh(anim);
}
