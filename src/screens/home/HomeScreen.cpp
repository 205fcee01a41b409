/*
 * Runs the home screen: its buttons, the steps after it has been shown, and the way into the game.
 * Once shown, it goes through consent, then fetches bundles after an update, then lets the queue
 * show its dialogs. Play leads a new player straight into the first location and others to the
 * map, provided that the episode bundles allow it. While all bundles are being fetched, the
 * buttons are hidden.
 */
#include "screens/home/HomeScreen.h"

#include "analytics/LoggingDialogsController.h"
#include "app/App.h"
#include "app/AppControllers.h"
#include "backend/InitialStepController.h"
#include "board/config/LocationData.h"
#include "consent/ConsentRoad.h"
#include "data/AppData.h"
#include "data/LocalSaveData.h"
#include "data/MapData.h"
#include "data/ServerConfigGameData.h"
#include "data/UserData.h"
#include "data/bundles/BundlesDataScriptableObject.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"
#include "screens/episodes/EpisodesManager.h"
#include "screens/home/StoryScreen.h"
#include "screens/loader/LoaderScreens.h"
#include "screens/road/LocationsController.h"
#include "views/DialogsQueue.h"
#include "views/binding/ViewExtentions.h"
#include "views/dialogs/DownloadDialogs.h"
#include "views/dialogs/SettingsDialog.h"

COMPONENT(HomeScreen, BaseView)
    .Needs("playButton", &HomeScreen::playButton)
    .Needs("settingsButton", &HomeScreen::settingsButton)
    .Needs("storyButton", &HomeScreen::storyButton)
    .Needs("buttonsContainer", &HomeScreen::buttonsContainer);

void HomeScreen::OnWake() {
    UpdateForPaidUser(UserData::IsPaidUser());
    AddController(*playButton, &OnPlayClick);
    AddController(std::make_shared<NavDialog<SettingsDialog>>(*settingsButton));
    AddController(*storyButton, [] { UIManager::ChangeScreen<StoryScreen>(); });
}

void HomeScreen::OnEnable() {
    whileOn_ += App::Models().user->UserIsPaidChanged.Add(this, [this](bool paid) { UpdateForPaidUser(paid); });
    // It may tell of a newer game.
    whileOn_ += App::Models().remoteConfig->OnUpdate.Add(this, [this] { ShowDueDialogs(); });
    EpisodeBundles& bundles = *App::EpisodesManager()->bundles;
    whileOn_ += bundles.AllBundlesLoadingStartedEvent.Add([this] { buttonsContainer->SetActive(false); });
    whileOn_ += bundles.AllBundlesLoadingCompletedEvent.Add([this] { buttonsContainer->SetActive(true); });
}

void HomeScreen::UpdateForPaidUser(bool paid) {
    // Leaves room for the banner at the bottom, which paid users don't have.
    buttonsContainer->transform.Stretch(0, paid ? 0 : ViewExtentions::BannerAdHeight(*this));
}

void HomeScreen::OnShowEnd() {
    BaseScreen::OnShowEnd();
    Start(Welcome());
}

Routine HomeScreen::Welcome() {
    // The downloads and the dialogs below wait until the consent steps are over.
    co_yield ConsentRoad::Run();
    if (App::SaveData().IsUpdatedVersion()) App::EpisodesManager()->bundles->DownloadAllBundlesAfterUpdatedGame();
    // Set before the call below, which would do nothing otherwise.
    isWelcomed_ = true;
    ShowDueDialogs();
}

void HomeScreen::ShowDueDialogs() const {
    // The remote configuration may be updated while Welcome still waits for consent. Such a call
    // is dropped, and nothing is lost, as Welcome asks for the dialogs at its end.
    if (isWelcomed_) App::Controllers().homeScreenDialogsQueue->ShowDialogs();
}

void HomeScreen::OnBackButton() { SettingsDialog::AskToLeave(); }

void HomeScreen::OnPlayClick() {
    const LocalSaveData& save = App::SaveData();
    // One finished level or a skipped tutorial is enough for the map; the rest is for players who
    // have neither.
    if (save.maxDoneLevel.Value() > 0 || save.tutorialSkiped.Value()) return GoToMap();
    auto first = App::Models().map->GetLocationByNum(WorldType::main, 1);
    if (!first) return;
    // Cleared before the location is played, so that an earlier failure isn't carried into it.
    first->isFail = false;
    App::Controllers().locations->Play(first);
    App::Controllers().initialStepController->OnButtonPlay();
}

void HomeScreen::GoToMap() {
    auto bundles = App::EpisodesManager()->bundles;
    // Until the check is over, the answers below can't be relied on. The blocker goes away by
    // itself, but the player has to tap again: nothing here continues to the map.
    if (bundles->IsChecking()) return EpisodeBundles::ShowBlocker([bundles] { return !bundles->IsChecking(); });
    // The next level comes first. This may start a download, which is why IsDownloadStarted is
    // asked only afterwards.
    bundles->DownloadCurrentBundle();
    // On the last level of an episode the coming one is needed as well; it is requested here
    // unless something is already on its way.
    if (bundles->IsGameplayBlocked() && !bundles->IsDownloadStarted()) bundles->LoadAssetBundles();
    // Asked after both requests, so a download that has just begun also keeps the player here,
    // with the dialog that tells of it. The map opens only if nothing is missing, nothing blocks,
    // nothing is being fetched and the switch in the bundle data is off.
    if (!bundles->CheckCurrentBundle() || bundles->IsGameplayBlocked() || bundles->IsDownloadStarted() ||
        BundlesDataScriptableObject::Instance().blockMainMenuTransition) {
        UIManager::OpenDialog<InfoOfDownloadingDialog>()->Initialize(bundles);
        App::Controllers().loggingDialogsController->AddDialogLog(DialogTypeToLog::CleanUp_showing, "MAIN_MENU");
        return;
    }
    auto* loader = UIManager::ChangeScreen<LevelsMapLoaderScreen>();
    // The screen change may give no loader, so it is checked first.
    if (loader) loader->SetStaticAnimation(-1);
}
