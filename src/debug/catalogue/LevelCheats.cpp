/*
 * Carries out the testers' actions on the running level, on the screens around it and on the saved
 * progress. The level, the save and the managers are fetched through App on each call, and nothing
 * is kept here between calls. The ways to end a level share one check of its state. Opening levels
 * goes in layers: the outermost works out how many are missing, the next decides what happens to
 * chests and dialogs, and the innermost writes scores and the last done level. The editor actions
 * depend on whether the running level comes from the editor.
 */
#include "debug/catalogue/LevelCheats.h"

#include <memory>
#include <utility>
#include <vector>

#include "app/App.h"
#include "board/config/LocationData.h"
#include "board/model/LocModel.h"
#include "board/model/Score.h"
#include "board/pieces/Element.h"
#include "data/AppConfig.h"
#include "data/AppData.h"
#include "data/LocalSaveData.h"
#include "data/MapData.h"
#include "debug/DebugTools.h"
#include "debug/DebugUI.h"
#include "editor/browser/MainRedactorScreen.h"
#include "editor/browser/RedactorLoaderScreen.h"
#include "editor/root/LevelRedactor.h"
#include "foundation/utils/RandomUtil.h"
#include "rules/commands/CycleCommands.h"
#include "rules/level/Location.h"
#include "rules/turn/StepQueue.h"
#include "screens/chests/StarChestsManager.h"
#include "screens/episodes/EpisodesManager.h"
#include "screens/home/HomeScreen.h"
#include "screens/loader/LoaderScreens.h"
#include "screens/loader/RestartCurrentScreen.h"
#include "screens/prelevel/PreLevelDialog.h"
#include "views/UIManager.h"

namespace {

// A level ends once, and a paused one first has its dialog answered.
void EndLevel(void (Location::*end)(), LocState alsoIn = LocState::Play) {
    Location* level = App::Location();
    // By default alsoIn is Play too, so one state is accepted. Complete passes CompletedMode as
    // well: after Precomplete it can still finish the level, while a second Precomplete is
    // ignored.
    if (level && (level->State() == LocState::Play || level->State() == alsoIn)) (level->*end)();
    DebugTools::UI()->Hide();
}

// The player's next level has changed under the dialog before it, over which events may have opened their own.
void ReopenPreLevelDialog() {
    // May be null when the map has no such level; then the open dialog is left as it is.
    auto next = App::Models().map->GetLocationByNum(WorldType::main, App::SaveData().NextLevel());
    for (BaseDialog* open : UIManager::DialogManager().Dialogs()) {
        auto* dialog = dynamic_cast<PreLevelDialog*>(open);
        if (!next || !dialog || dialog->IsClosing() || !dialog->contextData->IsOfMap()) continue;
        // The function returns right after the exchange, because closing and opening change the
        // very list of dialogs that the loop walks through.
        UIManager::CloseDialog(dialog);
        return UIManager::OpenDialog<PreLevelDialog>()->Initialize(next);
    }
}

// By its designer, from the level editor.
std::shared_ptr<LocationData> TriedLevel() {
    auto level = App::Location() ? App::Location()->model->locationData : nullptr;
    return level && level->isEditor ? level : nullptr;
}

void TakeChests() {
    StarChestsManager& chests = *App::StarChestsManager();
    EpisodesManager& episodes = *App::EpisodesManager();
    // Both kinds of reward are tried in each round, and the loop counts on these calls to use up
    // what is available. Moving on to the next episode brings up its chest; at the last episode
    // there is no next one and the id stays.
    while (chests.IsCurrentChestRewardAvailable()) {
        chests.CalmRewardsFromMiddleGift();
        chests.CalmRewardsFromOpenedChest();
        const EpisodeData* current = episodes.CurrentEpisodeData();
        const EpisodeData* next = current ? episodes.GetNextEpisode(*current) : nullptr;
        if (next) episodes.SetCurrentEpisodeId(next->id);
    }
    // The loop has moved the episode by hand, so the manager settles the current one again at the
    // end.
    episodes.UpdateCurrentEpisodeId();
}

}  // namespace

void LevelCheats::RestartLevel() {
    if (App::Location()) RestartCurrentScreen();
    DebugTools::UI()->Hide();
}

void LevelCheats::PrecompleteShow() { EndLevel(&Location::CompletedMode); }
void LevelCheats::CompleteShow() { EndLevel(&Location::FastComplete, LocState::CompletedMode); }
void LevelCheats::PreDefeatShow() { EndLevel(&Location::Prelose); }
void LevelCheats::DefeatShow() { EndLevel(&Location::Lose); }

// Once everything has fallen.
void LevelCheats::Shuffle() {
    Location* level = App::Location();
    // Queued and not run at once, and only in Play, so a level that is ending gets no shuffle.
    if (level && level->State() == LocState::Play)
        level->queue->Add(std::make_shared<CheckShuffleCommand>(true), StepQueuePriority::Finalize);
}

void LevelCheats::AddScore() {
    constexpr int kScore = 500;
    // Needs just a loaded level, whatever its state.
    if (Location* level = App::Location()) level->model->score->AddScore(kScore);
}

void LevelCheats::GoToLevelMap() { UIManager::ChangeScreen<LevelsMapLoaderScreen>(); }
void LevelCheats::GoToMainMenu() { UIManager::ChangeScreen<HomeLoaderScreen>(); }

void LevelCheats::ShowEditLevelScreen() {
    // The level is held by a shared pointer before the screen changes, so it outlives the screen
    // it was played on. If no loader comes back, there is nothing to initialize.
    if (auto level = TriedLevel())
        if (auto* loader = UIManager::ChangeScreen<RedactorLoaderScreen>()) loader->Initialize(level);
    DebugTools::UI()->Hide();
}

// Unsaved edits last only as long as the level is edited or tried.
void LevelCheats::ShowLevelsScreen() {
    DebugTools::UI()->Hide();
    // First the cases where the editor is open or loading, then a level being tried, which leads
    // back to its editor. The list of levels opens only when neither holds, so edits are not
    // dropped.
    if (App::Redactor()->screen || UIManager::CurrentScreen<RedactorLoaderScreen>()) return;
    if (TriedLevel()) return ShowEditLevelScreen();
    UIManager::ChangeScreen<MainRedactorScreen>();
}

void LevelCheats::OpenLevels(int count) {
    LocalSaveData& save = App::SaveData();
    int previous = save.maxDoneLevel.Value();
    std::vector<std::pair<int, int>> scores;
    // With 20 levels done and a count of 15, levels 21 to 35 get a random score and 35 becomes the
    // last done. A count of zero or less yields no scores.
    for (int level = previous + 1; level <= previous + count; ++level)
        scores.emplace_back(level, RandomUtil::RandomInt(1000, 15000));
    if (!scores.empty()) save.SetScores(scores);
    if (previous + count <= AppConfig::LevelCount) save.maxDoneLevel.SetValue(previous + count);
}

void LevelCheats::OpenNextLevels(int count, bool skipRewards) {
    OpenLevels(count);
    // The dialog is exchanged only when the player stays on the screen; after the chests the main
    // menu replaces it.
    if (!skipRewards) return ReopenPreLevelDialog();
    TakeChests();
    GoToMainMenu();
}

void LevelCheats::OpenAllLevelsMinus(int count, bool skipRewards) {
    // With 1000 levels, 850 done and a count of 100, this opens 50 and ends at 900. With 950 done
    // the difference is -50, and the last done level goes back to 900.
    OpenNextLevels(AppConfig::LevelCount - count - App::SaveData().maxDoneLevel.Value(), skipRewards);
    DebugTools::UI()->Hide();
}
