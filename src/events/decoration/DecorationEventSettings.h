#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "engine/base/Json.h"
#include "foundation/saved/ListToPrefs.h"
#include "foundation/saved/LocalSaveObject.h"

// When an edition of the decoration event runs for this player. All times are the server's.
class DecorationEventSettings {
public:
    // The progress is that of the edition with this id, unless it remembers another one.
    explicit DecorationEventSettings(const std::string& configName, int64_t idOfProgress = 0);

    static constexpr int maxEnergyCount = 5;
    static constexpr int daysForSwitchingTimer = 5;  // the map's icon counts them down; before, it shows the chests
    static constexpr double endTimeAfterAllUpgrades = 1;  // hours

    static bool CanRead(const Json& entry);
    bool SetConfigValues(const Json& entry);  // false: it can't be read, and nothing changes

    const std::string& EventName() const { return config_.eventName; }  // of the bundle, and the label of what is in it
    bool IsChristmas() const { return EventName() == "ChristmasCentralPark"; }
    int LevelBegin() const { return static_cast<int>(config_.levelBegin); }
    int RefreshMinutes() const { return static_cast<int>(static_cast<float>(config_.attemptsRestore) * 60); }
    const Date& StartDate() const { return startDate_; }
    Date EndDate() const;  // for this player: who joins late has time, too, and who has restored all is done soon

    bool IsOpen() const;       // its dates hold, and the player hasn't been through its end
    bool IsForPlayer() const;  // the event is on, and the player has come far enough
    bool CanTakePart() const { return IsForPlayer() && IsOpen(); }
    bool LastEventWasPlayed() const;
    bool HasSeenFinishEventDialog() const;

    // What the player has belongs to this edition, and isn't over. Otherwise it counts as none, but for a chest that is
    // full: a wrong clock may have brought this edition, or the last one's end.
    bool HasProgress() const;
    void BeginProgress();  // from now on it does; the rest of an earlier edition has been cleared
    void BeginAnew();      // for another player, who has neither joined nor seen an end

    void SetEventStartedDate(const Date& eventStart);  // the first one in this edition counts
    void SetEndDateAfterAllUpdates(const Date& now);
    void SetFinishEvent();

private:
    // As the configuration has them.
    struct Config {
        bool enabled = false;
        int64_t id = 0;
        int64_t levelBegin = 0;
        int64_t minDuration = 0;  // hours that each player has
        double attemptsRestore = 0;
        std::string eventName;
        std::string startDate;
        std::string endDate;

        static void Fields(auto& field, auto& config) {
            field("enabled", config.enabled);
            field("id", config.id);
            field("levelBegin", config.levelBegin);
            field("minDuration", config.minDuration);
            field("attemptsRestore", config.attemptsRestore);
            field("eventName", config.eventName);
            field("startDate", config.startDate);
            field("endDate", config.endDate);
        }
    };

    Date StartedDate() const;  // the first date also when a wrong clock has set it

    Config config_;
    Date startDate_;
    Date endDate_;  // for those who begin in time
    DateTimeListPrefs endEventShowed_;
    LocalSaveDateTime eventStartedDate_;
    LocalSaveDateTime endDateAfterAllUpdates_;  // the first date: not all are restored
    LocalSaveLong idOfProgress_;
    LocalSaveDateTime finishedDate_;  // when the player was through its end
};
