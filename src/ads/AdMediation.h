#pragma once

#include <functional>
#include <memory>
#include <string>

#include "engine/scene/Event.h"

// The service that chooses among advertisers and shows what they send. All that it tells comes in later frames.
class AdMediation {
public:
    virtual ~AdMediation() = default;

    virtual void Initialize(const std::string& appKey) = 0;

    // Pictures that fill the screen. One is loaded ahead.
    Event<> OnInterstitialLoadFailed;
    Event<> OnInterstitialOpened;
    Event<> OnInterstitialClosed;
    Event<> OnInterstitialShowFailed;
    virtual void LoadInterstitial() = 0;
    virtual bool IsInterstitialReady() const = 0;
    virtual void ShowInterstitial() = 0;

    // Videos that are watched for a reward. Which comes first, the reward or the end, is the advertiser's business.
    struct VideoEvents {
        std::function<void()> rewarded;
        std::function<void()> closed;
        std::function<void()> showFailed;
    };
    virtual bool IsRewardedVideoAvailable() const = 0;
    virtual void ShowRewardedVideo(VideoEvents events) = 0;

    // A strip along the lower edge, shown once it was loaded. `size` is one that the service knows, empty for its
    // choice.
    Event<> OnBannerLoaded;
    Event<> OnBannerLoadFailed;
    virtual void LoadBanner(const std::string& size) = 0;
    virtual void DisplayBanner() = 0;
    virtual void HideBanner() = 0;

    // Whether the player agrees to advertisements that suit him, and whether his data may be sold.
    virtual void SetConsent(bool given) = 0;
    virtual void SetMetaData(const std::string& key, const std::string& value) = 0;

    static std::shared_ptr<AdMediation> OfThisDevice();
};
