/*
 * Runs the map: what happens on arrival, which dialog comes next, and what the play button does.
 * ShowArrival waits for the scenery, lets a new star fly, and then goes on to a due chest, to
 * rewards or to the queue of waiting dialogs. From there each closed dialog and each landed batch
 * of rewards calls for the next step, until the queue has nothing left and the screen is no longer
 * busy. A press on play in the meantime sets isHurried_, which shortens the waits and puts the
 * level's dialog into the queue.
 */
#include "screens/map/MainMenuScreen.h"

#include <algorithm>
#include <utility>

#include "ads/RewardedVideo.h"
#include "analytics/GameEconomy.h"
#include "analytics/LoggingDialogsController.h"
#include "analytics/StatisticController.h"
#include "app/App.h"
#include "app/AppControllers.h"
#include "app/ClearProgressController.h"
#include "app/rewards/RewardsTools.h"
#include "backend/FriendsList.h"
#include "backend/InitialStepController.h"
#include "backend/VellCloudMain.h"
#include "board/config/LocationData.h"
#include "data/AppConfig.h"
#include "data/AppData.h"
#include "data/LivesData.h"
#include "data/LocalSaveData.h"
#include "data/MapData.h"
#include "data/UserData.h"
#include "data/config/RewardedAdConfigData.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/input/Input.h"
#include "engine/scene/ComponentType.h"
#include "engine/scene/Template.h"
#include "engine/tween/Sequence.h"
#include "engine/ui/Button.h"
#include "foundation/animation/AnimationUtils.h"
#include "foundation/pools/DelayedCalls.h"
#include "screens/chests/ChestStarAnimation.h"
#include "screens/chests/LevelMapStarsChestView.h"
#include "screens/chests/StarChestGiftDialog.h"
#include "screens/chests/StarChestRewardDialog.h"
#include "screens/chests/StarChestsManager.h"
#include "screens/episodes/EpisodesDialog.h"
#include "screens/episodes/EpisodesManager.h"
#include "screens/home/HomeScreen.h"
#include "screens/lives/LivesController.h"
#include "screens/lives/MoreLivesBaseDialog.h"
#include "screens/loader/LoaderScreens.h"
#include "screens/map/DialogRelay.h"
#include "screens/map/EpisodeScenery.h"
#include "screens/map/EventsContainer.h"
#include "screens/map/LevelsMapPlayButton.h"
#include "screens/map/SpecialOffersContainer.h"
#include "screens/pause/AllLevelsDoneDialog.h"
#include "screens/prelevel/PreLevelDialog.h"
#include "screens/road/LocationsController.h"
#include "screens/tips/FirstLevelTip.h"
#include "screens/tips/UITipsDialog.h"
#include "shop/gifts/BatchDialog.h"
#include "shop/items/RewardsManager.h"
#include "views/DialogsQueue.h"
#include "views/binding/ViewExtentions.h"
#include "views/dialogs/DownloadDialogs.h"
#include "views/dialogs/SettingsDialog.h"

COMPONENT(MainMenuScreen, BaseView)
    .Needs("playButton", &MainMenuScreen::playButton)
    .Needs("episodesButton", &MainMenuScreen::episodesButton)
    .Needs("settingsButton", &MainMenuScreen::settingsButton)
    .Needs("buttonShowRewardedAd", &MainMenuScreen::buttonShowRewardedAd)
    .Needs("eventsContainer", &MainMenuScreen::eventsContainer)
    .Needs("specialOffersContainer", &MainMenuScreen::specialOffersContainer)
    .Needs("bottomBlock", &MainMenuScreen::bottomBlock)
    .Needs("scenery", &MainMenuScreen::scenery)
    .Needs("animation", &MainMenuScreen::animation)
    .Needs("animationTopShow", &MainMenuScreen::animationTopShow)
    .Needs("animationTopHide", &MainMenuScreen::animationTopHide)
    .Needs("animationBottomShow", &MainMenuScreen::animationBottomShow)
    .Needs("animationBottomHide", &MainMenuScreen::animationBottomHide)
    .Needs("rewardParticleTemplate", &MainMenuScreen::rewardParticleTemplate)
    .Needs("star", &MainMenuScreen::star)
    .Needs("clickLocker", &MainMenuScreen::clickLocker)
    .Field("bgShakeDuration", &MainMenuScreen::bgShakeDuration)
    .Field("bgShakeStrenght", &MainMenuScreen::bgShakeStrenght);

namespace {

constexpr float kPatience = 3;  // with a picture that has to be fetched
constexpr float kBeforeStar = 1;
constexpr float kStarTaken = 0.2f;
constexpr float kStarCounts = 1;  // the bar fills, and its glow goes
constexpr float kBeforeChest = 1;
constexpr float kBeforeDialogs = 0.3f;
constexpr float kBeforeBars = 0.2f;
constexpr float kAroundRewards = 1;
constexpr float kShakeSwell = 1.02f;
constexpr int kDiamondsForVideo = 3;  // as the table of the economy knows it

int MaxDoneLevel() { return App::SaveData().maxDoneLevel.Value(); }

// This can be null when the map has no such level; the callers check for it.
std::shared_ptr<LocationData> NextLevel() {
    return App::Models().map->GetLocationByNum(WorldType::main, App::SaveData().NextLevel());
}

PreLevelDialog* OpenPreLevelDialog(const std::shared_ptr<LocationData>& level) {
    level->isFail = false;
    auto* dialog = UIManager::OpenDialog<PreLevelDialog>();
    dialog->Initialize(level);
    return dialog;
}

// Clearing lastLevelWon also serves as a sign: the entry that OnPlay puts into the queue sees by
// it that this has been said already.
void SayAllLevelsDone() {
    App::Models().map->lastLevelWon = false;
    UIManager::OpenDialog<AllLevelsDoneDialog>();
}

// It points at the play button.
bool IsTutorialOnTop() { return dynamic_cast<UITipsDialog*>(UIManager::DialogManager().TopDialog()); }

}  // namespace

bool MainMenuScreen::IsAllLevelsDone() { return MaxDoneLevel() >= AppConfig::LevelCount; }

// While a star still has to fly, the button keeps the number of the level just won: with 7 levels
// done it says 7 until AnimateStar clears animateOpening. The clamp turns 0 done levels into 1 and
// stops at the last level.
int MainMenuScreen::LastUnlockedLevel() {
    int level = App::Models().map->animateOpening ? MaxDoneLevel() : App::SaveData().NextLevel();
    return std::clamp(level, 1, AppConfig::LevelCount);
}

void MainMenuScreen::PlayNextLevel() {
    // A level dialog that still waits in the queue is dropped first, or it would come a second
    // time after this one. This happens even when the call then returns because of an open dialog.
    App::Controllers().mainMenuDialogsQueue->Remove<PreLevelDialog>();
    if (UIManager::DialogManager().DialogsShown() && !IsTutorialOnTop()) return;
    auto bundles = App::EpisodesManager()->bundles;
    if (bundles->IsGameplayBlocked() || bundles->IsDownloadStarted()) {
        // A download that already runs isn't started again; the dialog about it opens in both
        // cases.
        if (!bundles->IsDownloadStarted()) bundles->LoadAssetBundles();
        UIManager::OpenDialog<InfoOfDownloadingDialog>()->Initialize(bundles);
        App::Controllers().loggingDialogsController->AddDialogLog(DialogTypeToLog::CleanUp_showing, "LEVEL_MAP");
        return;
    }
    // Lives are checked before the end of the levels, so without lives the lives dialog comes
    // first even when everything is done.
    if (App::Models().user->lives->State() == LivesState::EMPTY) {
        App::Controllers().lives->OpenLivesDialog();
        return;
    }
    if (IsAllLevelsDone()) return SayAllLevelsDone();
    auto level = NextLevel();
    if (!level) return;
    App::Controllers().initialStepController->OnLevelMapPlayClick(level->Number());
    OpenPreLevelDialog(level);
}

// Unlike PlayNextLevel, this checks neither downloads nor lives nor open dialogs. The result is
// null when no level dialog was opened, also when the one about the last level was.
PreLevelDialog* MainMenuScreen::ShowNextLevelDialog() {
    if (IsAllLevelsDone()) {
        SayAllLevelsDone();
        return nullptr;
    }
    auto level = NextLevel();
    return level ? OpenPreLevelDialog(level) : nullptr;
}

void MainMenuScreen::AddNextLevelDialogToQueue(bool immidiateShow) {
    if (immidiateShow)
        ShowNextLevelDialog();
    else
        App::Controllers().mainMenuDialogsQueue->Add<PreLevelDialog>(&ShowNextLevelDialog);
}

void MainMenuScreen::OnWake() {
    // The flag is static and would otherwise keep its value from an earlier screen.
    MoreLivesBaseDialog::videoViewedOnScreen = false;
    VellCloudHelper::Cloud().Friends().GetAllFriends();
    // The map starts out busy. ShowQueuedDialog frees it, once the queue has been asked and isn't
    // running.
    SetBusyForChildDialogsChange(true);
    AddController(*playButton->button, [this] { OnPlay(); });
    AddController(*settingsButton, [] { UIManager::OpenDialog<SettingsDialog>(); });
    AddController(*episodesButton, [] {
        if (!UIManager::DialogManager().DialogsShown()) UIManager::OpenDialog<EpisodesDialog>();
    });
    AddController(*buttonShowRewardedAd, [this] { OnRewardedAdClicked(); });
    UpdateForPaidUser(UserData::IsPaidUser());
    RefreshPlayButton();
    App::EpisodesManager()->OnEpisodesChange.Add(this, [this] { UpdateEpisodeBackground(); });
}

void MainMenuScreen::OnEnable() {
    // Multi-touch is off while the map is enabled, and OnDisable turns it on again for whatever
    // comes next.
    Input::SetMultiTouch(false);
    whileOn_ += App::Models().user->UserIsPaidChanged.Add(this, [this](bool paid) { UpdateForPaidUser(paid); });
    whileOn_ +=
        VellCloudHelper::Cloud().EventOtherProgressApply.Add(this, [] { UIManager::ChangeScreen<HomeLoaderScreen>(); });
}

void MainMenuScreen::OnDisable() {
    whileOn_.End();
    Input::SetMultiTouch(true);
}

void MainMenuScreen::OnStart() { UpdateEpisodeBackground(); }

void MainMenuScreen::OnFrame() {
    BaseScreen::OnFrame();
    eventsContainer->UpdateEventsButton();
}

void MainMenuScreen::OnDestroy() {
    // The delayed call uses this screen, so it must not outlive it.
    DelayedCalls::CancelAction(showDialogCall_);
    BaseScreen::OnDestroy();
}

// Above the banner of those who see advertisements.
void MainMenuScreen::UpdateForPaidUser(bool paid) {
    Transform& block = bottomBlock->transform;
    block.Stretch(0, paid ? 0 : ViewExtentions::BannerAdHeight(*this), 0, 0);
}

void MainMenuScreen::UpdateEpisodeBackground() {
    int episode = App::EpisodesManager()->CurrentEpisodeId();
    App::EpisodesManager()->GetCurrentEpisodeBackground(
        [self = Ref<MainMenuScreen>(this), episode](PicturePtr picture) {
            // The picture may arrive when the map is gone or another episode has become current;
            // an answer for the wrong episode must not replace the right one.
            if (!self || episode != App::EpisodesManager()->CurrentEpisodeId()) return;  // it comes late
            const EpisodeData* data = App::EpisodesManager()->CurrentEpisodeData();
            self->scenery->Show(data ? data->Place() : "", std::move(picture));
            // This is set even if the picture is null, so that ShowArrival doesn't wait out its
            // patience for one that won't come.
            self->backgroundLoaded_ = true;
        });
}

void MainMenuScreen::RefreshPlayButton() const {
    auto level = IsAllLevelsDone() ? nullptr : NextLevel();
    // When all levels are done, the number goes one past the last: with 100 levels it says 101.
    // Without a level the button also loses its hard look.
    playButton->Refresh(level && level->IsHard(), LastUnlockedLevel() + (IsAllLevelsDone() ? 1 : 0));
}

// The first of those that wait for the map still comes before. That there are no more levels may be said then already.
void MainMenuScreen::OnPlay() {
    if (!isBusy_ || UIManager::DialogManager().DialogsShown()) return PlayNextLevel();
    isHurried_ = true;
    App::Controllers().mainMenuDialogsQueue->CountAnother();
    // lastLevelWon is noted at the moment of the press. If it was set then and is cleared when the
    // entry runs, the end of the levels has been announced in between, and PlayNextLevel would
    // only say it again.
    App::Controllers().mainMenuDialogsQueue->Add<PreLevelDialog>([isToBeSaid = App::Models().map->lastLevelWon] {
        bool isSaid = isToBeSaid && !App::Models().map->lastLevelWon;
        if (!isSaid) PlayNextLevel();
        return dynamic_cast<PreLevelDialog*>(UIManager::DialogManager().TopDialog());
    });
}

// The flag, the click locker and the hold on the queue change together here; setting one of them
// alone would let clicks and dialogs get out of step.
void MainMenuScreen::SetBusyForChildDialogsChange(bool busy) {
    isBusy_ = busy;
    clickLocker->SetActive(busy);
    App::Controllers().mainMenuDialogsQueue->isHeldBack = busy;
}

void MainMenuScreen::OnShowBegin() {
    BaseScreen::OnShowBegin();
    auto& dialogs = UIManager::DialogManager();
    whileShown_ += dialogs.DialogChanged.Add(this, [this](const std::string&) {
        if (!IsTutorialOnTop()) HideBars();
    });
    whileShown_ += dialogs.DialogClosed.Add(this, [this](const std::string&) {
        // Only the last dialog to close brings the bars back. Rewards go before the queue, which
        // goes on when they have landed.
        if (UIManager::DialogManager().DialogsShown()) return;
        ShowBars();
        if (!TryCreateRewardParticles()) ShowQueuedDialog();
    });
    // Once a level starts or the progress is cleared, dialogs that close must no longer bring back
    // bars, rewards or queued dialogs, so all these subscriptions end at once.
    auto leave = [this] { whileShown_.End(); };
    whileShown_ += App::Controllers().locations->OnLocationPlayStarted.Add(this, [leave](const auto&) { leave(); });
    whileShown_ += App::Controllers().clearProgress->OnClearedProgressData.Add(this, leave);
    whileShown_ += App::SaveData().maxDoneLevel.OnUpdate.Add(this, [this] { RefreshPlayButton(); });
    if (!dialogs.DialogsShown()) return ShowBars();
    // Set ignores a bar that is already in the wanted state. Marking both as shown makes HideBars
    // really play the clips that take them away.
    top_.isShown = bottom_.isShown = true;
    HideBars();
}

// It ends when the place can be seen, which the loader waits for; one that is long in coming shows when it is there.
void MainMenuScreen::OnShowEnd() { Start(ShowArrival()); }

Routine MainMenuScreen::ShowArrival() {
    co_yield Until{[this] { return backgroundLoaded_; }, kPatience};
    BaseScreen::OnShowEnd();
    RoutineHandle star;
    bool hasNewStar = App::Models().map->animateOpening;
    if (hasNewStar) {
        co_yield Until{[this] { return isHurried_; }, kBeforeStar};
        star = Start(AnimateStar());
        // A hurried player doesn't wait for the star: the routine goes on while the star still
        // flies.
        co_yield Until{[this, star] { return isHurried_ || !star.Running(); }};
    }
    const StarChestsManager& chests = *App::StarChestsManager();
    bool isGiftDue = chests.IsMiddleGiftAvailable();
    if (isGiftDue || chests.IsCurrentChestRewardAvailable()) {
        // A chest waits for the whole flight even when the player is in a hurry, since its dialog
        // closes all others and opens above everything.
        co_yield star;
        co_yield RealSeconds{kBeforeChest};
        UIManager::DialogManager().CloseAll();
        isGiftDue ? ShowMiddleStarChestGift() : ShowRewardDialog();
        App::Controllers().mainMenuDialogsQueue->CountAnother();
        // The queue isn't asked here. When the last dialog has closed, the DialogClosed handler
        // carries on with rewards and queue.
        co_return;
    }
    if (hasNewStar) co_yield Until{[this] { return isHurried_; }, kStarCounts};
    if (!TryCreateRewardParticles()) ShowQueuedDialog();
}

Routine MainMenuScreen::AnimateStar() {
    SetBusyForChildDialogsChange(true);
    playButton->StarTaken();
    co_yield RealSeconds{kStarTaken};
    // The flag changes once the star has left the button, and only then does Refresh show the next
    // number.
    App::Models().map->animateOpening = false;
    RefreshPlayButton();
    const auto* chest = UIManager::GetPermanentView<LevelMapStarsChestView>();
    bool isSeen = chest && !UIManager::DialogManager().DialogsShown();  // the player may have gone on
    if (isSeen) {
        Vec3 above(0, star->yOffset * star->Place().Scale().x, 0);
        co_yield star->AnimateCalm(playButton->Place().Position() + above, chest->starPos->transform.Position());
    }
    // The manager is told even if no star was seen flying, because there was no chest view or a
    // dialog covered it. Otherwise the collected star would stay unreported.
    App::StarChestsManager()->StarCollectShowed();
    if (isSeen) ShakeBackground();
}

void MainMenuScreen::ShowRewardDialog() {
    UIManager::OpenDialog<StarChestRewardDialog>(DialogOrderLevel::OverAll)
        ->Initialize(*App::StarChestsManager()->CurrentStarChestData());
}

void MainMenuScreen::ShowMiddleStarChestGift() {
    EventGiftDialogData gift{.awards = App::StarChestsManager()->CurrentStarChestData()->middleGiftAwards};
    if (const auto* chest = UIManager::GetPermanentView<LevelMapStarsChestView>())
        gift.giftStartTransform = chest->middleGift;
    auto* dialog = UIManager::OpenDialog<StarChestGiftDialog>(DialogOrderLevel::OverAll);
    dialog->Initialize(std::move(gift));
    // If the gift and the chest's reward are both due, the gift comes first. The relay is set up
    // when the gift begins to hide, which is in time for its hide-end event and keeps waiting
    // dialogs from slipping in between.
    if (App::StarChestsManager()->IsCurrentChestRewardAvailable())
        dialog->OnHideBeginEvent.Add(nullptr, [dialog](BaseView&) { DialogRelay::Lead(*dialog, &ShowRewardDialog); });
}

void MainMenuScreen::OnHideBegin() {
    whileShown_.End();
    BaseScreen::OnHideBegin();
}

void MainMenuScreen::OnBackButton() { SettingsDialog::AskToLeave(); }

bool MainMenuScreen::CanShowDialogs() const {
    return UIManager::ScreenManager().CurrentScreen() == this && !UIManager::IsChangingScreen() && !isDialogsLocked_;
}

void MainMenuScreen::ShowQueuedDialog() {
    bool isPlayFound = isHurried_;  // which the tutorial would point at
    // If the tip for the first level shows itself, the queue stays where it is. Someone who has
    // already pressed play doesn't need the tip, so it isn't even asked.
    if (!CanShowDialogs() || (!isPlayFound && FirstLevelTip::ShowOnMap())) return;
    // A newer request replaces the pending one, so that several calls within the delay show the
    // queue just once.
    DelayedCalls::CancelAction(showDialogCall_);
    showDialogCall_ = DelayedCalls::AddDelayedAction(
        this,
        [this] {
            // The screen may have changed during the delay, so the same condition is tested again.
            if (!CanShowDialogs()) return;
            auto& queue = *App::Controllers().mainMenuDialogsQueue;
            queue.ShowDialogs();
            // If ShowDialogs opened something, the queue is running and the map stays busy;
            // otherwise clicks are let through again.
            SetBusyForChildDialogsChange(queue.IsRunning());
            isHurried_ = false;
            // With no dialog left to wait for, rewards that have come in since are shown now.
            if (!queue.IsRunning()) TryCreateRewardParticles();
        },
        isHurried_ ? 0 : kBeforeDialogs);
}

void MainMenuScreen::WelcomeBack() {
    auto* map = UIManager::CurrentScreen<MainMenuScreen>();
    auto& queue = *App::Controllers().mainMenuDialogsQueue;
    // This has to be read before BreakQueue, which puts an end to the running state it asks about.
    bool shows = map && (queue.IsRunning() || !map->isBusy_);  // else it does so itself in a moment
    queue.BreakQueue();
    if (shows) map->ShowQueuedDialog();
}

// True means that the rewards are on their way and ShowQueuedDialog will be called when they have
// landed, so the caller must not call it as well.
bool MainMenuScreen::TryCreateRewardParticles() {
    auto rewards = App::RewardManager()->RewardsToAnimate();
    if (rewards.empty()) return false;
    SetBusyForChildDialogsChange(true);
    App::Controllers().mainMenuDialogsQueue->BreakQueue();  // it goes on when they have landed
    RewardsTools::CreateRewardParticle(
        rewards, rewardParticleTemplate, Object(), playButton->Place().Position(), [this] { playButton->Hit(); },
        [this] { ShowQueuedDialog(); }, isHurried_ ? 0 : kAroundRewards, kAroundRewards);
    return true;
}

void MainMenuScreen::OnRewardedAdClicked() {
    RewardedVideo::Show(
        RewardedAd::LevelMap,
        [offers = specialOffersContainer](int reward) {
            if (offers) offers->RewardedVideoWatched();
            OnVideoRewarded(reward);
        },
        [](const std::string& outcome) {
            App::Controllers().loggingDialogsController->AddDialogLog(DialogTypeToLog::RewarderADS_map_icon, outcome);
        });
}

void MainMenuScreen::OnVideoRewarded(int reward) {
    auto gift = std::make_shared<ItemTransaction>();
    gift->itemType = ItemType::Diamonds;
    gift->count.SetValue(reward);
    gift->logGot = false;
    UIManager::OpenDialog<BatchDialog>()->Initialize(gift);
    // The gift holds the reward that the video reported, while this entry takes its value from
    // kDiamondsForVideo. If one of them is changed, the other doesn't follow.
    GameEconomy::LogSpent(ItemType::Ads, 1, kDiamondsForVideo, 1, StatisticLogLocations::LEVEL_MAP);
    App::Controllers().statisticController->LogRewardedAdSuccess();
}

void MainMenuScreen::ShakeBackground() {
    Transform& place = scenery->Place();
    // An earlier shake may have been stopped halfway, so scale and position are reset before the
    // new one takes them as its starting point.
    Tween::Kill(*scenery);
    place.SetLocalScale(1);
    place.SetLocalPosition({});
    Sequence shake = Sequence::Create();
    shake.SetOwner(*scenery);
    shake.Append(Tween::Scale(place, kShakeSwell, bgShakeDuration * 0.25f));
    // Inserted at 0, the shake runs alongside the swelling, which takes the first quarter of its
    // time.
    shake.Insert(0, Tween::Shake(place, bgShakeStrenght, bgShakeDuration));
    shake.Append(Tween::Scale(place, 1, bgShakeDuration * 0.2f));
}

void MainMenuScreen::ShowBars() {
    showBars_.Kill();
    // The empty tween serves as a timer in real time. If another dialog opens within it, HideBars
    // kills it, and the bars don't flash up between the two.
    showBars_ = Tween::Run(*this, kBeforeBars, [](float) {}).InRealTime().OnComplete([this] {
        Set(top_, true, animationTopShow);
        Set(bottom_, true, animationBottomShow);
    });
}

void MainMenuScreen::HideBars() {
    showBars_.Kill();
    Set(top_, false, animationTopHide);
    Set(bottom_, false, animationBottomHide);
}

void MainMenuScreen::Set(Bar& bar, bool shown, const std::string& clip) {
    // The state is stored before the clip has played, so a repeated call neither restarts nor
    // stops it. A call for the opposite state stops the running clip first, so that the two don't
    // move the same bar.
    if (std::exchange(bar.isShown, shown) == shown) return;
    bar.routine.Stop();
    bar.routine = Start(AnimationUtils::PlayByFrames(animation, clip));
}
