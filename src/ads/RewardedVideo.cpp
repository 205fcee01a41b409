/*
 * Offers a rewarded video and turns each of its three outcomes into a callback or a dialog, and a
 * word for the log. Show first asks whether a video is available, then leaves the rest to
 * AdsController.
 */
#include "ads/RewardedVideo.h"

#include <utility>

#include "ads/AdsController.h"
#include "app/App.h"
#include "app/AppControllers.h"
#include "data/AppConfig.h"
#include "engine/base/Device.h"
#include "views/UIManager.h"
#include "views/dialogs/InfoDialog.h"
#include "views/dialogs/OkDialog.h"

bool RewardedVideo::IsAvailable(RewardedAd placement) {
    return App::Controllers().ads->IsRewardedAdAvailable(placement);
}

int RewardedVideo::Reward(RewardedAd placement) {
    auto item = AppConfig::RewardedAdConfigData().Get(placement);
    return item ? item->reward : 0;
}

void RewardedVideo::Show(RewardedAd placement, std::function<void(int)> granted, Log log) {
    // A second request while a video is still unanswered is dropped without a callback, a dialog
    // or a log entry.
    if (App::Controllers().ads->IsRewardedAdShown()) return;
    if (!log) log = [](const std::string&) {};
    auto unavailable = [log] {
        bool hasNetwork = Device::NetworkReachable() != NetworkReach::None;
        if (hasNetwork)
            UIManager::OpenDialog<InfoDialog>()->Initialize("cant_watch");
        else
            UIManager::OpenDialog<NoInternetDialog>();
        log(hasNetwork ? "no_ads" : "no_internet");
    };
    if (!IsAvailable(placement)) return unavailable();
    // The reward is read before the video starts and kept in the callback; the type and amount
    // that AdsController passes are ignored.
    App::Controllers().ads->ShowRewardedAd(
        placement,
        [log, granted = std::move(granted), reward = Reward(placement)](RewardType, int) {
            granted(reward);
            log("yes_reward");
        },
        [log] {
            UIManager::OpenDialog<InfoDialog>()->Initialize("not_got_booster_desc");
            log("no_reward");
        },
        unavailable);
}
