/*
 * Plays a level of the kitchen from its loading to the choice of the next state. Execute waits
 * frame by frame while the handlers added in Listen fill the members that it checks. A win enters
 * the model at once, through Win, but a loss costs a hat only when the level has ended. What the
 * kitchen has to show afterwards is left in the model, in screenStateAfterGamePlay and
 * forceShowLifeBuyDialog.
 */
#include "events/kitchen/KitchenGameplayState.h"

#include "ads/AdsController.h"
#include "app/App.h"
#include "app/AppControllers.h"
#include "board/config/LocationData.h"
#include "board/model/LocModel.h"
#include "effects/view/LocationBackground.h"
#include "effects/view/ViewGroup.h"
#include "engine/base/Store.h"
#include "engine/scene/Resources.h"
#include "engine/scene/Template.h"
#include "events/kitchen/KitchenDialogs.h"
#include "events/kitchen/KitchenLifeCounter.h"
#include "events/kitchen/KitchenLoaderScreens.h"
#include "events/kitchen/KitchenPreDefeatDialog.h"
#include "events/kitchen/KitchenPreLevelDialog.h"
#include "events/kitchen/KitchenScreen.h"
#include "events/kitchen/KitchenScreenStates.h"
#include "rules/level/CompleteLevelData.h"
#include "rules/level/Location.h"
#include "screens/level/LocationScreen.h"
#include "screens/level/LocationScreenHost.h"
#include "screens/road/AppLevelHost.h"
#include "views/UIManager.h"
#include "views/dialogs/ConfirmDialogController.h"

namespace Kitchen::States {

namespace {

constexpr const char* kLifeBehindBoards = "Prefabs/LocComponents/Life/Galley";

Routine OfferContinue(int count) {
    co_yield AppLevelHost::PauseAtRest();
    // The wait may outlast the level, and a dialog shouldn't open over a screen that is on its way
    // out.
    if (UIManager::IsChangingScreen()) co_return;
    auto* offer = UIManager::OpenDialog<KitchenPreDefeatDialog>();
    offer->isHardLevel = App::Location()->model->locationData->IsHard();
    offer->Initialize(count);
}

}  // namespace

Routine GameplayState::Execute() {
    // The state can follow itself, and a result from the last round would end the wait below at
    // once.
    result_ = nullptr;
    isLeft_ = false;
    playsAgain_ = false;
    wonLevel_ = 0;
    co_yield ChangeScreen([this] { return OpenLevel(); });
    if (UIManager::ScreenManager().IsCurrentScreen<LocationScreen>()) {
        Location* level = App::Location();
        Dress(*level);
        Listen(*level);
        while (!result_ && !isLeft_) {
            co_yield NextFrame{};
            // Another level, or none, has taken its place: the pointer must not be used any more,
            // and no next state is chosen here.
            if (App::Location() != level) co_return;
        }
        // A win comes first, so quitting after the goals are met costs nothing. If only isLeft_ is
        // set, no branch applies and no hat is lost.
        if (wonLevel_ > 0)
            co_yield ShowWin();
        else if (result_ && result_->isManualQuit)
            LoseLife();
        else if (result_)
            co_yield OfferRetry();
    } else if (!UIManager::ScreenManager().IsCurrentScreen<KitchenScreen>()) {
        // Neither the level nor the kitchen is on screen, so there is no next state to choose. If
        // the kitchen is still there, the state goes on to ScreenInitState.
        co_return;
    }
    if (playsAgain_)
        BeginExit<GameplayState>();
    else
        BeginExit<ScreenInitState>();
}

bool GameplayState::OpenLevel() const {
    auto* loader = UIManager::ChangeScreen<KitchenLocationLoaderScreen>();
    if (!loader) return false;
    loader->Initialize(model_.locationData);
    return true;
}

void GameplayState::Dress(Location& level) const {
    LocationBackground& background = *level.view->background;
    background.UpdateBackground(Resources::Load<Picture>(KitchenModel::gameplayBackground));
    if (auto life = Resources::Load<Template>(kLifeBehindBoards)) life->Copy(&background.Object());
    LocationScreenHost::Screen()->SetLevelNumber(KitchenModel::LevelInIteration(model_.locationData->Number()));
    // Leaving costs no hat while lives are unlimited, so there is nothing to warn of. EndExit
    // takes the entry away again.
    if (!model_.unlimitedLife.Runs()) App::Controllers().confirmDialogController->AddKitchen("exit_lvl_dial_event");
}

// Meeting the goals only books the win. The wait in Execute goes on until a result or a quit
// arrives.
void GameplayState::Listen(Location& level) {
    whileHere_ += level.OnChangeState.Add([this](LocState state) {
        if (state == LocState::CompletedMode) Win();
    });
    whileHere_ += level.OnComplete.Add([this](const auto& result) { result_ = result; });
    whileHere_ += level.OnQuit.Add([this] { isLeft_ = true; });
    whileHere_ += level.OnPreLose.Add([](int count) { LocationScreenHost::Screen()->Start(OfferContinue(count)); });
}

void GameplayState::EndExit() {
    App::Controllers().confirmDialogController->ClearData();
    // The dialog may still be open when the player has chosen to play again.
    if (retryDialog_) retryDialog_->Close();
}

void GameplayState::Win() {
    // Read before WinLevel changes the model, as ShowWin needs the number of the level just won.
    wonLevel_ = model_.currentLevel.Value();
    model_.WinLevel();
    model_.screenStateAfterGamePlay = KitchenModel::ScreenState::Upgrade;
    Store::FlushSoon();
}

Routine GameplayState::ShowWin() {
    co_yield AppLevelHost::PauseAtRest();
    if (UIManager::IsChangingScreen()) co_return;
    Ref<KitchenCompleteLevelDialog> dialog = UIManager::OpenDialog<KitchenCompleteLevelDialog>();
    dialog->Initialize(wonLevel_);
    while (dialog && !dialog->isSeen) co_yield NextFrame{};  // the next screen closes it
}

// Whoever has lost the last hat is led back to the kitchen.
Routine GameplayState::OfferRetry() {
    // The hat goes before the ad and the dialog, so it is lost even if the screen changes
    // meanwhile. With two hats one is left and hasHats is true; with the last one gone it is
    // false.
    bool hasHats = !LoseLife();
    App::Controllers().ads->ShowAdOnComplete(false);
    co_yield AppLevelHost::PauseAtRest();
    if (UIManager::IsChangingScreen()) co_return;
    retryDialog_ = UIManager::OpenDialog<KitchenPreLevelDialog>();
    // Without hats a tap on play leaves playsAgain_ false. The wait below then lasts until the
    // dialog is gone, and Execute goes on to ScreenInitState.
    retryDialog_->onPlayClickAction = [this, hasHats] { playsAgain_ = hasHats && GoesOn(); };
    model_.locationData->isFail = true;
    retryDialog_->Initialize(model_.locationData);
    while (retryDialog_ && !playsAgain_) co_yield NextFrame{};
}

// True for the last one, with which the dish loses its last part.
bool GameplayState::LoseLife() {
    if (model_.lifeCounter.Value() == 0 || model_.unlimitedLife.Runs()) return false;
    bool isLast = model_.LoseLife();
    // The model has already counted down, so its value is the index of the hat to take away.
    if (auto* hats = UIManager::GetPermanentView<KitchenLifeCounter>()) hats->LoseTry(model_.lifeCounter.Value());
    if (!isLast) return false;
    // Set for every last hat, even when the dish has nothing to lose.
    model_.forceShowLifeBuyDialog = true;
    // At stage 0 there is no part to take away, so the level stays as it is and no downgrade is
    // shown.
    if (model_.Stage() == 0) return true;
    model_.screenStateAfterGamePlay = KitchenModel::ScreenState::Downgrade;
    model_.currentLevel.SetValue(model_.Stage());
    return true;
}

}  // namespace Kitchen::States
