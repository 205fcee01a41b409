// What the player owns, and the rankings.

#include <fmt/format.h>

#include <memory>
#include <utility>

#include "app/App.h"
#include "app/AppControllers.h"
#include "backend/VellCloudMain.h"
#include "backend/parse/ParseDB.h"
#include "data/AppData.h"
#include "debug/catalogue/Catalogue.h"
#include "debug/catalogue/Column.h"
#include "debug/catalogue/EconomyCheats.h"
#include "shop/catalogue/StoreData.h"
#include "shop/store/StoreController.h"
#include "social/leaderboards/LeaderBoardsManager.h"

namespace {

using Page = DebugActionsState;

// Buys whatever stands first in the store's list of consumable purchases, so the product follows
// the order of that list. On an empty list front() may not be called, and a press does nothing.
void Buy1000Diamonds() {
    const auto& purchases = App::Models().store->ConsumablePurchases;
    if (!purchases.empty()) App::Controllers().store->Purchase(purchases.front());
}

// One request at a time.
void ForceUpdateLeaderBoard() {
    // Static, so the mark outlives the call and the callback can clear it without capturing
    // anything. From the request until its callback runs, further presses return at once.
    static bool isUpdating = false;
    if (isUpdating) return;
    isUpdating = true;
    VellCloudHelper::Cloud().Db().ForceUpdateFilteredLeaderboard(nullptr, [] { isUpdating = false; });
}

}  // namespace

void Catalogue::AddLeaderboardPage() {
    const Column column(Page::Leaderboard, 1);
    column.Add("Force Update Leaderboard", &ForceUpdateLeaderBoard);
    // The count is copied into the lambda, as the button is pressed after the loop has ended. A
    // count of 1 gives "Add 1 player to Leaderboard", 10 gives "Add 10 players to Leaderboard".
    for (int count : {1, 10, 100, 500})
        column.Add(fmt::format("Add {} player{} to Leaderboard", count, count > 1 ? "s" : ""),
                   [count] { LeaderBoardsManager::AddCustomLeaderboardDataInGlobalBoard(count); });
    for (int count : {1, 10, 100, 500})
        column.Add(fmt::format("Remove {} player{} from Leaderboard", count, count > 1 ? "s" : ""),
                   [count] { App::LeaderBoardsManager()->RemoveCustomLeaderboardDataInGlobalBoard(count); });
}

void Catalogue::AddStatsPage() {
    const Column column(Page::Stats, 1);
    column.Add("+500 coins", [] { EconomyCheats::AddCoins(500); });
    // Coins are taken away by the same call with a negative count.
    column.Add("-500 coins", [] { EconomyCheats::AddCoins(-500); });
    column.Add("Clear coins", &EconomyCheats::ClearCoins);
    column.Add("Live -1", &EconomyCheats::LiveUse);
    column.Add("Live +1", &EconomyCheats::LiveRestore);
    column.Add("Live Unl. +30m", &EconomyCheats::LiveUnlimitedAdd);
    column.Add("Live Unl. Clear", &EconomyCheats::LiveUnlimitedClear);
    column.Add("Buy 1000", &Buy1000Diamonds);
}

void Catalogue::AddBoosterPage() {
    const Column column(Page::Booster, 1);
    // The first entry spells out std::pair and so settles the element type, to which the plain
    // braces after it are converted. The 5 stands in the title alone: AddBooster gets just the
    // type, so a new title does not change the amount.
    for (auto [title, type] : {std::pair{"+5 HummerBoosters", BoosterType::HummerBooster},
                               {"+5 VerticalBomb", BoosterType::VerticalBomb},
                               {"+5 HorizontalBomb", BoosterType::HorizontalBomb},
                               {"+5 Prelevel 1", BoosterType::FlyPlusLinePrelevelBooster},
                               {"+5 Prelevel 2", BoosterType::AreaPlusLinePrelevelBooster},
                               {"+5 Prelevel 3", BoosterType::ColorPrelevelBooster}})
        column.Add(title, [type] { EconomyCheats::AddBooster(type); });
    column.Add("Clear boosters", &EconomyCheats::ClearBoosters);
}
