#pragma once

#include <functional>
#include <string>

#include "data/config/RewardedAdConfigData.h"

// A video that the player watches for a reward. Who gets none hears why.
class RewardedVideo {
public:
    using Log = std::function<void(const std::string& outcome)>;

    static bool IsAvailable(RewardedAd placement);
    static int Reward(RewardedAd placement);  // 0 for one that isn't offered

    // `granted` is called with the reward once the video was watched, whatever has become of the dialog that offered
    // it.
    static void Show(RewardedAd placement, std::function<void(int reward)> granted, Log log = {});
};
