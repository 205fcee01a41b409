/*
 * Plays one level of the event, from opening its screen to leaving for another state. Execute()
 * opens the level, subscribes to it and then loops while the screen lives. The level's callbacks
 * count progress at once, but leave work that has to wait, such as a dialog or an ad, as a routine
 * in request_, which the loop runs. The ways out go through BeginExit(), and EndExit() detaches
 * the dialogs. Progress, energy and hammers are kept in the model.
 */
#include "events/decoration/GameplayState.h"

#include <utility>

#include "ads/AdsController.h"
#include "analytics/LoggingDialogsController.h"
#include "app/App.h"
#include "app/AppControllers.h"
#include "board/config/ColorsConfigData.h"
#include "board/config/LocationData.h"
#include "board/model/LocModel.h"
#include "board/model/LocProgress.h"
#include "data/AppData.h"
#include "data/MapData.h"
#include "effects/view/LocationBackground.h"
#include "effects/view/ViewGroup.h"
#include "engine/base/Store.h"
#include "events/decoration/DecorationEventModel.h"
#include "events/decoration/LocationStates.h"
#include "events/decoration/MapStates.h"
#include "events/decoration/dialogs/DecorationEventCompleteLevelDialog.h"
#include "events/decoration/dialogs/DecorationEventPreDefeatDialog.h"
#include "events/decoration/loaders/DecorationEventLocationLoader.h"
#include "foundation/types/WorldType.h"
#include "rules/level/CompleteLevelData.h"
#include "rules/level/LevelHost.h"
#include "rules/level/Location.h"
#include "screens/level/LocationScreen.h"
#include "screens/pause/PauseDialog.h"
#include "screens/prefail/PredefeatReAskDialog.h"
#include "screens/prelevel/PreLevelDialog.h"
#include "screens/road/AppLevelHost.h"
#include "screens/road/LocationsController.h"
#include "shop/store/StoreController.h"
#include "views/dialogs/ConfirmDialogController.h"

namespace Decoration::States {

namespace {

PredefeatReAskDialog* AskPreLose() {
    auto* dialog = UIManager::OpenDialog<PredefeatReAskDialog>();
    if (dialog) dialog->SetDecor();
    return dialog;
}

}  // namespace

std::shared_ptr<LocationData> GameplayState::LevelOf(const DecorationEventModel& model) {
    return App::Models().map->GetLocationByNum(WorldType::decoration, model.LevelPointer());
}

Routine GameplayState::Execute() {
    // The same state object plays again after a retry, so what the last level counted has to be
    // cleared here.
    isWinCounted_ = false;
    countedHummers_ = 0;
    auto level = LevelOf(*model_);
    if (!level) {  // a short cut has led beyond the last one
        EndState();
        co_return;
    }
    auto prefab = Prefab<DecorationEventLocationLoader>();
    co_yield prefab.Coming();
    co_yield ChangeScreen([&] { return OpenLevel(level, *prefab); });
    if (Ref<LocationScreen> screen = UIManager::CurrentScreen<LocationScreen>()) {
        Listen(*App::Location());
        co_yield ShowBackground();
        while (screen) {
            App::Controllers().store->currentPurchaseLocation = StatisticLogLocations::DECO_IN_LEVEL;
            // Emptied before the routine runs, so a request made meanwhile is kept for a later
            // turn. There is one slot: a second request made before the loop comes round replaces
            // the first.
            if (request_) co_yield std::exchange(request_, nullptr)();
            co_yield NextFrame{};
        }
    }
    BeginExit<MapIdleState>();  // it can't be played, or somebody else has changed the screen
}

bool GameplayState::OpenLevel(const std::shared_ptr<LocationData>& level, const UIManager::TemplatePtr& prefab) const {
    auto* loader = UIManager::ChangeScreen<DecorationEventLocationLoader>(prefab);
    if (!loader) return false;
    loader->Initialize(level);
    // Logged on the first entry only, as the flag is set along with it.
    if (!model_->WasFirstLocationEnter()) {
        model_->SetFirstLocationEnter();
        App::Controllers().loggingDialogsController->AddDialogLog(DialogTypeToLog::DecorTutorial, "Tut1End");
    }
    return true;
}

void GameplayState::EndExit() {
    request_ = nullptr;
    if (winDialog_) winDialog_->CloseAction = nullptr;
    if (!preLevelDialog_) return;
    // Cleared before Close(), so that closing the dialog here can't call EndState() and start a
    // second exit.
    preLevelDialog_->onCloseAction = nullptr;
    preLevelDialog_->Close();
}

// And what moves there.
Routine GameplayState::ShowBackground() {
    // Both are requested before either is awaited, so neither load has to wait for the other.
    auto picture = Asset<Picture>("GameplayBackground");
    auto life = Asset<Template>("GameplayLife");
    co_yield picture.Coming();
    co_yield life.Coming();
    // The level may have gone while the assets were loading.
    if (!App::Location()) co_return;
    LocationBackground& background = *App::Location()->view->background;
    if (*picture) background.UpdateBackground(*picture);
    if (*life) (*life)->Copy(&background.Object());
}

void GameplayState::Listen(Location& level) {
    whileHere_ += level.OnChangeState.Add([this](LocState state) {
        if (state == LocState::CompletedMode) CountWin();
    });
    whileHere_ += level.OnComplete.Add([this](const auto& result) { OnComplete(result); });
    whileHere_ += level.OnPreLose.Add([this](int count) { request_ = [this, count] { return PreLose(count); }; });
    whileHere_ += level.OnQuit.Add([this] { EndState(); });
    whileHere_ += level.OnCustomExit.Add([this](const std::function<void()>& tryToLose) { CustomExit(tryToLose); });
    whileHere_ += App::Controllers().locations->OnStatistics.Add([this](Json& record) {
        // The event's own energy replaces the lives count, and only in records that have one.
        if (record.contains("lives")) record["lives"] = model_->EnergyCounter();
    });
    whileHere_ += UIManager::DialogManager().DialogChanged.Add(
        [this](const std::string& dialogName) { OnDialogChanged(dialogName); });
}

int GameplayState::Hummers() {
    return App::Location()->model->progress->totalDestroyedColors.Total(ColorsConfigData::kAcorns);
}

// As soon as its goals are met the level is won, also if the game is killed then. The last bombs bring more hammers.
void GameplayState::CountWin() {
    // Runs when the level reaches CompletedMode and again from OnComplete(). The level is advanced
    // once, while hammers are added by difference: with 12 destroyed at first and 15 at the end,
    // it adds 12 and then 3.
    if (!std::exchange(isWinCounted_, true)) model_->IncreaseLevel();
    model_->AddTempHummers(Hummers() - std::exchange(countedHummers_, Hummers()));
    Store::FlushSoon();
}

void GameplayState::OnComplete(const std::shared_ptr<CompleteLevelData>& result) {
    if (result->win) {
        CountWin();
        request_ = [this, result] { return ShowWin(result); };
        return;
    }
    // Taken before the retry is offered, so Retry() checks what is left after this loss.
    model_->TakeEnergy();
    if (result->isManualQuit)
        EndState();
    else
        request_ = [this, level = result->location] { return OfferRetry(level); };
}

Routine GameplayState::ShowWin(std::shared_ptr<CompleteLevelData> result) {
    co_yield AppLevelHost::PauseAtRest();
    auto prefab = Prefab<DecorationEventCompleteLevelDialog>();
    co_yield prefab.Coming();
    auto* dialog = UIManager::OpenDialog<DecorationEventCompleteLevelDialog>(*prefab);
    if (!dialog) co_return EndState();
    winDialog_ = dialog;
    auto [current, needed] = model_->GetCurrentHummersCount();
    dialog->ShowChest(model_->GetCurrentChestIndex());
    dialog->Initialize(result);
    dialog->SetHummersData(current, countedHummers_, needed);
    // Leaves a request rather than acting at once, because the way out may have to wait for an ad,
    // which a plain callback can't do.
    dialog->CloseAction = [this] { request_ = [this] { return LeaveWonLevel(); }; };
}

Routine GameplayState::LeaveWonLevel() {
    const AdsController& ads = *App::Controllers().ads;
    if (App::Controllers().ads->ShowAdOnComplete(true)) co_yield Until{[&ads] { return !ads.IsInterstitialShown(); }};
    EndState();
}

Routine GameplayState::OfferRetry(std::shared_ptr<LocationData> level) {
    co_yield AppLevelHost::PauseAtRest();
    auto* dialog = UIManager::OpenDialog<PreLevelDialog>();
    if (!dialog) co_return EndState();
    preLevelDialog_ = dialog;
    level->isFail = true;
    dialog->Initialize(level);
    dialog->SetDecoration(settings_.EventName());
    dialog->onCloseAction = [this] { EndState(); };
    dialog->onPlayClickAction = [this] { Retry(); };
}

void GameplayState::Retry() {
    // Brought up to date before the check, so that energy restored while the dialog was open
    // counts. If there is enough, this state is entered anew, and EndExit() closes the dialog on
    // the way.
    model_->RecalculateEnergy(settings_.RefreshMinutes());
    if (model_->HasEnergy())
        BeginExit<GameplayState>();
    else
        EndState();
}

Routine GameplayState::PreLose(int preLoseCount) {
    auto prefab = Prefab<DecorationEventPreDefeatDialog>();
    co_yield AppLevelHost::PauseAtRest();
    co_yield prefab.Coming();
    // The waits above can outlast the level; once the screen is changing there is nothing left to
    // offer.
    if (UIManager::IsChangingScreen()) co_return;
    auto* dialog = UIManager::OpenDialog<DecorationEventPreDefeatDialog>(*prefab);
    if (!dialog) {
        // Without the event's own dialog the level host asks instead, so the player still gets the
        // offer to continue.
        co_yield LevelHost::Current().OfferContinue(preLoseCount);
        co_return;
    }
    auto [current, needed] = model_->GetCurrentHummersCount();
    dialog->isHardLevel = App::Location()->model->locationData->IsHard();
    dialog->ShowChest(model_->GetCurrentChestIndex());
    dialog->Initialize(preLoseCount);
    dialog->SetHummersData(current, Hummers(), needed);
    // The further question is set up only if hammers have been destroyed in this level, as they
    // are what a defeat would lose.
    if (Hummers() > 0) dialog->SetCustomPrefail(&AskPreLose);
}

void GameplayState::CustomExit(const std::function<void()>& tryToLose) const {
    using Icon = ConfirmDialog::IconType;
    // While unlimited energy runs, the plain exit text is used instead of the event's warning.
    bool isFree = model_->UnlimitedEnergy().Runs();
    App::Controllers().confirmDialogController->OpenConfirmDialog(
        isFree ? Icon::Default : Icon::Decoration, isFree ? "exit_lvl_dial_unlim" : "CP_decor_event_warning",
        "exit_lvl_btn", "btn_cancel", tryToLose);
}

void GameplayState::OnDialogChanged(const std::string& dialogName) const {
    // The name alone isn't enough: the cast gives null when the top dialog is of another kind or
    // there is none.
    auto* pause = dynamic_cast<PauseDialog*>(UIManager::DialogManager().TopDialog());
    if (dialogName == "PauseDialog" && pause) pause->SetDecoration(settings_.EventName());
}

void GameplayState::EndState() { BeginExit<ScreenInitState>(); }

}  // namespace Decoration::States
