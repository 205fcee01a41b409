/*
 * Waits for the host's offer to go on, pauses for half a step, and may then start the moves
 * tutorial. That needs a highest done level below 20 (19 still counts) and a save without the
 * shown flag, which is set only once the tutorial really appears.
 */
#include "rules/end/ShowPrefailDialog.h"

#include "app/App.h"
#include "board/config/LocConfig.h"
#include "board/turn/LevelMemory.h"
#include "data/LocalSaveData.h"
#include "rules/level/LevelHost.h"

namespace {

constexpr int kLevelsWithMovesTutorial = 20;

struct MovesTutorial {
    bool isRunning = false;
};

}  // namespace

bool ShowPrefailDialog::InMovesTutorial() { return LevelMemory::Of<MovesTutorial>().isRunning; }

Routine ShowPrefailDialog::Execute() {
    co_yield LevelHost::Current().OfferContinue(prefailCount_);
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
        LevelMemory::Of<MovesTutorial>().isRunning = false;
        LevelHost::Current().LogMovesTutorial("MovesTutorial_skip");
    };
    bool& isRunning = LevelMemory::Of<MovesTutorial>().isRunning;
    // Set before the call, so that a skip arriving during it is not overwritten afterwards; a
    // tutorial that does not start takes it back.
    isRunning = true;
    if (!LevelHost::Current().ShowMovesTutorial(shown, skipped)) isRunning = false;
}
