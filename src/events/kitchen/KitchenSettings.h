#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/base/Json.h"
#include "events/EventDatesHelper.h"
#include "foundation/types/Award.h"

// When the kitchen event runs, for whom, and what it gives.
struct KitchenData {
    std::string eventName = "EventKitchenConfig";  // of its entry in the remote configuration
    bool enabled = false;
    int eventLevelBegin = 23;                     // the highest finished level that it asks for
    std::optional<Date> startDate = Date::Min();  // the occurrences count from here; none: it couldn't be read
    RepeatType repeat = RepeatType::Weekly;
    std::vector<DateInfo> dates;      // in their order
    std::vector<Award> awards;        // for all levels of an occurrence
    double refillTriesDuration = 60;  // minutes until all hats are back
    bool tutorialEnabled = true;
    double disabledTimeBeforeEnd = 60;  // minutes in which nobody begins any more

    bool operator==(const KitchenData& other) const;  // for the player: its name doesn't matter

    // The one that runs now, by the clock of the server.
    std::optional<EventDatesHelper::Window> Occurrence() const;

    static void Fields(auto& field, auto& data) {
        field("EventName", data.eventName);
        field("Enabled", data.enabled);
        field("EventLevelBegin", data.eventLevelBegin);
        field("StartDate", data.startDate);
        field("Repeat", data.repeat);
        field("Dates", data.dates);
        field("Awards", data.awards);
        field("RefillTriesDuration", data.refillTriesDuration);
        field("TutorialEnabled", data.tutorialEnabled);
        field("DisabledTimeBeforeEnd", data.disabledTimeBeforeEnd);
    }
};

// The settings of the kitchen event: those of the last remote configuration, and until there was one the game's own.
class KitchenSettings {
public:
    static constexpr int lifePrice = 800;  // diamonds for all hats

    void Load();
    // False without an entry. One that can't be read is an Error; the settings stay as they were.
    bool ParseData(const Json* entry);

    const std::optional<KitchenData>& Data() const { return data_; }  // none when they couldn't be read

private:
    void Save() const;

    std::optional<KitchenData> data_;
};
