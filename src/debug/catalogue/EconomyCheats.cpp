/*
 * Changes the player's diamonds, boosters and lives on demand. Gifts mostly go through Grant and
 * the reward manager, while removals work directly on the user's data. The life cheats also reset
 * the count of used lives, with one exception inside a location.
 */
#include "debug/catalogue/EconomyCheats.h"

#include <memory>

#include "app/App.h"
#include "backend/wallet/SyncedDiamonds.h"
#include "data/AppData.h"
#include "data/BoosterData.h"
#include "data/LivesData.h"
#include "data/UserData.h"
#include "shop/items/RewardsManager.h"

namespace {

void Grant(ItemType type, int count) {
    // The source "cheat" marks these awards apart from those of other origin.
    App::RewardManager()->ClaimAward(std::make_shared<Award>(Award{.type = type, .count = count, .source = "cheat"}),
                                     true);
}

LivesData& Lives() { return *App::Models().user->lives; }

}  // namespace

void EconomyCheats::AddReward() {
    Grant(ItemType::Diamonds, 500);
    Grant(ItemType::LivesUnlimited, 60);
    Grant(ItemType::HummerBooster, 60);
    Grant(ItemType::SwapBooster, 60);
    Grant(ItemType::ColorPrelevelBooster, 60);
}

void EconomyCheats::AddCoins(int count) {
    if (count > 0) Grant(ItemType::Diamonds, count);
    // The sign is turned, so a count of -200 spends 200 diamonds. Zero meets neither condition and
    // changes nothing.
    if (count < 0) App::Models().user->coins->UseDiamonds(-count, nullptr);
}

void EconomyCheats::ClearCoins() { App::Models().user->coins->Clear(); }

void EconomyCheats::AddBooster(BoosterType type) {
    constexpr int kCount = 5;
    // A type for which the user has no booster data is passed over.
    if (auto booster = App::Models().user->GetBoosterData(type)) booster->AddBooster(kCount);
}

void EconomyCheats::ClearBoosters() {
    // Each booster gives up exactly as many as it holds at that moment.
    for (const auto& booster : App::Models().user->boosters) booster->SubBooster(booster->count.Value());
}

void EconomyCheats::LiveUse() {
    Lives().UseLive();
    // While a location exists, the used life stays counted; outside one the count is reset right
    // away.
    if (!App::Location()) Lives().ResetUsedLives();
}

void EconomyCheats::LiveRestore() {
    Lives().AddLive();
    Lives().ResetUsedLives();
}

void EconomyCheats::LiveUnlimitedAdd() {
    constexpr int kMinutes = 30;
    Grant(ItemType::LivesUnlimited, kMinutes);
    Lives().AddUnlimitedTime(kMinutes, true);
    Lives().ResetUsedLives();
}

void EconomyCheats::LiveUnlimitedClear() {
    Lives().ClearUnlimitedLives();
    Lives().ResetUsedLives();
}
