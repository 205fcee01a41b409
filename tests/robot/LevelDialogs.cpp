// Samples of the dialogs around a level.

#include <memory>

#include "app/App.h"
#include "board/config/LocationData.h"
#include "data/AppData.h"
#include "data/LivesData.h"
#include "data/LocalSaveData.h"
#include "data/MapData.h"
#include "data/UserData.h"
#include "engine/base/Error.h"
#include "foundation/types/WorldType.h"
#include "robot/DialogSamples.h"
#include "rules/level/CompleteLevelData.h"
#include "screens/announce/MoveComplimentAnnounceDialog.h"
#include "screens/chests/StarChestGiftDialog.h"
#include "screens/chests/StarChestHelperDialog.h"
#include "screens/chests/StarChestRewardDialog.h"
#include "screens/chests/StarChestsManager.h"
#include "screens/complete/CompleteLevelDialog.h"
#include "screens/level/ExitAppConfirmDialog.h"
#include "screens/level/LocationScreen.h"
#include "screens/lives/LivesController.h"
#include "screens/map/MainMenuScreen.h"
#include "screens/pause/AllLevelsDoneDialog.h"
#include "screens/pause/ConfirmExitDialog.h"
#include "screens/pause/PauseDialog.h"
#include "screens/prefail/PredefeatReAskDialog.h"
#include "screens/prefail/PrefailDialog.h"
#include "screens/prelevel/PreLevelDialog.h"
#include "social/leaderboards/LeaderBoardManager.h"
#include "views/UIManager.h"

namespace {

void ShowChestGift() {
    // The awards come from the middle gift of the current star chest, so the sample shows whatever
    // that chest holds at the moment.
    UIManager::OpenDialog<StarChestGiftDialog>(DialogOrderLevel::OverAll)
        ->Initialize({.awards = App::StarChestsManager()->CurrentStarChestData()->middleGiftAwards});
}

// Serves dialogs whose Initialize takes a reference to the level's screen. The screen is looked up
// first, so without a level the error comes before a dialog has been opened.
template <class Dialog>
void AskToLeaveLevel() {
    auto* screen = UIManager::CurrentScreen<LocationScreen>();
    if (!screen) throw Error("This one needs a level.");
    UIManager::OpenDialog<Dialog>()->Initialize(Ref(screen));
}

// The number comes from the save, so the samples that use this level change with the player's
// progress.
std::shared_ptr<LocationData> NextLevel() {
    return App::Models().map->GetLocationByNum(WorldType::main, App::SaveData().NextLevel());
}

// The fail mark has to be on the level before Initialize is handed it, since that mark is all that
// tells this sample from a plain start of the level.
void ShowLostLevel() {
    auto level = NextLevel();
    level->isFail = true;
    UIManager::OpenDialog<PreLevelDialog>()->Initialize(level);
}

// Only the score, the win and the level are filled in; the other fields keep the defaults of
// CompleteLevelData.
void ShowWonLevel() {
    auto result = std::make_shared<CompleteLevelData>();
    result->score = 49850;
    result->win = true;
    result->location = NextLevel();
    UIManager::OpenDialog<CompleteLevelDialog>()->Initialize(result);
}

// Sets the hard flag before Initialize, so that it is already there when the dialog is set up.
// Returns the dialog because AskAgain needs its buttons canvas; other samples ignore the result.
PrefailDialog& OfferMoves(int offer, bool isHardLevel = false) {
    if (!UIManager::CurrentScreen<LocationScreen>()) throw Error("This one needs a level.");
    auto* dialog = UIManager::OpenDialog<PrefailDialog>();
    dialog->isHardLevel = isHardLevel;
    dialog->Initialize(offer);
    return *dialog;
}

// The second dialog takes over the canvas of the first one's buttons, so the offer must be opened
// before it and still be there. This also means that the sample needs a running level, as
// OfferMoves does.
void AskAgain(bool isHard, const std::vector<ElementType>& bombs) {
    PrefailDialog& offer = OfferMoves(2, isHard);
    auto* dialog = UIManager::OpenDialog<PredefeatReAskDialog>();
    dialog->SetCanvasesOverride(offer.buttonsCanvas);
    dialog->SetHard(isHard);
    dialog->SetWinStreak(bombs);
    dialog->SetCompetition(3, 30, 10);
}

// Brings the lives to a known state whatever earlier samples left behind: unlimited time is
// cleared, the lives are refilled, then used up one by one until no more than count remain. The
// refill has to come first because the loop can only lower the number. A count at or above the
// full number leaves the lives full.
void ShowLives(int count, int unlimitedMinutes = 0) {
    LivesData& lives = *App::Models().user->lives;
    lives.ClearUnlimitedLives();
    lives.Refill();
    while (lives.Lives() > count) {
        lives.UseLive();
        lives.ResetUsedLives();
    }
    // Added after the count is right, and only when asked for: 185 minutes show as a little over
    // three hours, 0 adds nothing.
    if (unlimitedMinutes > 0) lives.AddUnlimitedTime(static_cast<uint32_t>(unlimitedMinutes), false);
    LivesController::OpenLivesDialog();
}

// The constant exists for its initialiser, which adds the samples when the program's static
// objects are set up. A slash in a name marks a variant of the same dialog. Entries that need
// arguments are wrapped in lambdas without captures.
const bool kLevelDialogs = DialogSamples::Add({
    {"AllLevelsDoneDialog", &DialogSamples::Open<AllLevelsDoneDialog>},
    {"CompleteLevelDialog", &ShowWonLevel},
    {"ConfirmExitDialog", &AskToLeaveLevel<ConfirmExitDialog>},
    {"ExitAppConfirmDialog", &AskToLeaveLevel<ExitAppConfirmDialog>},
    {"MoveComplimentAnnounceDialog", [] { UIManager::OpenDialog<MoveComplimentAnnounceDialog>()->Initialize(3); }},
    {"MoreLivesDialog", [] { ShowLives(0); }},
    {"MoreLivesDialog/Some", [] { ShowLives(3); }},
    {"MoreLivesFullDialog", [] { ShowLives(5); }},
    {"MoreLivesUnlimitedDialog", [] { ShowLives(5, 185); }},
    {"PauseDialog", &DialogSamples::Open<PauseDialog>},
    {"PredefeatReAskDialog", [] { AskAgain(false, {ElementType::RowBomb, ElementType::ColorBomb}); }},
    {"PredefeatReAskDialog/Hard",
     [] { AskAgain(true, {ElementType::RowBomb, ElementType::AreaBomb, ElementType::ColorBomb}); }},
    {"PrefailDialog", [] { OfferMoves(1); }},
    {"PrefailDialog/Bombs", [] { OfferMoves(4); }},
    {"PrefailDialog/Hard", [] { OfferMoves(2, true); }},
    {"PreLevelDialog", [] { MainMenuScreen::ShowNextLevelDialog(); }},
    {"PreLevelDialog/Friends",  // for a player who has won some levels
     [] {
         // Switched on before the dialog opens, so that it finds the leaderboards enabled. Nothing
         // here switches them off again, so samples shown later find them enabled too.
         App::Models().leaderBoardManager->enabled = true;
         MainMenuScreen::ShowNextLevelDialog();
     }},
    {"PreLevelDialog/Lost", &ShowLostLevel},
    {"StarChestGiftDialog", [] { ShowChestGift(); }},
    {"StarChestHelperDialog", [] { UIManager::OpenDialog<StarChestHelperDialog>()->Initialize(20); }},
    {"StarChestRewardDialog",
     [] {
         // The whole chest data is handed over here, while the gift sample passes only the middle
         // awards.
         UIManager::OpenDialog<StarChestRewardDialog>(DialogOrderLevel::OverAll)
             ->Initialize(*App::StarChestsManager()->CurrentStarChestData());
     }},
});

}  // namespace
