#include "data/config/CommunityNotificationsData.h"

#include "data/config/ConfigReading.h"
#include "foundation/utils/DictionaryUtils.h"

CommunityNotificationsData::CommunityNotificationsData(const Json& table)
    : enabled(DictionaryUtils::Get<bool>(table, "enabled")) {
    const Json* text = FindJson(table, "updateTime");
    auto date = ConfigReading::One("communityNotifications.updateTime", text ? *text : Json(), [](const Json& value) {
        return ConfigReading::ToDate(ConfigReading::ToText(value));
    });
    if (date)
        updateTime = *date;
    else
        Log::Error("Can't parse updateTime from CommunityNotificationsData");
}
