/*
 * Builds one view with a starting counter for each goal of a level, under the panel's own object.
 */
#include "screens/prelevel/PreLevelGoalsPanel.h"

#include "app/App.h"
#include "app/AppView.h"
#include "board/config/GoalsConfigData.h"
#include "engine/scene/ComponentType.h"
#include "engine/scene/Template.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "foundation/localisation/Language.h"

COMPONENT(PreLevelGoalItemView, Component)
    .Needs("icon", &PreLevelGoalItemView::icon)
    .Needs("icon1", &PreLevelGoalItemView::icon1)
    .Needs("icon2", &PreLevelGoalItemView::icon2)
    .Needs("text", &PreLevelGoalItemView::text);
COMPONENT(PreLevelGoalsPanel, Component).Needs("itemTemplate", &PreLevelGoalsPanel::itemTemplate);

void PreLevelGoalItemView::Initialize(const RemoveTaskConfigData& goal) const {
    // The view has three icons, but a goal here needs one, so the other two are switched off
    // whatever the template says.
    icon1->Object().SetActive(false);
    icon2->Object().SetActive(false);
    text->text = Language::Fill("0/{0}", {goal.count});
    icon->picture = App::View().GetElementSprite(goal.element, goal.color, true);
}

void PreLevelGoalsPanel::InitGoals(const std::vector<std::shared_ptr<RemoveTaskConfigData>>& goals) const {
    // Copies are added and none are removed, so a second call would append its goals to the first
    // ones. An empty list adds nothing.
    for (const auto& goal : goals) InitGoal(*goal, *itemTemplate->Copy(&Object()).Get<PreLevelGoalItemView>());
}
