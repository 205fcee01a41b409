// The desktop has no advertisers. This stand-in shows one of its own for a few seconds. It answers
//   watched   as it should (the usual)
//   declined  the player leaves a video before its end
//   none      there is nothing to show
//   broken    what was loaded can't be shown

#include <utility>

#include "ads/AdMediation.h"
#include "ads/StandInAdDialog.h"
#include "engine/base/Device.h"
#include "engine/scene/FrameLoop.h"
#include "engine/scene/Resources.h"
#include "engine/scene/StandIn.h"
#include "engine/scene/Template.h"
#include "views/UIManager.h"
#include "views/transitions/AlphaTransition.h"

namespace {

constexpr const char* kAdsService = "ads";
constexpr float kLoadSeconds = 1;
constexpr float kInterstitialSeconds = 4;
constexpr float kVideoSeconds = 6;
// Has to stay below kVideoSeconds, or a declined video would count as watched.
constexpr float kSecondsUntilDeclined = 2;

// Answers to loading and showing go through Answers rather than straight back from the call. Those
// that need this object hold a Ref and test it first, because the object may be gone by then.
class StandInAds : public AdMediation, public Referable {
public:
    void Initialize(const std::string&) override {
        isInitialized_ = true;
        Note("initialize");
    }

    void LoadInterstitial() override {
        Note("load interstitial");
        Answers::PostAfter(kLoadSeconds, [self = Ref<StandInAds>(this)] {
            if (!self) return;
            // Decided when the second is over, not at the request, so a network lost in between
            // counts. Success raises no event; the caller learns of it from IsInterstitialReady.
            self->isInterstitialReady_ = HasAds();
            if (!self->isInterstitialReady_) self->OnInterstitialLoadFailed();
        });
    }
    bool IsInterstitialReady() const override { return isInterstitialReady_; }

    void ShowInterstitial() override {
        Note("show interstitial");
        // One load serves one attempt: even if showing fails, LoadInterstitial has to be called
        // again.
        isInterstitialReady_ = false;
        Answers::Post([self = Ref<StandInAds>(this)] {
            if (!self) return;
            // With "broken" no dialog is opened at all. Either the opened or the failed event
            // follows, and the closed one only when the dialog has been hidden. The inner callback
            // tests self again, since the dialog runs for seconds.
            bool shows = !Is("broken") && Show(kInterstitialSeconds, [self](bool) {
                if (self) self->OnInterstitialClosed();
            });
            if (shows)
                self->OnInterstitialOpened();
            else
                self->OnInterstitialShowFailed();
        });
    }

    // Videos need no loading, only Initialize; whether there is one is worked out anew at each
    // call.
    bool IsRewardedVideoAvailable() const override { return isInitialized_ && HasAds(); }

    void ShowRewardedVideo(VideoEvents events) override {
        Note("show rewarded video");
        Answers::Post([events = std::move(events)] {
            bool shows = !Is("broken") && Show(kVideoSeconds, [events](bool isWatched) {
                // The reward is reported before the closing, so whoever handles the closing
                // already knows whether it was earned. A player who leaves after 3 of the 6
                // seconds causes only closed; if nothing could be shown, showFailed comes instead
                // of both.
                if (isWatched) events.rewarded();
                events.closed();
            });
            if (!shows) events.showFailed();
        });
    }

    void LoadBanner(const std::string& size) override {
        Note("load banner " + size);
        Answers::PostAfter(kLoadSeconds, [self = Ref<StandInAds>(this)] {
            if (!self) return;
            if (HasAds())
                self->OnBannerLoaded();
            else
                self->OnBannerLoadFailed();
        });
    }
    void DisplayBanner() override {
        // The old copy goes first, because banner_ holds just one and would lose track of it.
        HideBanner();
        auto banner = Resources::Load<Template>("Prefabs/UI/StandInBanner");
        if (banner) banner_ = banner->Copy(&BaseManager::UiTransform());
    }
    void HideBanner() override {
        if (banner_) banner_->Destroy();
    }

    void SetConsent(bool given) override { Note(given ? "consent true" : "consent false"); }
    void SetMetaData(const std::string& key, const std::string& value) override { Note(key + " " + value); }

private:
    static void Note(std::string what) { StandIn::NoteAsked(kAdsService, std::move(what)); }
    static bool Is(std::string_view answer) { return StandIn::Answer(kAdsService, "watched") == answer; }
    // A missing network has the same effect as the answer "none".
    static bool HasAds() { return Device::NetworkReachable() != NetworkReach::None && !Is("none"); }

    static bool Show(float seconds, std::function<void(bool isWatched)> closed) {
        auto* ad = UIManager::OpenDialog<StandInAdDialog, AlphaTransition>(DialogOrderLevel::OverAll);
        if (!ad) return false;
        // For "declined" a video ends at 2 of 6 seconds, and 2 >= 6 makes it unwatched. Otherwise
        // leftAfter equals seconds, so the dialog that closes by itself counts as watched.
        ad->Initialize({.seconds = seconds,
                        .leftAfter = Is("declined") ? kSecondsUntilDeclined : seconds,
                        .closed = std::move(closed)});
        return true;
    }

    bool isInitialized_ = false;
    bool isInterstitialReady_ = false;
    Ref<SceneObject> banner_;
};

}  // namespace

std::shared_ptr<AdMediation> AdMediation::OfThisDevice() { return std::make_shared<StandInAds>(); }
