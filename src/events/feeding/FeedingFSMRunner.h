#pragma once

#include "events/feeding/FeedingModel.h"
#include "events/feeding/FeedingSettings.h"
#include "foundation/fsm/FSMRunner.h"

// Runs the feeding event, and begins it anew when its settings or the player have changed.
class FeedingFSMRunner : public FSMRunner {
public:
    bool event_disabled = true;  // nothing in the game switches it on yet
    FeedingSettings feedingSettings;
    FeedingModel feedingModel;

    void StartFSM();
    void ParseConfig(const Json* entry);  // of the remote configuration; none when that lacks it
    void RestartEvent();

protected:
    void OnEnable() override;
    void OnDisable() override { whileOn_.End(); }
    void OnStart() override;
    void OnPause(bool paused) override;

private:
    bool IsRunning() const { return finiteStateMachine && finiteStateMachine->FSMRunned(); }
    void RestartFSM();
    void OnSyncWithParse();
    void OnClearedProgressData();

    Subscriptions whileOn_;
};
