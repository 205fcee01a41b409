/*
 * Reads the pot's remote configuration and refuses it if a required key is missing. ConfigEntry
 * only maps the model to the configuration's key names, while the model's own Fields serves the
 * stored copy. A refused entry gives a default model, for which IsOn is false.
 */
#include "events/pot/GoldenPotGameEventModel.h"

#include <algorithm>

#include "engine/base/Log.h"

namespace {

// The same record under the names that the configuration uses.
struct ConfigEntry {
    GoldenPotGameEventModel model;

    static void Fields(auto& field, auto& entry) {
        field("enabled", entry.model.enabled);
        field("id", entry.model.id);
        field("maxValue", entry.model.maxValue);
        field("minValue", entry.model.minValue);
        field("EventLevelBegin", entry.model.eventLevelBegin);
        field("fullDurationHrs", entry.model.fullDurationHrs);
        field("rewards", entry.model.rewards);
    }
};

}  // namespace

GoldenPotGameEventModel GoldenPotGameEventModel::OfConfig(const Json* entry) {
    if (!entry) return {};
    // The duration and the rewards may be missing: a full pot then has no time limit, and levels
    // add nothing.
    static constexpr const char* kNeeded[] = {"enabled", "id", "maxValue", "minValue", "EventLevelBegin"};
    auto missing = std::ranges::find_if(kNeeded, [&](const char* key) { return !FindJson(*entry, key); });
    if (missing != std::end(kNeeded)) {
        Log::Warning("The configuration of the golden pot has no \"{}\".", *missing);
        return {};
    }
    ConfigEntry read;
    FromJson(*entry, read);  // rewards up to a bad one count
    return read.model;
}
