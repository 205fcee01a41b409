#pragma once

#include "engine/base/Date.h"
#include "engine/base/Json.h"

// When the festive lights are on.
struct XmasLightsConfigData {
    static constexpr const char* kCacheKey = "VellCloud.Data.ParseConfig.XmasLightsConfigData";

    bool enabled = false;
    Date startTime;      // of the first time; local time
    int duration = 0;    // hours
    int delay = 0;       // hours until the next time
    int startLevel = 0;  // the highest finished level that they ask for

    bool operator==(const XmasLightsConfigData&) const = default;

    // An entry of the configuration. Its "startTimeUTC" is local time, too; without one they begin after a whole round.
    static XmasLightsConfigData Read(const Json& entry);

    static void Fields(auto& field, auto& config) {
        field("Enabled", config.enabled);
        field("StartTime", config.startTime);
        field("Duration", config.duration);
        field("Delay", config.delay);
        field("StartLevel", config.startLevel);
    }
};
