/*
 * Decides when advertisements may be shown and passes the wish on to a mediation service, which
 * answers through events and callbacks. Full-screen pictures go through checks of level, first
 * launch and interval, and fall back to promotion of other games. The banner is a standing wish:
 * its size is remembered, and loading is tried again until it is shown or withdrawn. For reward
 * videos the callbacks only note what happened, and the player's answer follows a moment after the
 * end. Nothing is loaded before Initialize has found a network.
 */
#include "ads/AdsController.h"

#include <algorithm>
#include <utility>

#include "ads/AdMediation.h"
#include "ads/CrossPromoAdsDialog.h"
#include "app/App.h"
#include "app/AppControllers.h"
#include "app/AppPart.h"
#include "data/AppConfig.h"
#include "data/AppData.h"
#include "data/LocalSaveData.h"
#include "data/ServerConfigGameData.h"
#include "data/SettingsData.h"
#include "data/UserData.h"
#include "data/config/AdsConfigData.h"
#include "data/config/ParseConfigData.h"
#include "engine/base/Device.h"
#include "engine/base/Log.h"
#include "engine/scene/Clock.h"
#include "foundation/pools/DelayedCalls.h"
#include "foundation/saved/LocalSaveKeyValuePair.h"
#include "foundation/saved/PlayerPrefsHelper.h"
#include "views/DialogsQueue.h"
#include "views/UIManager.h"
#include "views/dialogs/NativeInfoDialog.h"
#include "views/transitions/AlphaTransition.h"

APP_PART(AdsController);

namespace {

// The key of the saved answer. It has to stay as it is spelled, or the consent given so far would
// no longer be found.
constexpr const char* IS_PERSONALIZED_ADS_FEELD_NAME = "AdsController_isPersonilizedAds";
constexpr float kSecondsBetweenInitializations = 1;
constexpr float kSecondsBetweenLoads = 5;
constexpr float kSecondsForTheReward = 0.5f;  // which may come after the end of its video

// How many were watched, and when the last one was.
LocalSaveKeyValuePair<Date, int> CounterOf(const RewardedAdItemData& item) {
    return {"Data.RewardedAds." + item.name, Date::Min(), 0};
}

// The count holds for the day of the last view. Three views at 23:50 read as 0 at 00:10, and
// CountView then writes 1.
int ViewsToday(const RewardedAdItemData& item) {
    auto counter = CounterOf(item);
    Date now = Clock::Now();
    // A date in the future would keep the count alive past midnight. Moved to now, with its count
    // kept, it runs out with today.
    if (counter.Key() > now) counter.SetValue(now, counter.Value());  // the clock was ahead
    return counter.Key() < now.Midnight() ? 0 : counter.Value();
}

void CountView(const RewardedAdItemData& item) { CounterOf(item).SetValue(Clock::Now(), ViewsToday(item) + 1); }

using FakeEnds = std::vector<std::pair<const char*, std::function<void()>>>;

void ShowFake(NativeInfoDialogData data, FakeEnds ends) {
    // Each possible end of the advertisement becomes a button, so that all of them can be tried by
    // hand. An empty action is allowed, as for "OK".
    for (auto& [caption, action] : ends) data.AddButton(caption, std::move(action), true);
    UIManager::OpenDialog<NativeInfoDialog, AlphaTransition>()->Initialize(std::move(data));
}

}  // namespace

// From the moment when it is asked for until its end.
struct AdsController::Video {
    RewardedAd placement;
    Granted granted;
    std::function<void()> declined;
    // Set when the service grants the reward, which may be before or after the video's end.
    bool couldBeRewarded = false;
    // Set by the first report of an end, so that a second one changes nothing.
    bool isOver = false;
};

AdsController::AdsController() : mediation_(AdMediation::OfThisDevice()) {
    mediation_->OnInterstitialOpened.Add(this, [this] { SetInterstitialOpened(true); });
    mediation_->OnInterstitialShowFailed.Add(this, [this] {
        SetInterstitialOpened(false);
        LoadInterstitialLater();
    });
    mediation_->OnInterstitialClosed.Add(this, [this] { OnInterstitialClosed(); });
    mediation_->OnInterstitialLoadFailed.Add(this, [this] { LoadInterstitialLater(); });
    mediation_->OnBannerLoaded.Add(this, [this] {
        // The strip may arrive after it was hidden or after the player has paid. Then it is left
        // unshown.
        if (!bannerSize_ || !AdsAvailable()) return;
        mediation_->DisplayBanner();
        SetBannerShowed(true);
    });
    mediation_->OnBannerLoadFailed.Add(this, [this] {
        SetBannerShowed(false);
        DelayedCalls::AddDelayedAction(this, [this] { LoadBanner(); }, kSecondsBetweenLoads);
    });
}

// The pause keeps a service that fails at once from being asked again without end.
void AdsController::LoadInterstitialLater() {
    DelayedCalls::AddDelayedAction(this, [this] { mediation_->LoadInterstitial(); }, kSecondsBetweenLoads);
}

void AdsController::LoadBanner() {
    // May be called at any time. A banner wished for too early is merely remembered, and
    // Initialize calls this again once the service is ready.
    if (bannerSize_ && isInitialized_ && AdsAvailable()) mediation_->LoadBanner(*bannerSize_);
}

void AdsController::ShowBannerAd(const std::string& size) {
    // Hiding also forgets the size, so the new one has to be stored after it. The same size asked
    // for again leaves a shown banner alone.
    if (bannerSize_ != size) HideBannerAd();
    bannerSize_ = size;
    if (!isBannerShowed_) LoadBanner();
}

void AdsController::HideBannerAd() {
    bannerSize_.reset();
    mediation_->HideBanner();
    SetBannerShowed(false);
}

void AdsController::SetBannerShowed(bool shown) {
    // Tells listeners of changes only: hiding a banner that wasn't shown stays silent.
    if (std::exchange(isBannerShowed_, shown) != shown) OnBannerToggle(shown);
}

void AdsController::ReadConfig(const ParseConfigData& data) {
    // Without videos in the new configuration the former ones stay.
    if (auto videos = ParseConfigData::RewardedAds()) AppConfig::RewardedAdConfigData() = *videos;
    Models().adsConfig->SetAdsData(data.FsAds());
}

void AdsController::Initialize() {
    if (isInitialized_) return;
    // A call from elsewhere may come while a retry is waiting. Cancelling it keeps a single chain
    // of retries.
    DelayedCalls::CancelAction(delayedInitialization_);
    if (Device::NetworkReachable() == NetworkReach::None) {
        delayedInitialization_ =
            DelayedCalls::AddDelayedAction(this, [this] { Initialize(); }, kSecondsBetweenInitializations);
        return;
    }
    isInitialized_ = true;
    // A change of the paid state takes the banner away, whichever way it went. Coming back takes a
    // new ShowBannerAd, since the wish is forgotten as well.
    Models().user->UserIsPaidChanged.Add(this, [this](bool) { HideBannerAd(); });
    // The service hears of the player's consent before it starts and loads anything.
    TellConsent();
    mediation_->Initialize(AppConfig::AD_MEDIATION_APP_ID());
    mediation_->LoadInterstitial();
    LoadBanner();
}

bool AdsController::AdsAvailable() { return !UserData::IsPaidUser(); }
bool AdsController::IsInterstitialReady() const { return mediation_->IsInterstitialReady(); }

bool AdsController::ShowAdOnComplete(bool win) {
    const AdsConfigData& config = *Models().adsConfig;
    return ShowInterstitial(win ? config.completeLevelAdsData : config.gameoverAdsData);
}

bool AdsController::ShowAdOnActivate() { return ShowInterstitial(Models().adsConfig->activateAdsData); }

bool AdsController::ShowInterstitial(const std::optional<FSAdsItemData>& itemData) {
    LocalSaveData& save = App::SaveData();
    // No data for this occasion means that no picture is wanted there.
    if (!itemData || !AdsAvailable() || save.maxDoneLevel.Value() < AppConfig::FullScreenAdFromLevel) return false;
    if (itemData->notOnFirst && Models().settings->isFirstLaunch) return false;
    Date now = Clock::UtcNow();
    // Otherwise the difference would be negative, and no picture would come until the clock had
    // caught up with the saved time.
    if (save.lastInterstitialAdTime.Value() > now) save.lastInterstitialAdTime.SetValue(now);  // the clock was ahead
    // The interval has to be exceeded: with 60 seconds, exactly 60 are still too few.
    if ((now - save.lastInterstitialAdTime.Value()).TotalSeconds() <= itemData->interval) return false;
    // The mediation service comes first, and the promotion gets its turn only if that showed
    // nothing. The time is saved only when one of them did, so a failed try doesn't start the
    // interval anew.
    bool isShown = (itemData->HasEnhance() && ShowMediationInterstitial()) ||
                   (itemData->IsCrossPromo() && ShowPromoInterstitial(""));
    if (isShown) save.lastInterstitialAdTime.SetValue(now);
    return isShown;
}

bool AdsController::ShowMediationInterstitial() {
    if (isFakeMediationAd) {
        ShowFake({.title = "Fake Interstitial", .description = "Fake Interstitial ad is showing"}, {{"OK", {}}});
        return true;
    }
    // One at a time, and never one that has yet to load: the caller learns of it by false and can
    // turn to the promotion.
    if (interstitialIsOpened_ || !mediation_->IsInterstitialReady()) return false;
    mediation_->ShowInterstitial();
    return true;
}

void AdsController::SetInterstitialOpened(bool opened) {
    interstitialIsOpened_ = opened;
    OnInterstitialAdShow(opened);
}

void AdsController::OnInterstitialClosed() {
    // The next picture is asked for as soon as this one is gone, so that one is ready at the next
    // occasion.
    mediation_->LoadInterstitial();
    auto& counter = App::SaveData().interstitialAdCounter;
    // A saved value below zero counts as none, so -1 becomes 1 and not 0.
    counter.SetValue(std::max(counter.Value(), 0) + 1);
    // With a frequency of 3 the offer comes after the third, sixth and ninth picture. The switch
    // is tested first, so the division isn't reached while offers are off.
    if (AppConfig::RemoveAdsDialogEnabled && counter.Value() % AppConfig::RemoveAdsFrequency == 0) {
        bool isAtHome = UIManager::ScreenManager().CurrentScreenName() == "HomeScreen";
        if (isAtHome)
            OnOfferRemoveAds(*Controllers().homeScreenDialogsQueue);
        else
            OnOfferRemoveAds(*Controllers().mainMenuDialogsQueue);
    }
    SetInterstitialOpened(false);
}

bool AdsController::ShowPromoInterstitial(const std::string& definedGameName) {
    const PromotedGames& promo = Models().remoteConfig->promo;
    // An empty name leaves the choice to chance. A game without a picture for this gives false,
    // and so does a dialog that doesn't open.
    std::string game = definedGameName.empty() ? promo.GetRandomGameName() : definedGameName;
    if (!promo.GetPromoInterstitial(game)) return false;
    auto* dialog = UIManager::OpenDialog<CrossPromoAdsDialog>(DialogOrderLevel::AdsLevel);
    if (dialog) dialog->Initialize(game);
    return dialog != nullptr;
}

void AdsController::OpenFSPromo(const std::string& gameName) {
    UIManager::CloseDialog<CrossPromoAdsDialog>();
    Models().remoteConfig->promo.OpenPromoURL(gameName);
}

// Whether the player may have it at all: far enough in the levels and with views left for today.
// Whether a video is there to show is asked by IsRewardedAdAvailable.
bool AdsController::IsRewardedAdOffered(RewardedAd placement) {
    auto item = AppConfig::RewardedAdConfigData().Get(placement);
    return item && App::SaveData().maxDoneLevel.Value() >= item->startLevel && ViewsToday(*item) < item->maxCount;
}

bool AdsController::IsRewardedAdAvailable(RewardedAd placement) const {
    return IsRewardedAdOffered(placement) && mediation_->IsRewardedVideoAvailable();
}

void AdsController::ShowRewardedAd(RewardedAd placement, Granted granted, std::function<void()> declined,
                                   std::function<void()> unavailable) {
    if (isFakeMediationAd)
        return ShowFake({.title = "Fake Rewarded ad", .description = "Fake Rewarded Ad is showing."},
                        {{"Reward Granted",
                          [granted = std::move(granted)] {
                              if (granted) granted(RewardType::COINS, 1);
                          }},
                         {"User Declined", std::move(declined)},
                         {"Reward Unavailable", std::move(unavailable)}});
    // Answered at once, within this call, and without OnAdShow. The other answers come later.
    if (cheatEnhanceAdUnavailable || !mediation_->IsRewardedVideoAvailable()) {
        if (unavailable) unavailable();
        return;
    }
    // Shared, because the service holds callbacks that outlive this call and all of them write to
    // the same video.
    auto video = std::make_shared<Video>(Video{placement, std::move(granted), std::move(declined)});
    // Turns empty when the controller goes, so a late callback from the service doesn't reach into
    // an object that is gone.
    Ref<AdsController> self = this;
    // Counted, since a second video may begin within the half second after the first one's end.
    // OnAdShow(false) then waits for the last of them.
    ++videosShown_;
    OnAdShow(true);
    mediation_->ShowRewardedVideo({.rewarded = [video] { video->couldBeRewarded = true; },
                                   .closed =
                                       [self, video] {
                                           if (self) self->OnVideoOver(video);
                                       },
                                   .showFailed =
                                       [self, video] {
                                           Log::Warning("[AD] VideoShowFailedEvent");
                                           if (self) self->OnVideoOver(video);
                                       }});
}

void AdsController::OnVideoOver(const std::shared_ptr<Video>& video) {
    // If both an end and a failure are reported, the first one counts, so there is one answer and
    // videosShown_ goes down once.
    if (std::exchange(video->isOver, true)) return;
    // Waits for a reward that comes after the end. It has no owner and holds nothing but the
    // video, so the answer doesn't need the controller.
    DelayedCalls::AddDelayedAction(nullptr, [video] { Answer(*video); }, kSecondsForTheReward);
    // On its own: an error in the answer would leave the game silent.
    DelayedCalls::AddDelayedAction(
        this,
        [this] {
            if (--videosShown_ == 0) OnAdShow(false);
        },
        kSecondsForTheReward);
}

void AdsController::Answer(const Video& video) {
    Log::Info("[AD] ClosedEvent");
    // A video that failed to show ends in `declined` like one that was broken off, unless a reward
    // was noted. If the placement is no longer configured, the reward is still given but no view
    // is counted.
    if (video.couldBeRewarded) {
        if (auto item = AppConfig::RewardedAdConfigData().Get(video.placement)) CountView(*item);
        if (video.granted) video.granted(RewardType::COINS, 1);
    } else if (video.declined) {
        video.declined();
    }
}

bool AdsController::IsPersonilizedAds() { return PlayerPrefsHelper::GetBool(IS_PERSONALIZED_ADS_FEELD_NAME); }

void AdsController::SetConsent(bool given) {
    // Saved first, because TellConsent reads the answer back from there.
    PlayerPrefsHelper::SetBool(IS_PERSONALIZED_ADS_FEELD_NAME, given);
    TellConsent();
}

void AdsController::TellConsent() {
    bool given = IsPersonilizedAds();
    mediation_->SetConsent(given);
    // The opposite of the consent: a player who agreed gives "false" here, one who didn't gives
    // "true".
    mediation_->SetMetaData("do_not_sell", given ? "false" : "true");
}
