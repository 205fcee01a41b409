/*
 * Reads the switch and the time of the news; a time that is absent or unreadable is logged and
 * becomes Date::Min(), so the record still gets built.
 */
#include "data/config/CommunityNotificationsData.h"

#include "data/config/ConfigReading.h"
#include "foundation/utils/DictionaryUtils.h"

CommunityNotificationsData::CommunityNotificationsData(const Json& table)
    : enabled(DictionaryUtils::Get<bool>(table, "enabled")) {
    const Json* text = FindJson(table, "updateTime");
    auto date = ConfigReading::ToDate(text ? ConfigReading::ToText(*text) : "");
    if (!date) Log::Error("Can't parse updateTime from CommunityNotificationsData");
    updateTime = date.value_or(Date::Min());
}
