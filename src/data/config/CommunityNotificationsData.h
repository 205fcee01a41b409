#pragma once

#include "engine/base/Date.h"
#include "engine/base/Json.h"

// News in the players' community, of which its button tells.
struct CommunityNotificationsData {
    explicit CommunityNotificationsData(const Json& table);

    bool enabled;
    Date updateTime;  // of the news; the first date when unknown
};
