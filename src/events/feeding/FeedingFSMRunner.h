#pragma once

#include <string>
#include <utility>

#include "events/EventRunner.h"
#include "events/feeding/FeedingModel.h"
#include "events/feeding/FeedingSettings.h"

// Runs the feeding event, which nothing in the game switches on yet.
class FeedingFSMRunner : public EventRunner {
public:
    explicit FeedingFSMRunner(std::string configName) : EventRunner(std::move(configName)) { event_disabled = true; }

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
