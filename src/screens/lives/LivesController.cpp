#include "screens/lives/LivesController.h"

#include <memory>
#include <utility>

#include "analytics/GameEconomy.h"
#include "analytics/StatisticController.h"
#include "app/App.h"
#include "app/AppControllers.h"
#include "app/AppPart.h"
#include "backend/SyncedDiamonds.h"
#include "data/AppConfig.h"
#include "data/AppData.h"
#include "data/LivesData.h"
#include "data/UserData.h"
#include "engine/base/Date.h"
#include "foundation/localisation/Language.h"
#include "foundation/localisation/TextTranslator.h"
#include "foundation/pools/CoroutinerSingleton.h"
#include "foundation/utils/TextUtils.h"
#include "screens/panels/LivesPanelView.h"
#include "shop/items/RewardsManager.h"
#include "views/DialogsQueue.h"
#include "views/UIManager.h"
#include "views/dialogs/InfoDialog.h"

APP_PART(LivesController);

namespace {

constexpr float kCountingSeconds = 0.1f;
constexpr int kBoughtLives = 5;

}  // namespace

LivesData& LivesController::Lives() { return *Models().user->lives; }
bool LivesController::IsEmpty() { return Lives().State() == LivesState::EMPTY; }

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

bool LivesController::Refill() {
    SyncedDiamonds& wallet = *Models().user->coins;
    if (wallet.ViewValue() < AppConfig::RestoreLivesPrice) return false;
    wallet.UseDiamonds(AppConfig::RestoreLivesPrice, [self = Ref<LivesController>(this)](auto result) {
        if (self) self->OnRefillPaid(result);
    });
    return true;
}

void LivesController::OnRefillPaid(UseDiamondsCallbackResult result) {
    if (result != UseDiamondsCallbackResult::Success && result != UseDiamondsCallbackResult::NoInternet) {
        OnRefillFail(result);
        return;
    }
    auto award = std::make_shared<Award>();
    award->type = ItemType::Lives;
    award->count = kBoughtLives;
    App::RewardManager()->ClaimAward(award, true);
    GameEconomy::LogSpent(ItemType::Diamonds, AppConfig::RestoreLivesPrice, static_cast<int>(ItemType::Lives),
                          Lives().MaxLives(), StatisticLogLocations::DIALOG_LIVES);
    Controllers().statisticController->LogDiamondsSpent();
    OnRefillSuccess();
}

void LivesController::LevelCompleted(bool win) {
    LivesData& lives = Lives();
    if (win) {
        lives.RestoreLive();
    } else if (lives.UsedLivesForLocation() > 0 && !lives.WasBonusLife() &&
               (lives.IsFullLivesOnStart() || lives.Lives() >= lives.MaxLives())) {
        // Lives that came back while the player was at it are no reason to lose none.
        lives.ResetUsedLives();
        lives.Refill();
        lives.UseLive();
    }
    lives.ResetUsedLives();
    lives.UpdateLivesState();
    if (!win && IsEmpty())  // until the player is back on the map, one may have come back
        Controllers().mainMenuDialogsQueue->Add<InfoDialog>([] { return IsEmpty() ? OpenLivesDialog() : nullptr; });
}

void LivesController::ShowUsedLiveAnimation(int fromValue) {
    if (auto* panel = UIManager::GetPermanentView<LivesPanelView>()) panel->AnimateUseLives(fromValue);
}

InfoDialog* LivesController::OpenLivesDialog() {
    auto untilNext = TimeSpan::FromSeconds(Lives().RestoreTime());
    auto* dialog = UIManager::OpenDialog<InfoDialog>();
    dialog->Initialize("TXT_NoLives");
    dialog->textTranslatorMessage->ApplyTranslations(
        {TextUtils::ToTime(untilNext, Language::Translate("icon_date"), 1)});
    return dialog;
}
