/*
 * Reads the times of the festive lights from a configuration entry; an empty entry gives the
 * defaults, with the lights off.
 */
#include "events/lights/XmasLightsConfigData.h"

#include <string>

#include "backend/ServerTime.h"
#include "data/config/ConfigReading.h"
#include "foundation/utils/DictionaryUtils.h"

XmasLightsConfigData XmasLightsConfigData::Read(const Json& entry) {
    if (entry.empty()) return {};
    XmasLightsConfigData config{.enabled = DictionaryUtils::Get<bool>(entry, "enabled"),
                                .duration = DictionaryUtils::Get<int>(entry, "duration"),
                                .delay = DictionaryUtils::Get<int>(entry, "delay"),
                                .startLevel = DictionaryUtils::Get<int>(entry, "startLevel")};
    std::string start = ConfigReading::ToText(DictionaryUtils::Get<Json>(entry, "startTimeUTC"));
    // Without a start, a duration of 24 and a delay of 48 put it 72 hours from now. A start that
    // can't be read becomes Date::Min() instead.
    config.startTime = start.empty() ? ServerTime::Now() + TimeSpan::FromHours(config.duration + config.delay)
                                     : ConfigReading::ToDate(start).value_or(Date::Min());
    return config;
}
