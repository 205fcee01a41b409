#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/base/Json.h"

// How the golden pot fills, as the remote configuration has it.
struct GoldenPotGameEventModel {
    struct Reward {
        std::string level;  // the kind: "simple", "hard" or "tips"
        int min = 0;
        int move = 0;  // for each move that is left
        int max = 0;

        static void Fields(auto& field, auto& reward) {
            field("level", reward.level);
            field("min", reward.min);
            field("max", reward.max);
            field("move", reward.move);
        }
    };

    int id = 0;
    bool enabled = false;
    uint32_t eventLevelBegin = 0;  // the highest finished level that it asks for
    int maxValue = 0;
    int minValue = 0;         // from here on it can be bought
    int fullDurationHrs = 0;  // then a full pot is emptied
    std::vector<Reward> rewards;

    static void Fields(auto& field, auto& model) {
        field("Id", model.id);
        field("Enabled", model.enabled);
        field("EventLevelBegin", model.eventLevelBegin);
        field("maxValue", model.maxValue);
        field("minValue", model.minValue);
        field("fullDurationHrs", model.fullDurationHrs);
        field("rewards", model.rewards);
    }

    bool IsOn() const { return enabled && 0 < minValue && minValue < maxValue; }

    // Of the entry "EventGoldenPotConfig", which may be missing. What can't be read leaves the pot off.
    static GoldenPotGameEventModel OfConfig(const Json* entry);
};
