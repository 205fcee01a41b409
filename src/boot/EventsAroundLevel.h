#pragma once

#include "screens/prefail/PrefailEvents.h"
#include "screens/prelevel/PreLevelEvents.h"

// What the dialogs around a level show of the live events that run.
class EventsBeforeLevel : public PreLevelEvents {
public:
    std::optional<Competition> ActiveCompetition() const override;
};

class EventsBeforeGivingUp : public PrefailEvents {
public:
    std::optional<CompetitionLevelData> CompetitionAtStake() const override;
};
