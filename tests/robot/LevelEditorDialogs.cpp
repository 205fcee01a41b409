// Samples of the dialogs about the level that is edited.

#include "board/config/LevelConfigData.h"
#include "editor/goals/GoalsRedactorDialog.h"
#include "editor/goals/RewardsRedactorDialog.h"
#include "editor/goals/ScoreRedactorDialog.h"
#include "editor/root/ActiveLevelController.h"
#include "robot/DialogSamples.h"

namespace {

// Puts the default level in place only when none is being edited, so a level already there is kept
// and the samples share it.
const std::shared_ptr<LevelConfigData>& Level() {
    if (!ActiveLevelController::ActiveLevel())
        ActiveLevelController::SetActiveLevel(LevelConfigData::GetDefaultLevel());
    return ActiveLevelController::ActiveLevel();
}

const bool kLevelEditorDialogs = DialogSamples::Add({
    {"GoalsRedactorDialog", [] { UIManager::OpenDialog<GoalsRedactorDialog>()->Initialize("Tasks", Level()); }},
    {"RewardsRedactorDialog",
     [] {
         UIManager::OpenDialog<RewardsRedactorDialog>()->Initialize(
             {{ElementType::FlyBomb, 1}, {ElementType::SpinShooter, 2}});
     }},
    {"ScoreRedactorDialog",
     [] {
         // Called for its effect alone: the score dialog is handed no level, so an active one is
         // put in place before it opens.
         Level();
         UIManager::OpenDialog<ScoreRedactorDialog>();
     }},
});

}  // namespace
