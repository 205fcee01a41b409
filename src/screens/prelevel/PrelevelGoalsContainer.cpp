/*
 * Makes three goal views per call and fills as many as the level has goals.
 */
#include "screens/prelevel/PrelevelGoalsContainer.h"

#include "engine/scene/ComponentType.h"
#include "engine/scene/Template.h"
#include "screens/goals/GoalsHelper.h"
#include "screens/level/GoalItemView.h"

COMPONENT(PrelevelGoalsContainer, Component).Needs("goalItemTemplate", &PrelevelGoalsContainer::goalItemTemplate);

namespace {

constexpr size_t kShownGoals = 3;

}  // namespace

void PrelevelGoalsContainer::Initialize(const std::vector<SimpleLocGoalData>& goals) const {
    for (size_t i = 0; i < kShownGoals; ++i) {
        SceneObject& view = goalItemTemplate->Copy(&Object());
        view.transform.SetLocalScale(1);
        // The number of copies doesn't depend on the goals: with two goals the third copy is made
        // and switched off, and a fourth goal gets no view.
        if (i < goals.size())
            view.Get<GoalItemView>()->Initialize(goals[i].element, goals[i].count, goals[i].color);
        else
            view.SetActive(false);
    }
}
