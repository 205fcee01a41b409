// The way from page to page, the keys, and what is done with levels.

#include <fmt/format.h>

#include "app/App.h"
#include "debug/DebugUI.h"
#include "debug/catalogue/Catalogue.h"
#include "debug/catalogue/ClearAllGameData.h"
#include "debug/catalogue/Column.h"
#include "debug/catalogue/EconomyCheats.h"
#include "debug/catalogue/LevelCheats.h"
#include "effects/view/LocationBackground.h"
#include "engine/scene/Scene.h"
#include "engine/scene/SceneObject.h"

namespace {

using Page = DebugActionsState;

// One button for each pair on the Main page, and a single "Back" that leads there again. The page
// is copied into the lambda, since the list is gone by the time of the press.
void AddPageButtons(std::initializer_list<std::pair<const char*, Page>> pages) {
    const Catalogue::Column buttons(Page::Main, 0);
    for (auto [title, page] : pages) buttons.Add(title, [page] { DebugTools::ChangeState(page); });
    Catalogue::Column(Page::Default, 0).Add("Back", [] { DebugTools::ChangeState(Page::Main); });
}

// Shared by the full pages and the guest pages, so an action added here appears in both.
void AddLevelActions(const Catalogue::Column& column) {
    column.Add("Restart", &LevelCheats::RestartLevel);
    column.Add("Precomplete", &LevelCheats::PrecompleteShow);
    column.Add("Complete", &LevelCheats::CompleteShow);
    column.Add("Predefeat", &LevelCheats::PreDefeatShow);
    column.Add("Defeat", &LevelCheats::DefeatShow);
}

void AddEditorActions(const Catalogue::Column& column) {
    column.Add("Edit", &LevelCheats::ShowEditLevelScreen);
    column.Add("Levels", &LevelCheats::ShowLevelsScreen);
}

void ChangeLocationBackground() {
    // Stops at the first background found under the scene's roots. Without one, nothing changes.
    for (const SceneObject* root : Scene::Roots())
        if (auto* background = root->GetInChildren<LocationBackground>()) return background->CheatChangeBG();
}

void AddOpenLevels(const Catalogue::Column& column, bool skipRewards) {
    // Entered without an action: it is a heading for the buttons below.
    column.Add(skipRewards ? "Open skip rewards" : "Open normal", nullptr);
    column.AddSeparator();
    for (int count : {15, 50, 100})
        column.Add(fmt::format("+{} Levels", count), [=] { LevelCheats::OpenNextLevels(count, skipRewards); });
    column.AddSeparator();
    // The number is how many levels stay closed at the end: 100 stops a hundred before the last,
    // and 0 opens them all and leaves the number out of the title.
    for (int count : {0, 1, 100})
        column.Add(count > 0 ? fmt::format("All Levels -{}", count) : "All Levels",
                   [=] { LevelCheats::OpenAllLevelsMinus(count, skipRewards); });
}

}  // namespace

// The keys call the same functions as the buttons, so their checks for a running level hold here
// as well.
void Catalogue::AddKeys() {
    // As a constexpr it can be used in the lambdas below without being captured.
    constexpr int kCoins = 500;
    DebugTools::AddKeyAction(Key::S, &LevelCheats::AddScore);
    DebugTools::AddKeyAction(Key::R, &LevelCheats::RestartLevel);
    DebugTools::AddKeyAction(Key::E, &LevelCheats::ShowEditLevelScreen);
    DebugTools::AddKeyAction(Key::H, &LevelCheats::Shuffle);
    DebugTools::AddKeyAction(Key::L, &LevelCheats::ShowLevelsScreen);
    DebugTools::AddKeyAction(Key::Q, &EconomyCheats::AddReward);
    DebugTools::AddKeyAction(Key::Plus, [] { EconomyCheats::AddCoins(kCoins); });
    DebugTools::AddKeyAction(Key::Minus, [] { EconomyCheats::AddCoins(-kCoins); });
}

void Catalogue::AddPages() {
    // A page needs both an entry here, to be reached from Main, and a call below that fills it.
    AddPageButtons({{"Global", Page::Global},
                    {"Leaderboard", Page::Leaderboard},
                    {"Booster", Page::Booster},
                    {"Level", Page::Level},
                    {"GameEvents", Page::GameEvents},
                    {"DecorEvent", Page::DecorEvent},
                    {"Server", Page::Server},
                    {"Stats", Page::Stats},
                    {"Other", Page::Other}});
    AddLevelPage();
    AddGlobalPage();
    AddServerPage();
    AddLeaderboardPage();
    AddStatsPage();
    AddBoosterPage();
    AddOtherPage();
    AddGameEventsPage();
    AddDecorEventPage();
    // Comes after AddGlobalPage, as both add to column 1 of the Global page and these actions are
    // meant to follow the others.
    AddMoreGlobalActions();
}

void Catalogue::AddLevelPage() {
    const Column left(Page::Level, 1), right(Page::Level, 2);
    AddLevelActions(left);
    left.Add("Level Map", &LevelCheats::GoToLevelMap);
    left.Add("Next Level", [] { LevelCheats::OpenNextLevels(1, false); });
    right.Add("Change BG", &ChangeLocationBackground);
    AddEditorActions(right);
    // Columns 3 and 4 offer the same choices; only the flag differs. Column 3 leaves the star
    // chests alone, column 4 opens them and ends in the main menu.
    AddOpenLevels({Page::Level, 3}, false);
    AddOpenLevels({Page::Level, 4}, true);
}

// A smaller set in place of AddPages: three pages, each with one column, built from the same
// helpers and cheats.
void Catalogue::AddGuestPages() {
    const Column level(Page::Level, 1), global(Page::Global, 1), booster(Page::Booster, 1);
    AddPageButtons({{"Global", Page::Global}, {"Booster", Page::Booster}, {"Level", Page::Level}});
    AddLevelActions(level);
    level.Add("Next Level", [] { LevelCheats::OpenNextLevels(1, false); });
    // Hides the panel after opening the levels, which "Next Level" above does not do.
    level.Add("+15 Levels", [] {
        LevelCheats::OpenNextLevels(15, false);
        DebugTools::UI()->Hide();
    });
    AddEditorActions(level);
    level.Add("Level Map", &LevelCheats::GoToLevelMap);
    global.Add("Main menu", &LevelCheats::GoToMainMenu);
    // Progress is written first, so the map that opens afterwards can show it. The false means
    // that the star chests are not opened on the way.
    level.Add("All Levels", [] {
        LevelCheats::OpenAllLevelsMinus(0, false);
        LevelCheats::GoToLevelMap();
    });
    // These separators are given a column number and no page, unlike those that AddOpenLevels puts
    // into its own column.
    DebugTools::AddSeparator(1);
    DebugTools::AddSeparator(1);
    global.Add("Live Use", &EconomyCheats::LiveUse);
    global.Add("Live Restore", &EconomyCheats::LiveRestore);
    global.Add("+500 coins", [] { EconomyCheats::AddCoins(500); });
    global.Add("Clear coins", &EconomyCheats::ClearCoins);
    DebugTools::AddSeparator(2);
    // Not the same choice as on the full Booster page: CrossBombBooster and SwapBooster take the
    // place of the vertical and horizontal bombs.
    for (auto [title, type] : {std::pair{"+5 Prelevel 1", BoosterType::FlyPlusLinePrelevelBooster},
                               {"+5 Prelevel 2", BoosterType::AreaPlusLinePrelevelBooster},
                               {"+5 Prelevel 3", BoosterType::ColorPrelevelBooster},
                               {"+5 HummerBoosters", BoosterType::HummerBooster},
                               {"+5 CrossBombBoosters", BoosterType::CrossBombBooster},
                               {"+5 SwapBoosters", BoosterType::SwapBooster}})
        booster.Add(title, [type] { EconomyCheats::AddBooster(type); });
    global.Add("Clear data", &ClearAllGameData);
}
