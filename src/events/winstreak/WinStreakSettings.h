#pragma once

#include <string_view>
#include <vector>

#include "engine/base/Date.h"
#include "engine/base/Json.h"
#include "events/GameEventDuration.h"
#include "foundation/types/ElementType.h"

// When the win streak runs, each week anew, and what it brings.
class WinStreakSettings {
public:
    // With so many levels won in a row, the next one begins with these bombs.
    struct StreakBoosters {
        int streakLevel = 0;
        std::vector<ElementType> boosters;
    };

    bool SetConfigValues(const Json& entry);  // false: it can't be read, and nothing changes

    bool Enabled() const { return config_.enabled; }
    int StartLevel() const { return config_.startLevel; }
    const std::vector<DateInfo>& Dates() const { return config_.dates; }  // in the order of their beginnings
    const std::vector<StreakBoosters>& RewardBoosters() const { return config_.streakBoosters; }

    int GetStreakBoostersIndex(int streakLevel) const;  // of the step that holds; -1: none yet
    const std::vector<ElementType>* GetStreakBoosters(int streakLevel) const;
    static ElementType ElementNameToType(std::string_view name);  // Null for other names

    const DateInfo* Active() const;  // the window that is open now
    bool IsOpen() const { return Active(); }
    bool CanTakePart() const;  // and the player has come far enough
    TimeSpan TimeLeft() const;

private:
    struct Config {
        bool enabled = false;
        int startLevel = 0;
        std::vector<DateInfo> dates;
        std::vector<StreakBoosters> streakBoosters;
    };
    static Config Read(const Json& entry);

    Config config_;
};
