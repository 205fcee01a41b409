#pragma once

#include <optional>
#include <vector>

#include "engine/base/Json.h"
#include "foundation/types/Award.h"

// What the player gets for one full round of feedings.
struct FeedingAward {
    std::vector<Award> awards;

    bool operator==(const FeedingAward&) const = default;

    static void Fields(auto& field, auto& award) { field("Awards", award.awards); }
};

struct FeedingSettingsData {
    bool eventEnabled = true;
    int startLevel = 4;             // the highest finished level that it asks for
    int nextFoodPartInterval = 60;  // minutes from one apple to the next
    int nextFoodInterval = 720;     // and after the last one of a feeding
    bool tutorialEnabled = true;
    std::vector<FeedingAward> awards;  // given in this order, again and again

    bool operator==(const FeedingSettingsData&) const = default;

    static void Fields(auto& field, auto& settings) {
        field("EventEnabled", settings.eventEnabled);
        field("StartLevel", settings.startLevel);
        field("NextFoodPartInterval", settings.nextFoodPartInterval);
        field("NextFoodInterval", settings.nextFoodInterval);
        field("TutorialEnabled", settings.tutorialEnabled);
        field("Awards", settings.awards);
    }
};

// The settings of the feeding event: those of the last remote configuration, and until there was one the game's own.
class FeedingSettings {
public:
    void Load();
    bool ParseConfig(const Json* entry);  // true when it has changed them

    const std::optional<FeedingSettingsData>& Data() const { return data_; }  // none when they couldn't be read

private:
    void Save() const;

    std::optional<FeedingSettingsData> data_;
};
