#pragma once

#include "events/feeding/FeedingSettings.h"
#include "foundation/fsm/StateMachine.h"

struct FeedingModel;

// The feeding event with the settings that hold when it begins; see FeedingStates.h.
class FeedingFSM : public StateMachine {
public:
    FeedingFSM(FeedingSettingsData settings, FeedingModel& model);

private:
    const FeedingSettingsData settings_;
};
