/*
 * Runs the clock that brings lives back, sells a refill and settles lives at the end of a level.
 * The lives themselves stay in the user's data; this class holds only whether it has started and
 * whether a payment is under way. A refill goes from Refill through the wallet to OnRefillPaid,
 * which gives the award and raises one of the two events.
 */
#include "screens/lives/LivesController.h"

#include <memory>
#include <utility>

#include "analytics/GameEconomy.h"
#include "analytics/StatisticController.h"
#include "app/App.h"
#include "app/AppControllers.h"
#include "app/AppPart.h"
#include "backend/wallet/SyncedDiamonds.h"
#include "data/AppConfig.h"
#include "data/AppData.h"
#include "data/LivesData.h"
#include "data/UserData.h"
#include "foundation/pools/CoroutinerSingleton.h"
#include "screens/lives/MoreLivesDialog.h"
#include "screens/panels/LivesPanelView.h"
#include "shop/items/ItemHelper.h"
#include "shop/items/RewardsManager.h"
#include "shop/store/StoreController.h"
#include "views/DialogsQueue.h"
#include "views/UIManager.h"

APP_PART(LivesController);

namespace {

constexpr float kCountingSeconds = 0.1f;
constexpr int kBoughtLives = 5;

}  // namespace

LivesData& LivesController::Lives() { return *Models().user->lives; }
bool LivesController::IsEmpty() { return Lives().State() == LivesState::EMPTY; }

// A second call changes nothing, so two counting loops never run side by side.
void LivesController::Initialize() {
    if (!std::exchange(initialized_, true)) CoroutinerSingleton::Instance().AddCoroutine(KeepCounting());
}

Routine LivesController::KeepCounting() {
    for (;;) {
        Lives().UpdateUnlimitedLivesState();
        Lives().UpdateLivesState();
        co_yield RealSeconds{kCountingSeconds};
    }
}

// True means that a payment is under way, not that lives have come; the events tell the outcome. A
// call during an earlier payment also gets true, and the player isn't charged twice.
bool LivesController::Refill() {
    if (isRefillPaid_) return true;
    SyncedDiamonds& wallet = *Models().user->coins;
    if (wallet.ViewValue() < AppConfig::RestoreLivesPrice) {
        Controllers().store->OpenForMissingDiamonds(StatisticLogLocations::DIALOG_LIVES);
        return false;
    }
    // Set before the wallet is asked: should it answer within the call, the flag would otherwise
    // be raised after OnRefillPaid cleared it, and block later refills.
    isRefillPaid_ = true;
    wallet.UseDiamonds(AppConfig::RestoreLivesPrice, [self = Ref<LivesController>(this)](auto result) {
        if (self) self->OnRefillPaid(result);
    });
    return true;
}

// NoInternet counts as paid, just like Success, and gives the award. The flag is cleared first, so
// a listener of either event can start a new refill.
void LivesController::OnRefillPaid(UseDiamondsCallbackResult result) {
    isRefillPaid_ = false;
    if (result != UseDiamondsCallbackResult::Success && result != UseDiamondsCallbackResult::NoInternet) {
        OnRefillFail(result);
        return;
    }
    auto award = std::make_shared<Award>();
    award->type = ItemType::Lives;
    award->count = kBoughtLives;
    award->localizedCount = ItemHelper::FormatItemCount(award->type, award->count, "+");
    App::RewardManager()->ClaimAward(award, true);
    GameEconomy::LogSpent(ItemType::Diamonds, AppConfig::RestoreLivesPrice, static_cast<int>(ItemType::Lives),
                          Lives().MaxLives(), StatisticLogLocations::DIALOG_LIVES);
    Controllers().statisticController->LogDiamondsSpent();
    // Comes last, when the award has already been claimed.
    OnRefillSuccess();
}

// A win gives the life back. A loss is settled anew only if the level used a life, no bonus life
// came, and the lives were full at the start or are full now. With a maximum of 5, a player who
// started at 4 and is back at 5 by the end falls under the last case.
void LivesController::LevelCompleted(bool win) {
    LivesData& lives = Lives();
    if (win) {
        lives.RestoreLive();
    } else if (lives.UsedLivesForLocation() > 0 && !lives.WasBonusLife() &&
               (lives.IsFullLivesOnStart() || lives.Lives() >= lives.MaxLives())) {
        // Lives that came back while the player was at it are no reason to lose none.
        lives.ResetUsedLives();
        // Filled up first, so that the loss is counted from full lives.
        lives.Refill();
        lives.UseLive();
    }
    lives.ResetUsedLives();
    lives.UpdateLivesState();
    if (!win && IsEmpty())  // until the player is back on the map, one may have come back
        Controllers().mainMenuDialogsQueue->Add<MoreLivesBaseDialog>(
            [] { return IsEmpty() ? OpenLivesDialog() : nullptr; });
}

void LivesController::ShowUsedLiveAnimation(int fromValue) {
    if (auto* panel = UIManager::GetPermanentView<LivesPanelView>()) panel->AnimateUseLives(fromValue);
}

// EMPTY and ENABLE share a dialog, which arranges itself by the number of lives. The dialog works
// on the same lives object as the controller, so it follows later changes.
MoreLivesBaseDialog* LivesController::OpenLivesDialog() {
    MoreLivesBaseDialog* dialog = nullptr;
    switch (Lives().State()) {
        case LivesState::EMPTY:
        case LivesState::ENABLE:
            dialog = UIManager::OpenDialog<MoreLivesDialog>();
            break;
        case LivesState::FULL:
            dialog = UIManager::OpenDialog<MoreLivesFullDialog>();
            break;
        case LivesState::UNLIMITED:
            dialog = UIManager::OpenDialog<MoreLivesUnlimitedDialog>();
            break;
    }
    if (dialog) dialog->Initialize(Models().user->lives);
    return dialog;
}
