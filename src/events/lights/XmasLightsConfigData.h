#pragma once

#include "engine/base/Date.h"

// When the festive lights are on. No server sends this: it comes from what is cached on the device.
struct XmasLightsConfigData {
    static constexpr const char* kCacheKey = "VellCloud.Data.ParseConfig.XmasLightsConfigData";

    bool enabled = false;
    Date startTime;      // of the first time; local time
    int duration = 0;    // hours
    int delay = 0;       // hours until the next time
    int startLevel = 0;  // the highest finished level that they ask for

    static void Fields(auto& field, auto& config) {
        field("Enabled", config.enabled);
        field("StartTime", config.startTime);
        field("Duration", config.duration);
        field("Delay", config.delay);
        field("StartLevel", config.startLevel);
    }
};
