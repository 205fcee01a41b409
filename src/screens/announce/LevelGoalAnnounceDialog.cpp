/*
 * Presents the level's goals before play. OnInitialize picks the decoration for a normal or hard
 * level and connects the skip button, while the beginnings of show and hide drive the figures that
 * are there. The container of goals fills itself at its own start, from the running location's
 * model and not from the dialog's data.
 */
#include "screens/announce/LevelGoalAnnounceDialog.h"

#include "app/App.h"
#include "board/model/Goals.h"
#include "board/model/LocGoalsList.h"
#include "board/model/LocModel.h"
#include "data/AppSoundsConfig.h"
#include "effects/bones/DragonBonesAnimation.h"
#include "engine/scene/ComponentType.h"
#include "engine/scene/Template.h"
#include "engine/ui/Button.h"
#include "foundation/sound/TableSounds.h"
#include "rules/level/Location.h"
#include "screens/level/GoalItemView.h"

COMPONENT(LevelGoalAnnounceDialog, BaseView)
    .Needs("btnSkip", &LevelGoalAnnounceDialog::btnSkip)
    .Field("mainFigureAnimation", &LevelGoalAnnounceDialog::mainFigureAnimation)
    .Field("mainFigureExitAnimation", &LevelGoalAnnounceDialog::mainFigureExitAnimation)
    .Field("petFigureAnimation", &LevelGoalAnnounceDialog::petFigureAnimation)
    .Field("normalLevelObjects", &LevelGoalAnnounceDialog::normalLevelObjects)
    .Field("hardLevelObjects", &LevelGoalAnnounceDialog::hardLevelObjects);
COMPONENT(LevelGoalAnnounceGoalsContainer, Component)
    .Needs("goalItemTemplate", &LevelGoalAnnounceGoalsContainer::goalItemTemplate);

void LevelGoalAnnounceDialog::OnInitialize() {
    // isHardLevel is read here; whoever changes it later must call UpdateLevelDifficulty again.
    UpdateLevelDifficulty();
    btnSkip->OnClick.Add(this, [this] { OnSkip(); });
}

void LevelGoalAnnounceDialog::UpdateLevelDifficulty() const {
    // Both lists are set each time, so it doesn't matter which objects the prefab had switched on.
    for (const auto& object : normalLevelObjects) object->SetActive(!isHardLevel);
    for (const auto& object : hardLevelObjects) object->SetActive(isHardLevel);
}

void LevelGoalAnnounceDialog::OnShowBegin() {
    BaseAnnounceDialog::OnShowBegin();
    if (petFigureAnimation) petFigureAnimation->FadeInAnimation(0.1f, true);
    if (mainFigureAnimation) {
        mainFigureAnimation->Init();
        mainFigureAnimation->ShowAnimation(false);
    }
    PlaySound(&UISounds::goalAnnounceAppear);
}

void LevelGoalAnnounceDialog::OnHideBegin() {
    if (mainFigureAnimation) mainFigureAnimation->StopAnimation();
    if (!mainFigureExitAnimation) return;
    mainFigureExitAnimation->Init();
    mainFigureExitAnimation->ShowAnimation(false);
}

void LevelGoalAnnounceDialog::OnSkip() {
    // Set before closing, so that whatever reacts to the close can already ask IsSkipped.
    isSkipped_ = true;
    UIManager::ForceCloseDialog(this);
}

void LevelGoalAnnounceGoalsContainer::OnStart() {
    // The location and its model must exist before this component starts.
    for (const Ref<IGoal>& goal : App::Location()->model->goals->goals) {
        // A goal with total 10 gets a view while Current is 9, and none from 10 on.
        if (goal->Current() >= goal->total) continue;
        SceneObject& view = goalItemTemplate->Copy(&Object());
        view.transform.SetLocalScale(1);
        view.Get<GoalItemView>()->Initialize(goal);
    }
}
