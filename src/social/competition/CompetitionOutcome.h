#pragma once

#include "social/competition/CompetitionConfig.h"

class CompetitionProgress;

// What the place at the end of an event means besides its prize. It counts from 0; -1 is none.
class CompetitionOutcome {
public:
    static void ChangeLeague(const CompetitionConfig::Config& settings, int league, int index);
    static void LogReward(const CompetitionProgress& progress, int index);
};
