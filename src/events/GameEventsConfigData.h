#pragma once

#include <memory>
#include <vector>

#include "events/GameEventModel.h"

// The events of the remote configuration. The last one is kept for when none can be fetched.
struct GameEventsConfigData {
    static constexpr const char* kCacheKey = "VellCloud.Data.ParseConfig.GameEventsConfigData";

    std::vector<std::shared_ptr<GameEventModel>> events;

    static std::vector<DateInfo> ReadDates(const Json& entry);  // an error when something in them is wrong
    // One entry of the configuration; none, which is logged, when something in it is missing or wrong.
    static std::shared_ptr<GameEventModel> ParseGameEvent(const Json& entry);
    void AddEvent(std::shared_ptr<GameEventModel> event);  // in place of one with the same id
    std::shared_ptr<GameEventModel> Find(GameEventType type) const;

    static void Fields(auto& field, auto& data) { field("Events", data.events); }
};
