#pragma once

#include "events/EventRunner.h"
#include "events/feeding/FeedingModel.h"
#include "events/feeding/FeedingSettings.h"

// Runs the feeding event.
class FeedingFSMRunner : public EventRunner {
public:
    using EventRunner::EventRunner;

    bool event_disabled = true;  // nothing in the game switches it on yet
    FeedingSettings feedingSettings;
    FeedingModel feedingModel;

    // Short cuts
    void SwitchOn();
    void NextApple();    // is ripe
    void NextFeeding();  // may begin

protected:
    void OnStart() override;
    void OnPause(bool paused) override;
    bool TakeEntry(const Json& entry) override;
    std::shared_ptr<StateMachine> MakeMachine() override;
    void ClearProgress() override { feedingModel.ClearProgress(); }
};
