#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <string>

#include "data/config/RewardedAdConfigData.h"
#include "engine/scene/Event.h"
#include "foundation/types/BaseController.h"

class AdMediation;
class DialogsQueueBaseController;
class ParseConfigData;
struct FSAdsItemData;

enum class RewardType { ITEM = 0, COINS = 1 };

// All advertisements. Those that fill the screen come at moments that the configuration names, and never for players
// who have paid; videos for a reward are offered by their buttons, so often a day. Nothing is shown before Initialize.
class AdsController : public BaseController {
public:
    using Granted = std::function<void(RewardType, int amount)>;

    Event<bool> OnAdShow;                                 // a video for a reward is on the screen
    Event<bool> OnInterstitialAdShow;                     // another advertisement is
    Event<bool> OnBannerToggle;                           // there is one at the lower edge
    Event<DialogsQueueBaseController&> OnOfferRemoveAds;  // after every tenth: the shop may queue its offer

    bool isShowingFullscreenAd = false;  // for one of our other games
    // For the debug tools: there are no videos; a dialog stands for each advertisement, and asks how it is to end.
    bool cheatEnhanceAdUnavailable = false;
    bool isFakeMediationAd = false;

    AdsController();

    void ReadConfig(const ParseConfigData& data);
    void Initialize();  // as soon as there is a network; once
    bool IsInitialized() const { return isInitialized_; }

    static bool AdsAvailable();  // to this player, those for a reward aside
    bool IsInterstitialReady() const;
    bool IsInterstitialShown() const { return interstitialIsOpened_; }
    // These answer whether they show one.
    bool ShowAdOnComplete(bool win);  // a level has ended
    bool ShowAdOnActivate();          // the player is back
    bool ShowInterstitial(const std::optional<FSAdsItemData>& itemData);
    bool ShowMediationInterstitial();
    // For one of our other games; an empty name for any of them.
    bool ShowPromoInterstitial(const std::string& definedGameName);
    void OpenFSPromo(const std::string& gameName);  // its page in the store

    static bool IsRewardedAdOffered(
        RewardedAd placement);  // the player has come far enough, and not watched all of today's
    bool IsRewardedAdAvailable(RewardedAd placement) const;      // and one can be shown now
    bool IsRewardedAdShown() const { return videosShown_ > 0; }  // until its answer
    // Exactly one of the three is called. The reward is the caller's business.
    void ShowRewardedAd(RewardedAd placement, Granted granted, std::function<void()> declined,
                        std::function<void()> unavailable);

    // As soon as there is one, and for players who haven't paid. Sizes are those of AdMediation.
    void ShowBannerAd(const std::string& size = "");
    void HideBannerAd();
    bool IsBannerShowed() const { return isBannerShowed_; }

    // Whether advertisements may suit the player. Without a word they don't.
    void GrantConsent() { SetConsent(true); }
    void RevokeConsent() { SetConsent(false); }
    static bool IsPersonilizedAds();  // stored

private:
    struct Video;

    void LoadInterstitialLater();
    void OnInterstitialClosed();
    void SetInterstitialOpened(bool opened);
    void OnVideoOver(const std::shared_ptr<Video>& video);
    static void Answer(const Video& video);
    void LoadBanner();
    void SetBannerShowed(bool shown);
    void SetConsent(bool given);
    void TellConsent();

    std::shared_ptr<AdMediation> mediation_;
    bool isInitialized_ = false;
    int delayedInitialization_ = 0;
    bool interstitialIsOpened_ = false;
    int videosShown_ = 0;                    // at this moment
    std::optional<std::string> bannerSize_;  // of the one that is wanted
    bool isBannerShowed_ = false;
};
