// What the player owns, and the rankings.

#include <fmt/format.h>

#include <memory>
#include <utility>

#include "app/App.h"
#include "app/AppControllers.h"
#include "backend/VellCloudMain.h"
#include "backend/parse/ParseDB.h"
#include "data/AppData.h"
#include "debug/DebugTools.h"
#include "debug/catalogue/Catalogue.h"
#include "debug/catalogue/EconomyCheats.h"
#include "shop/catalogue/StoreData.h"
#include "shop/store/StoreController.h"
#include "social/leaderboards/LeaderBoardsManager.h"

namespace {

using Page = DebugActionsState;

void Buy1000Diamonds() {
    const auto& purchases = App::Models().store->ConsumablePurchases;
    if (!purchases.empty()) App::Controllers().store->Purchase(purchases.front());
}

// One request at a time.
void ForceUpdateLeaderBoard() {
    static bool isUpdating = false;
    if (isUpdating) return;
    isUpdating = true;
    VellCloudHelper::Cloud().Db().ForceUpdateFilteredLeaderboard(nullptr, [] { isUpdating = false; });
}

}  // namespace

void Catalogue::AddLeaderboardPage() {
    DebugTools::AddAction("Force Update Leaderboard", &ForceUpdateLeaderBoard, 1, Page::Leaderboard);
    for (int count : {1, 10, 100, 500})
        DebugTools::AddAction(
            fmt::format("Add {} player{} to Leaderboard", count, count > 1 ? "s" : ""),
            [count] { LeaderBoardsManager::AddCustomLeaderboardDataInGlobalBoard(count); }, 1, Page::Leaderboard);
    for (int count : {1, 10, 100, 500})
        DebugTools::AddAction(
            fmt::format("Remove {} player{} from Leaderboard", count, count > 1 ? "s" : ""),
            [count] { App::LeaderBoardsManager()->RemoveCustomLeaderboardDataInGlobalBoard(count); }, 1,
            Page::Leaderboard);
}

void Catalogue::AddStatsPage() {
    DebugTools::AddAction("+500 coins", [] { EconomyCheats::AddCoins(500); }, 1, Page::Stats);
    DebugTools::AddAction("-500 coins", [] { EconomyCheats::AddCoins(-500); }, 1, Page::Stats);
    DebugTools::AddAction("Clear coins", &EconomyCheats::ClearCoins, 1, Page::Stats);
    DebugTools::AddAction("Live -1", &EconomyCheats::LiveUse, 1, Page::Stats);
    DebugTools::AddAction("Live +1", &EconomyCheats::LiveRestore, 1, Page::Stats);
    DebugTools::AddAction("Live Unl. +30m", &EconomyCheats::LiveUnlimitedAdd, 1, Page::Stats);
    DebugTools::AddAction("Live Unl. Clear", &EconomyCheats::LiveUnlimitedClear, 1, Page::Stats);
    DebugTools::AddAction("Buy 1000", &Buy1000Diamonds, 1, Page::Stats);
}

void Catalogue::AddBoosterPage() {
    for (auto [title, type] : {std::pair{"+5 HummerBoosters", BoosterType::HummerBooster},
                               {"+5 VerticalBomb", BoosterType::VerticalBomb},
                               {"+5 HorizontalBomb", BoosterType::HorizontalBomb},
                               {"+5 Prelevel 1", BoosterType::FlyPlusLinePrelevelBooster},
                               {"+5 Prelevel 2", BoosterType::AreaPlusLinePrelevelBooster},
                               {"+5 Prelevel 3", BoosterType::ColorPrelevelBooster}})
        DebugTools::AddAction(title, [type] { EconomyCheats::AddBooster(type); }, 1, Page::Booster);
    DebugTools::AddAction("Clear boosters", &EconomyCheats::ClearBoosters, 1, Page::Booster);
}
