#include "rules/end/ShowPrefailDialog.h"

#include "app/App.h"
#include "board/config/LocConfig.h"
#include "data/LocalSaveData.h"
#include "rules/level/LevelHost.h"

namespace {

constexpr int kLevelsWithMovesTutorial = 20;

}  // namespace

Routine ShowPrefailDialog::Execute() {
    LevelHost::Current().OfferContinue(prefailCount_);
    co_yield RealSeconds{LocConfig::StepTime() * 0.5f};
    const LocalSaveData& save = App::SaveData();
    if (save.maxDoneLevel.Value() < kLevelsWithMovesTutorial && !save.movesTutorialWasShown.Value())
        ShowMovesTutorial();
}

void ShowPrefailDialog::ShowMovesTutorial() {
    auto shown = [] {
        App::SaveData().movesTutorialWasShown.SetValue(true);
        LevelHost::Current().LogMovesTutorial("MovesTutorial_start");
    };
    auto skipped = [] {
        InMovesTutorial = false;
        LevelHost::Current().LogMovesTutorial("MovesTutorial_skip");
    };
    InMovesTutorial = true;
    if (!LevelHost::Current().ShowMovesTutorial(shown, skipped)) InMovesTutorial = false;
}
