/*
 * Runs the game through lists of named steps: waking prepares the services, connecting begins the
 * traffic with the backend once the privacy policy is accepted, dataLoaded_ follows the player's
 * data, and the others run each frame and at the end. Backend, advertising and shop report back
 * through events subscribed here. Two watchers called each frame fetch the configuration and
 * synchronise again, one after a long absence, the other when the server's time arrives late. Work
 * that depends on dates goes through WithServerTime, which may put it off to a later frame.
 */
#include "boot/Main.h"

#include <utility>

#include "ads/AdsController.h"
#include "analytics/StatisticController.h"
#include "app/App.h"
#include "app/AppControllers.h"
#include "app/AppView.h"
#include "backend/CloudConfig.h"
#include "backend/CloudLocalSave.h"
#include "backend/CloudManager.h"
#include "backend/InitialStepController.h"
#include "backend/PlayerForceTransactionManager.h"
#include "backend/ScoresController.h"
#include "backend/ServerTime.h"
#include "backend/VellCloudMain.h"
#include "backend/parse/ParseDB.h"
#include "backend/parse/ParseSender.h"
#include "backend/store/DataManager.h"
#include "backend/wallet/SyncedDiamonds.h"
#include "board/armour/BaseArmor.h"
#include "boot/ConfigOwners.h"
#include "consent/GDPRResolver.h"
#include "data/AppConfig.h"
#include "data/AppData.h"
#include "data/DevicePlatform.h"
#include "data/LocalSaveData.h"
#include "data/MapData.h"
#include "data/ServerConfigGameData.h"
#include "data/UserData.h"
#include "data/abtests/ABTestingModel.h"
#include "data/bundles/AssetsLoader.h"
#include "data/bundles/BundleStore.h"
#include "data/bundles/BundlesDataScriptableObject.h"
#include "data/config/ServerAnswer.h"
#include "effects/bones/DragonBonesAnimator.h"
#include "engine/base/Device.h"
#include "engine/scene/Clock.h"
#include "engine/scene/SceneObject.h"
#include "events/GameEventsManager.h"
#include "events/LiveEvents.h"
#include "events/lights/XmasLightsController.h"
#include "events/pot/GoldenPotManager.h"
#include "foundation/build/BuildConfig.h"
#include "foundation/localisation/Language.h"
#include "foundation/localisation/LocalizationController.h"
#include "foundation/sound/AudioMixerController.h"
#include "foundation/sound/MediaController.h"
#include "notifications/NotificationCenter.h"
#include "screens/chests/LevelMapStarsChestView.h"
#include "screens/chests/StarChestsManager.h"
#include "screens/episodes/EpisodesManager.h"
#include "screens/home/HomeScreen.h"
#include "screens/lives/LivesController.h"
#include "screens/map/MainMenuScreen.h"
#include "screens/panels/CoinsPanelView.h"
#include "screens/panels/LivesPanelView.h"
#include "screens/road/DueDialogs.h"
#include "screens/road/LevelModeController.h"
#include "screens/road/LocationsController.h"
#include "screens/road/UnfinishedWin.h"
#include "screens/tips/TipsConfigLoaderController.h"
#include "shop/gifts/BatchDialogQueue.h"
#include "shop/offers/IAPDataController.h"
#include "shop/offers/SpecialOffersController.h"
#include "shop/offers/StarterPacksController.h"
#include "shop/store/RemoveADSDialog.h"
#include "shop/store/StoreController.h"
#include "social/accounts/AppleSignInController.h"
#include "social/accounts/FbController.h"
#include "social/competition/CompetitionManager.h"
#include "social/leaderboards/LeaderBoardsManager.h"
#include "views/DialogBackgroundTransparency.h"
#include "views/DialogsQueue.h"
#include "views/UIManager.h"
#include "views/dialogs/RateUsController.h"

namespace {

constexpr double kLongAbsenceMinutes = 5;
constexpr int kBelowDialogs = 20;

Ref<Main> currentMain;

void MakeServerTime() {
    SceneObject& time = SceneObject::Create("[ServerTime]");
    time.SetSurvives(true);
    time.Add<ServerTime>();
}

// Built afresh for InitCloud and again at connecting, so the backend gets the values as they are
// at that moment.
InitCloudData CloudData() {
    return {.isDevMode = AppConfig::DEV_BUILD,
            .deviceId = CloudLocalSave::DeviceUniqueID(),
            .devicePlatform = DevicePlatform::Name(),
            .gameVersion = BuildConfig::Instance().VersionInt(),
            .startDiamondCount = CloudConfig::StartDiamondCount()};
}

void OpenBundles() {
    BundleStore::Open();
    BundlesDataScriptableObject::Instance().CheckBundlesData();
}

bool IsPPAccepted() { return App::Models().resolverGDPR->IsPPAccepted(); }

void StartReminders() {
    App::SaveData().notificationAllowed.SetValue(true);
    NotificationCenter::Instance().ScheduleNotifications();
}

void StartStatistics() {
    StatisticController& statistics = *App::Controllers().statisticController;
    statistics.getLevelMode = [] { return App::Controllers().levelModeController->LevelMode(); };
    statistics.Init();
}

}  // namespace

// Needs a Main that has been constructed and still exists; there is no check.
Main& Main::Current() { return *currentMain; }

// Only fills the lists; their steps run later from OnWake, OnStart and the other handlers. Order
// matters in waking_: the save comes before the backend, because InitCloud reads the isNewDay_
// that InitSave may set.
Main::Main()
    : config(ConfigOwners(), OwnersWithoutConfig()),
      waking_{{"server time", &MakeServerTime},
              {"save", [this] { InitSave(); }},
              {"bundles", &OpenBundles},
              {"data store", [] { App::DataManager()->Initialize(); }},
              {"live events", [] { App::GameEventsManager()->Init(); }},
              {"first evening", [this] { InitFirstEvening(); }},
              {"episodes", [] { App::EpisodesManager()->Init(); }},
              {"star chests", [] { App::StarChestsManager()->Init(); }},
              {"own server configuration", [] { App::Models().remoteConfig->InitializeLocal(); }},
              {"level map", [] { App::Models().map->Initialize(); }},
              {"skeletons", [] { DragonBonesAnimator::Instance(); }},
              {"advertisements", &Main::StartAds},
              {"tips", [] { App::Controllers().tips->Initialize(); }},
              {"texts", [] { App::Controllers().localization->Initialize(); }},
              {"pictures", [] { App::View().Initialize(); }},
              {"backend", [this] { InitCloud(); }},
              {"gifts", [] { App::Controllers().batchDialogQueue->Initialize(); }},
              {"sound", [] { App::Media().Initialize(); }},
              {"lives", [] { App::Controllers().lives->Initialize(); }},
              {"festive lights", [this] { WithServerTime([] { App::Controllers().xmasLightsController->Init(); }); }},
              {"golden pot", [this] { WithServerTime([] { App::GoldenPotManager()->Init(); }); }},
              {"rating", [] { App::Controllers().rateUsController->Init(); }},
              {"Apple account", [] { App::Controllers().appleSignInController->Init(); }},
              {"starter packs", [] { App::Controllers().starterPacksController->Init(); }},
              {"purchase history", [] { App::Controllers().iapDataController->Init(); }},
              {"level mode", [] { App::Controllers().levelModeController->Init(); }},
              {"diamonds", [] { App::Models().user->coins->Initialize(); }},
              {"reminders", &StartReminders},
              {"events with a machine", &LiveEvents::Init},
              {"statistics", &StartStatistics},
              {"unfinished win", &UnfinishedWin::TakeUp}},
      connecting_{{"backend", [] { VellCloudHelper::Cloud().UpdateInputData(CloudData()); }},
                  {"Facebook", [] { App::Controllers().fbController->Initialize(); }},
                  {"synchronisation", [this] { startSync(); }},
                  {"forced transactions", [] { App::PlayerForceTransactionManager()->SyncForceTransactions(); }},
                  {"competition", [] { App::CompetitionManager()->Init({}); }},
                  {"configuration", [this] { config.Begin(); }}},
      dataLoaded_{{"leaderboards", [] { App::LeaderBoardsManager()->Init(); }},
                  {"starter packs", [] { App::Controllers().starterPacksController->Begin(); }},
                  {"shop", &Main::StartShop},
                  {"analytics", [] { App::Controllers().statisticController->StartAnalytics(); }}},
      eachFrame_{{"live events", [] { App::GameEventsManager()->Update(); }},
                 {"leaderboards", [] { App::LeaderBoardsManager()->Update(); }},
                 {"data store", [] { App::DataManager()->Update(); }},
                 {"episodes", [] { App::EpisodesManager()->bundles->Update(); }},
                 {"competition", [] { App::CompetitionManager()->Update(); }},
                 {"golden pot", [] { App::GoldenPotManager()->Update(); }},
                 {"special offers",
                  [] {
                      // Until the time is known, or known to be out of reach, offers aren't
                      // updated, as their dates couldn't be judged.
                      if (ServerAnswer::HasTime()) App::Controllers().iapDataController->Update();
                  }}},
      quitting_{{"level", [] { App::Controllers().locations->OnQuit(); }},
                {"live events", [] { App::GameEventsManager()->Dispose(); }},
                {"data store", [] { App::DataManager()->Dispose(); }},
                {"golden pot", [] { App::GoldenPotManager()->Dispose(); }},
                {"bundles", [] { AssetsLoader::Instance().ReleaseResources(); }}} {
    // A default that can still be replaced until OnStart calls it, as Boot::StartEditor does.
    showFirstScreen = [] { UIManager::ForceChangeToScreen<HomeScreen>(); };
    startSync = [] { VellCloudHelper::Cloud().StartSync(true); };
    // Without a backend the configuration comes from the game's own assets, and then a missing
    // network doesn't stop the fetch.
    if (ParseSender::HasBackend())
        config.getConfig = [](const auto& success, const auto& failure) {
            VellCloudHelper::Cloud().Db().GetConfig(nullptr, success, failure);
        };
    else
        config.UseBuiltIn();
    currentMain = this;
    // Counting begins now, so the first frame doesn't take the empty date for a long absence.
    seenAt_ = Clock::UtcNow();
}

void Main::StartShop() {
    // Several lists call this, with a configuration, without one and after the player's data.
    // Before the policy is accepted it does nothing, and a later call makes up for it.
    if (IsPPAccepted()) App::Controllers().store->Initialize();
}

void Main::StartAds() {
    // Advertising also needs the check of the player's region, so acceptance alone may not start
    // it; the step among the configuration's owners tries again.
    if (IsPPAccepted() && App::Models().resolverGDPR->IsGDPRChecked()) App::Controllers().ads->Initialize();
}

void Main::InitSave() {
    // Subscribed before InitData, so that a new day found while the save is read isn't missed.
    App::SaveData().OnDayActive.Add(this, [this] { isNewDay_ = true; });
    App::SaveData().InitData();
}

void Main::InitFirstEvening() const {
    auto steps = App::Controllers().initialStepController;
    steps->Init();
    BaseArmor::OnFlyActivatedByPlayer.Add(this, [steps] { steps->OnFlyActivatedByPlayer(); });
}

void Main::InitCloud() {
    VellCloudMain& cloud = VellCloudMain::Instance();
    cloud.Initialize(CloudData());
    if (isNewDay_) {  // counted only now: the backend's state has just been read
        ++cloud.daysActive;
        ++cloud.untoldDays;
        cloud.SaveLocalData();
    }
    // While the region is unchecked, the field keeps what Initialize has left in it.
    if (App::Models().resolverGDPR->IsGDPRChecked())
        cloud.isUserInsideGDPRRegion = App::Models().resolverGDPR->IsGDPRUser();
    cloud.getCurrentDeal = [] { return App::Controllers().specialOffers->DealOnRecord(); };
    cloud.EventAddSomeBatch.Add(this, [](const std::string& text) { App::Models().user->OnTakeGift(text); });
    cloud.EventGetScoreData.Add(this, [] { App::Controllers().scores->OnGetScoreEventHandler(); });
    cloud.EventSetScoreData.Add(
        this, [](const std::vector<LevelsData>& rows) { App::Controllers().scores->OnGetScoreFromServer(rows); });
    // The subscriptions are made while waking, before connecting_ starts the synchronisation, so
    // its first answer already finds its handlers.
    cloud.Manager().DataLoaded.Add(this, [this] { DataLoadedHandler(); });
    cloud.Manager().OnNewPlayerId.Add(this, [this](const std::string&) { OnChangePlayerId(); });
    App::SaveData().SubscribeForCloud();
}

void Main::OnStart() {
    // A player who accepted earlier is connected at once; for others the handler subscribed next
    // does it on acceptance.
    if (IsPPAccepted()) CloudAndConfig();
    App::Models().resolverGDPR->OnAcceptPP.Add(this, [this] { OnAcceptPP(); });
    AdsController& ads = *App::Controllers().ads;
    // Empty until here, and OnActivate checks for that, so an activation before this point shows
    // no ad.
    showAdOnActivate = [&ads] { ads.ShowAdOnActivate(); };
    ads.OnAdShow.Add(this, [this](bool show) { AdsOnAdShow(show); });
    ads.OnInterstitialAdShow.Add(this, [this](bool show) { AdsOnAdShow(show); });
    // Marks the purchase as the cause of the coming pause, so the return from it isn't met with an
    // ad.
    App::Controllers().store->PurchaseInvokedEvent.Add(this, [this] { OnDeactivateBySystem(); });
    RemoveADSDialog::Init();
    BaseManager::UiTransform().Add<DialogBackgroundTransparency>();
    Steps<>{{"diamonds panel", [] { UIManager::CreatePermanentView<CoinsPanelView>(); }},
            {"lives panel", [] { UIManager::CreatePermanentView<LivesPanelView>(); }},
            {"star chest panel", [] { UIManager::CreatePermanentView<LevelMapStarsChestView>(kBelowDialogs); }},
            {"due dialogs", &DueDialogs::Init}}
        .Run();
    // Comes last, when the panels and the due dialogs that belong around a screen are in place.
    showFirstScreen();
}

void Main::CloudAndConfig() { connecting_.Run(); }

void Main::OnAcceptPP() {
    App::Controllers().initialStepController->OnPrivacyPolicyAccept();
    // The same step did nothing during waking, since the policy wasn't accepted then.
    StartAds();
    CloudAndConfig();
}

void Main::OnChangePlayerId() {
    if (!IsPPAccepted()) return;
    // The cached groups were those of the former player. They go before the fetch, whose owners
    // read the A/B tests again.
    App::Models().abTesting->ClearCachedGroups();
    config.GetParseConfig();
}

void Main::DataLoadedHandler() {
    WithServerTime([this] {
        dataLoaded_.Run();
        // Set by WatchPlayer and cleared here, so each long absence is welcomed at most once; the
        // first load of a run finds it false.
        if (std::exchange(isBack_, false)) MainMenuScreen::WelcomeBack();
    });
}

// The action runs either before this returns or in a later frame, so callers can't count on its
// being done. What it captures must live that long.
void Main::WithServerTime(std::function<void()> action) {
    if (ServerAnswer::HasTime())
        action();
    else
        Start(WaitForTime(std::move(action)));
}

// Takes the action by value: the coroutine keeps its own copy while it waits, where a reference
// would outlive the caller's object.
Routine Main::WaitForTime(std::function<void()> action) {
    co_yield Until{&ServerAnswer::HasTime};
    action();
}

void Main::OnFrame() {
    eachFrame_.Run();
    WatchPlayer();
    WatchServer();
}

// Away is who has minimised the game, plays elsewhere beside it, or whose machine sleeps.
void Main::WatchPlayer() {
    Date now = Clock::UtcNow();
    // Without focus the condition ends before the exchange, so seenAt_ keeps the last moment with
    // focus. If that was 12:00 and focus is back at 12:07, the 7 minutes reach the limit of 5 and
    // the player is back; the next frame measures almost nothing. A return at 12:04 only moves
    // seenAt_.
    if (!hasFocus_ || (now - std::exchange(seenAt_, now)).TotalMinutes() < kLongAbsenceMinutes) return;
    if (!IsPPAccepted()) return;
    // Set before the synchronisation starts, because DataLoadedHandler reads it when the data
    // arrives.
    isBack_ = true;
    App::Controllers().mainMenuDialogsQueue->CountAnew();
    config.GetParseConfig();
    startSync();
}

// It answers after all.
void Main::WatchServer() {
    // True only in the frame in which the time turns from unknown to known; the old state has to
    // be read before the next line overwrites it.
    bool hasCome = ServerTime::IsUpdated() && !hadServerTime_;
    hadServerTime_ = ServerTime::IsUpdated();
    // If the configuration has come normally there is nothing to catch up on. If the policy isn't
    // accepted yet, the moment passes, but acceptance runs connecting_, which fetches anyway.
    if (!hasCome || !ServerAnswer::HasGivenUpConfig() || !IsPPAccepted()) return;
    config.GetParseConfig();
    // Passes false, unlike startSync, which counts a session.
    VellCloudHelper::Cloud().StartSync(false);
}

void Main::OnPause(bool paused) {
    // Going away only leaves a mark; the work is done on return.
    if (paused)
        isDeactived_ = true;
    else
        OnActivate();
}

// Also when the game has just started.
void Main::OnActivate() {
    // Skipped on return from a pause, when the mark is set.
    if (!isDeactived_) {
        Language::UpdateTranslationsOnActivate();
        App::Models().abTesting->ignoreABTestConfig = Device::NetworkReachable() == NetworkReach::None;
    }
    // Leaves isDeactived_ set, so what the pause asks for stays due until an activation after
    // acceptance.
    if (!IsPPAccepted()) return;
    // No ad follows a purchase or an ad that is still showing. The purchase mark holds for one
    // return and is cleared below, while the ad's mark ends with AdsOnAdShow(false).
    if (showAdOnActivate && !isDeactivatedBySystem_ && !isDeactivatedByAds_) showAdOnActivate();
    isDeactivatedBySystem_ = false;
    // Only after a real pause; at the start of the game connecting_ initialises Facebook.
    if (std::exchange(isDeactived_, false)) App::Controllers().fbController->Initialize();
    // Notices a long absence right away if the focus is already back; otherwise OnFrame does so
    // once it is. Both can't count the same absence, as the first call moves seenAt_.
    WatchPlayer();
}

// Shared by both of the ad events subscribed in OnStart; the mark stays set from the call with
// true to the one with false.
void Main::AdsOnAdShow(bool show) {
    isDeactivatedByAds_ = show;
    AudioMixerController::ToggleSound(show);
}
