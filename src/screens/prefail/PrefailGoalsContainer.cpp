/*
 * Picks the unfinished goals of the running level once, at start, and gives each a copy of the
 * template.
 */
#include "screens/prefail/PrefailGoalsContainer.h"

#include "app/App.h"
#include "board/model/Goals.h"
#include "board/model/LocGoalsList.h"
#include "board/model/LocModel.h"
#include "engine/scene/ComponentType.h"
#include "engine/scene/Template.h"
#include "rules/level/Location.h"
#include "screens/level/GoalItemView.h"

COMPONENT(PrefailGoalsContainer, Component).Needs("goalItemTemplate", &PrefailGoalsContainer::goalItemTemplate);

namespace {

constexpr int kMostGoals = 3;

}  // namespace

void PrefailGoalsContainer::OnStart() {
    int shown = 0;
    for (const Ref<IGoal>& goal : App::Location()->model->goals->goals) {
        // Finished goals don't use up a place: if the first of five is done and the others are
        // open, the second to fourth are shown.
        if (goal->Current() >= goal->total || shown == kMostGoals) continue;
        SceneObject& view = goalItemTemplate->Copy(&Object());
        view.transform.SetLocalScale(1);
        view.Get<GoalItemView>()->Initialize(goal);
        ++shown;
    }
}
