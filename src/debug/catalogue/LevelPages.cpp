// The way from page to page, the keys, and what is done with levels.

#include <fmt/format.h>

#include "debug/DebugTools.h"
#include "debug/DebugUI.h"
#include "debug/catalogue/Catalogue.h"
#include "debug/catalogue/ClearAllGameData.h"
#include "debug/catalogue/EconomyCheats.h"
#include "debug/catalogue/LevelCheats.h"
#include "effects/view/LocationBackground.h"
#include "engine/scene/Scene.h"
#include "engine/scene/SceneObject.h"

namespace {

using Page = DebugActionsState;

void AddPageButtons(std::initializer_list<std::pair<const char*, Page>> pages) {
    for (auto [title, page] : pages)
        DebugTools::AddAction(title, [page] { DebugTools::ChangeState(page); }, 0, Page::Main);
    DebugTools::AddAction("Back", [] { DebugTools::ChangeState(Page::Main); }, 0, Page::Default);
}

void AddLevelActions() {
    DebugTools::AddAction("Restart", &LevelCheats::RestartLevel, 1, Page::Level);
    DebugTools::AddAction("Precomplete", &LevelCheats::PrecompleteShow, 1, Page::Level);
    DebugTools::AddAction("Complete", &LevelCheats::CompleteShow, 1, Page::Level);
    DebugTools::AddAction("Predefeat", &LevelCheats::PreDefeatShow, 1, Page::Level);
    DebugTools::AddAction("Defeat", &LevelCheats::DefeatShow, 1, Page::Level);
}

void AddEditorActions(int column) {
    DebugTools::AddAction("Edit", &LevelCheats::ShowEditLevelScreen, column, Page::Level);
    DebugTools::AddAction("Levels", &LevelCheats::ShowLevelsScreen, column, Page::Level);
}

void ChangeLocationBackground() {
    for (const SceneObject* root : Scene::Roots())
        if (auto* background = root->GetInChildren<LocationBackground>()) return background->CheatChangeBG();
}

void AddOpenLevels(int column, bool skipRewards) {
    DebugTools::AddAction(skipRewards ? "Open skip rewards" : "Open normal", nullptr, column, Page::Level);
    DebugTools::AddSeparator(column);
    for (int count : {15, 50, 100})
        DebugTools::AddAction(
            fmt::format("+{} Levels", count), [=] { LevelCheats::OpenNextLevels(count, skipRewards); }, column,
            Page::Level);
    DebugTools::AddSeparator(column);
    for (int count : {0, 1, 100})
        DebugTools::AddAction(
            count > 0 ? fmt::format("All Levels -{}", count) : "All Levels",
            [=] { LevelCheats::OpenAllLevelsMinus(count, skipRewards); }, column, Page::Level);
}

}  // namespace

void Catalogue::AddKeys() {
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
    AddMoreGlobalActions();
}

void Catalogue::AddLevelPage() {
    AddLevelActions();
    DebugTools::AddAction("Level Map", &LevelCheats::GoToLevelMap, 1, Page::Level);
    DebugTools::AddAction("Next Level", [] { LevelCheats::OpenNextLevels(1, false); }, 1, Page::Level);
    DebugTools::AddAction("Change BG", &ChangeLocationBackground, 2, Page::Level);
    AddEditorActions(2);
    AddOpenLevels(3, false);
    AddOpenLevels(4, true);
}

void Catalogue::AddGuestPages() {
    AddPageButtons({{"Global", Page::Global}, {"Booster", Page::Booster}, {"Level", Page::Level}});
    AddLevelActions();
    DebugTools::AddAction("Next Level", [] { LevelCheats::OpenNextLevels(1, false); }, 1, Page::Level);
    DebugTools::AddAction(
        "+15 Levels",
        [] {
            LevelCheats::OpenNextLevels(15, false);
            DebugTools::UI()->Hide();
        },
        1, Page::Level);
    AddEditorActions(1);
    DebugTools::AddAction("Level Map", &LevelCheats::GoToLevelMap, 1, Page::Level);
    DebugTools::AddAction("Main menu", &LevelCheats::GoToMainMenu, 1, Page::Global);
    DebugTools::AddAction(
        "All Levels",
        [] {
            LevelCheats::OpenAllLevelsMinus(0, false);
            LevelCheats::GoToLevelMap();
        },
        1, Page::Level);
    DebugTools::AddSeparator(1);
    DebugTools::AddSeparator(1);
    DebugTools::AddAction("Live Use", &EconomyCheats::LiveUse, 1, Page::Global);
    DebugTools::AddAction("Live Restore", &EconomyCheats::LiveRestore, 1, Page::Global);
    DebugTools::AddAction("+500 coins", [] { EconomyCheats::AddCoins(500); }, 1, Page::Global);
    DebugTools::AddAction("Clear coins", &EconomyCheats::ClearCoins, 1, Page::Global);
    DebugTools::AddSeparator(2);
    for (auto [title, type] : {std::pair{"+5 Prelevel 1", BoosterType::FlyPlusLinePrelevelBooster},
                               {"+5 Prelevel 2", BoosterType::AreaPlusLinePrelevelBooster},
                               {"+5 Prelevel 3", BoosterType::ColorPrelevelBooster},
                               {"+5 HummerBoosters", BoosterType::HummerBooster},
                               {"+5 CrossBombBoosters", BoosterType::CrossBombBooster},
                               {"+5 SwapBoosters", BoosterType::SwapBooster}})
        DebugTools::AddAction(title, [type] { EconomyCheats::AddBooster(type); }, 1, Page::Booster);
    DebugTools::AddAction("Clear data", &ClearAllGameData, 1, Page::Global);
}
